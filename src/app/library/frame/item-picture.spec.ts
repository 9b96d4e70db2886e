/*
 * Tests that a picture is there only while its item has one that loads.
 */
import { TestBed } from '@angular/core/testing';
import { show } from '../../../testing/screen';
import { ItemPicture } from './item-picture';

it('leaves no broken picture where an item has none, or none that can be had', () => {
  const screen = show(ItemPicture, { item: { src_id: 1, thumbs: null } });
  const picture = (): HTMLImageElement | null => screen.nativeElement.querySelector('img');
  expect(picture()).toBeNull();

  // The same component gets another item, so the picture has to follow the input.
  screen.componentRef.setInput('item', { src_id: 2, thumbs: { s_4x3: '/gone.png' } });
  TestBed.tick();
  expect(picture()?.getAttribute('src')).toBe('/gone.png');
  // The failed load is played by hand, and the image must then disappear.
  picture()?.dispatchEvent(new Event('error'));
  TestBed.tick();
  expect(picture()).toBeNull();
});
