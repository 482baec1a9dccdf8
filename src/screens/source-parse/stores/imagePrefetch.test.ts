/*
 * Tests the order, number and filtering of image requests. Image.prefetch is replaced by promises
 * that stay open until a test settles them, which shows how many requests run at once.
 */
import { Image } from 'react-native';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import {
  prefetchSourceParseConfigImages,
  prefetchSourceParseOpenTabSubContent,
  prefetchSourceParseTipConfigImages,
} from './imagePrefetch';

let asked: string[];
/**
 * The function at an index settles the request for the URL at the same index in asked.
 */
let settle: ((isLoaded: boolean) => void)[];

beforeEach(() => {
  asked = [];
  settle = [];
  // Runs idle work immediately, so the guides don't wait for a real idle phase.
  vi.stubGlobal('requestIdleCallback', (run: () => void) => run());
  vi.spyOn(Image, 'prefetch').mockImplementation((url) => {
    asked.push(url);
    return new Promise((resolve, reject) =>
      settle.push((isLoaded) => (isLoaded ? resolve(true) : reject(new Error('gone')))),
    );
  });
});
afterEach(async () => {
  // Ends requests a test left open, so they don't occupy places in the next one.
  for (const end of settle) end(true);
  await vi.waitFor(() => expect(settle.length).toBe(asked.length));
  vi.restoreAllMocks();
});

const tips = (...urls: unknown[]) =>
  urls.map((image_url) => ({ item_type: 'image', image_url: image_url as string }));

it('prefetches four images at a time without duplicates, and continues after a failure', async () => {
  // Six different URLs remain: the padded 1 repeats the first, and the empty and null entries give
  // no request.
  prefetchSourceParseTipConfigImages(tips('1', ' 1 ', '', null, 2, '2', '3', '4', '5', '6'));
  expect(asked).toEqual(['1', '2', '3', '4']);
  // A failed request frees its place just like a finished one, so 5 follows.
  settle[0]?.(false);
  await expect.poll(() => asked).toEqual(['1', '2', '3', '4', '5']);
  settle[1]?.(true);
  await expect.poll(() => asked.at(-1)).toBe('6');
});

it('prefetches lines and tabs first, then the guides of the active tab', async () => {
  const guide = (name: string) => ({
    info_type: 'support_platforms',
    title: '',
    image_url: name,
  });
  const config = {
    line_node_list: [{ line_node_name: '', image_url: 'line' }],
    tab_info_list: [
      { tab_type: 'closed', tab_active_image: 'closed', sub_tab_info_list: [guide('closed')] },
      {
        tab_type: 'source_parse_quick_float',
        is_open: true,
        extra: { banner_image_url: 'banner#width=1' },
        sub_tab_info_list: [guide('guide')],
      },
    ],
  };
  // Index 9 is clamped to the only open tab. The closed tab adds neither its picture nor its
  // guide, and the banner loses its size suffix.
  prefetchSourceParseConfigImages(config, 9);
  await expect.poll(() => asked).toEqual(['line', 'banner', 'guide']);
  prefetchSourceParseOpenTabSubContent({}, 0);
  expect(asked).toHaveLength(3);
});
