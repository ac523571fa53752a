import { TestBed } from '@angular/core/testing';

import { DEPLOYMENT } from '@app/core/config/deployment';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';

import { ProtocolPage } from './protocol-page';

describe('the service agreement', () => {
  const companies = { Velqo比分: '甲体育有限公司', default: '乙科技有限公司' };

  async function open(appName?: string) {
    const deployment = { ...TestBed.inject(DEPLOYMENT), companies };
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({ providers: [{ provide: DEPLOYMENT, useValue: deployment }] });
    const fixture = TestBed.createComponent(ProtocolPage);
    fixture.componentRef.setInput('appName', appName);
    await fixture.whenStable();
    return { page: fixture.componentInstance, text: (fixture.nativeElement as HTMLElement).textContent };
  }

  it.each([
    ['Velqo比分', '与甲体育有限公司之间', '甲体育有限公司可以'],
    ['Korvana', '与乙科技有限公司（以下简称“乙科技”）之间', '乙科技可以'],
    // A link can't write a name of its own into the agreement.
    ['别的应用', '使用Velqo专业版服务的协议', '乙科技可以'],
  ])('names who runs the app: %s', async (appName, opening, later) => {
    const { text } = await open(appName);
    expect(text).toContain(opening);
    expect(text).toContain(later);
  });

  it('takes the question for consent away while it is read, and brings back only what it took', async () => {
    const { page } = await open();
    const start = TestBed.inject(AppStartConfirm);
    const read = () => {
      page.ionViewWillEnter();
      const shown = start.showPolicy;
      page.ionViewDidLeave();
      return [shown, start.showPolicy];
    };
    start.showPolicy = true;
    expect(read()).toEqual([false, true]);
    start.showPolicy = false;
    expect(read()).toEqual([false, false]);
  });
});
