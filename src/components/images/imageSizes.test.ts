/*
 * Pins the arithmetic that turns image sizes into layout sizes: reading a size from a URL, scaling
 * it to a width or a box, and sharing a header among tips. The functions under test are called
 * directly, without rendering a component.
 */
import { expect, it } from 'vitest';
import { computeTipCarouselLayout } from '../tipCarousel';
import { urlAspectSize } from './FastImageUrlAspect';
import { computeFullWidthImageHeight, getImageSizeFromUri } from './imageSizes';
import { fitInto } from './useAutoImage';

const poster = 'https://x/y.png#width=750&height=1334';

// The name must start a parameter, so `maxwidth` doesn't count. Its case is ignored, the first
// match wins, and reading stops at the first character that isn't a digit, so 12.5 gives 12. If
// either side is zero or missing, there is no size at all.
it.each([
  [poster, { width: 750, height: 1334 }],
  ['https://x/y.png?WIDTH=12.5&HEIGHT=3', { width: 12, height: 3 }],
  ['https://x/y.png?maxwidth=5&width=7&height=3&width=9', { width: 7, height: 3 }],
  ['https://x/y.png#maxwidth=750&height=1334', undefined],
  ['https://x/y.png#width=0&height=1334', undefined],
  [null, undefined],
])('reads the size in %s', (uri, size) => expect(getImageSizeFromUri(uri)).toEqual(size));

it('keeps the aspect ratio of pictures', () => {
  expect(urlAspectSize(poster, 343.5)).toEqual({ width: 344, height: 612 });
  expect(urlAspectSize(poster, 343.5, 400)).toEqual({ width: 225, height: 400 });
  expect(urlAspectSize('https://x/y.png', 300)).toEqual({ width: 300, height: 135 });
  expect(urlAspectSize('https://x/y.png', 300, 100)).toEqual({ width: 222, height: 100 });

  const natural = { width: 100, height: 50 };
  expect(fitInto(natural, { maxWidth: 300, maxHeight: 300 })).toEqual({ width: 300, height: 150 });
  expect(fitInto(natural, { maxHeight: 100 })).toEqual({ width: 200, height: 100 });
  // An unknown size must stay 0 × 0, because dividing by it would give NaN.
  expect(fitInto({ width: 0, height: 0 }, { maxWidth: 300 })).toEqual({ width: 0, height: 0 });

  const banner = { containerWidth: 375, imageUrl: poster, fallbackHeight: 10 };
  // An override counts only if both sides are given, so this lone width is ignored and the URL
  // decides: 375 × 1334 / 750 = 667.
  expect(computeFullWidthImageHeight({ ...banner, widthOverride: 1 })).toBe(667);
  expect(computeFullWidthImageHeight({ ...banner, imageUrl: '' })).toBe(10);
});

it('fits the tips of a header into the remaining width', () => {
  expect(computeTipCarouselLayout([], 36, 300)).toEqual({
    carouselWidth: 112,
    carouselHeight: 36,
    itemLayouts: [],
  });
  // The second tip is 262 × 72 in its URL, which at a height of 36 makes it 131 wide.
  const tips = [{ item_type: 'credits' }, { image_url: 'x?width=262&height=72' }];
  expect(computeTipCarouselLayout(tips, 36, 375, { reservedRightWidth: 162 })).toEqual({
    carouselWidth: 193,
    carouselHeight: 36,
    itemLayouts: [
      { displayW: 193, displayH: 30 },
      { displayW: 131, displayH: 36 },
    ],
  });
  // At a height of 36 this tip would be 500 wide. The width limits it to 278, and the height
  // follows: 278 × 72 / 1000 is about 20.
  const wide = [{ width: 1000, height: 72 }];
  expect(computeTipCarouselLayout(wide, 36, 414, { reservedRightWidth: 116 })).toMatchObject({
    carouselWidth: 278,
    itemLayouts: [{ displayW: 278, displayH: 20 }],
  });
});
