/*
 * Checks that a late size answer for a replaced URL cannot change the layout. Image.getSize is
 * mocked to keep its callbacks by URL, so the test decides when and in which order they are
 * called.
 */
import { act, cleanup, render } from '@testing-library/react';
import { Image } from 'react-native';
import { afterEach, expect, it, vi } from 'vitest';
import { AutoImage } from './AutoImage';

afterEach(cleanup);

afterEach(() => vi.restoreAllMocks());

it('ignores the size of a picture that has been replaced', () => {
  const answers = new Map<string, (width: number, height: number) => void>();
  vi.spyOn(Image, 'getSize').mockImplementation(((uri: string, done: never) => {
    answers.set(uri, done);
  }) as never);
  const drawn = (uri: string) => <AutoImage testID="image" source={{ uri }} maxWidth={100} />;
  const { getByTestId, rerender } = render(drawn('https://x/wide.png'));
  const size = () => [getByTestId('image').style.width, getByTestId('image').style.height];
  rerender(drawn('https://x/high.png'));
  act(() => answers.get('https://x/high.png')!(10, 20));
  // The replaced picture answers last. If its 20 × 10 were accepted, the result would be 100 × 50.
  act(() => answers.get('https://x/wide.png')!(20, 10));
  expect(size()).toEqual(['100px', '200px']);
});
