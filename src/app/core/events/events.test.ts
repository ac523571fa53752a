/*
 * Checks that handlers of the event bus neither block nor outlive one another.
 */
import { TestBed } from '@angular/core/testing';

import { Events } from './events';

describe('Events', () => {
  it('reaches every handler until it leaves by its own handle, or all by the topic', () => {
    const events = TestBed.inject(Events);
    const heard: string[] = [];
    // `publish` logs what a handler throws; this keeps the run quiet.
    vi.spyOn(console, 'error').mockReturnValue();
    const first = events.subscribe('loginSuccess', () => {
      heard.push('first');
      first.unsubscribe();
      throw new Error('broken page');
    });
    events.subscribe('loginSuccess', () => heard.push('second'));
    events.publish('loginSuccess');
    events.publish('loginSuccess');
    events.unsubscribe('loginSuccess');
    events.publish('loginSuccess');
    // The first round still reaches 'second', as publishing walks the list from before 'first'
    // left.
    expect(heard).toEqual(['first', 'second', 'second']);
  });
});
