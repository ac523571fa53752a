/*
 * Fails the shown picture again and again and checks which address the avatar turns to each time.
 * Each round waits for the fixture to be stable, since a new address reaches the image only with
 * change detection.
 */
import { TestBed } from '@angular/core/testing';

import { UserIconComponent } from './user-icon';

const OWN = 'assets/img/user_big_img.jpg';

describe('UserIconComponent', () => {
  // 'a.jpg' has no size to replace and no errorSrc, so duplicates shrink its list to two; the
  // third entry checks that further failures stay on the last picture.
  it.each([
    ['a large picture', { src: 'a_220_260.jpg', errorSrc: 'e.jpg' }, ['a_220_260.jpg', 'a_160_160.jpg', 'e.jpg', OWN]],
    ['a picture of one size', { src: 'a.jpg' }, ['a.jpg', OWN, OWN]],
    ['no picture', { src: '' }, [OWN]],
  ])('shows what is left when %s fails', async (_, inputs, pictures) => {
    const fixture = TestBed.createComponent(UserIconComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const image = (fixture.nativeElement as HTMLElement).querySelector('img')!;
    for (const picture of pictures) {
      expect(image.getAttribute('src')).toBe(picture);
      image.dispatchEvent(new Event('error'));
      await fixture.whenStable();
    }
  });
});
