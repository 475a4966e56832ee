import { expect, it } from 'vitest';
import { isForeignSite } from './video-frame';

it.each([
  ['https://video.example/embed/1?autoplay=1', true],
  ['http://video.example/embed/1', false],
  ['javascript:alert(1)//embed', false],
  ['data:text/html,<script>alert(1)</script>', false],
  ['/embed/1', false],
  ['', false],
])('a frame takes %s: %s', (address, taken) => {
  expect(isForeignSite(address)).toBe(taken);
});
