/*
 * Replays touch paths on a view with the hook's handlers and compares the resulting callbacks with
 * a string. The cases separate slides from page scrolls by how far the finger moves down as well
 * as across.
 */
import { cleanup, fireEvent, render } from '@testing-library/react';
import { View } from 'react-native';
import { afterEach, expect, it } from 'vitest';
import { useSlide } from './useSlide';

// `getByTestId` searches the whole document body, so a track left from an earlier case would give
// two matches.
afterEach(cleanup);

/** Two points a step; the thumb stands at 110. */
const range = { min: 0, max: 100, step: 1, value: 50, trackWidth: 220, thumbWidth: 20 };

function Track(callbacks: Partial<Parameters<typeof useSlide>[0]>) {
  const { handlers } = useSlide({ ...range, ...callbacks, disabled: false });
  return (
    <View {...handlers.surroundings}>
      <View testID="track" {...handlers.slider} />
    </View>
  );
}

// A path lists x,y points. Beside the thumb, the finger's position counts: at 170, (170 - 10) /
// 200 gives 80. On the thumb, the distance counts: 112 to 122 is 10 points or 5 steps, so 50
// becomes 55. In the last case, the scroll puts 50 back.
it.each([
  ['a tap beside the thumb', '170,0', 'start 50, 80, complete 80'],
  ['a drag that begins beside the thumb', '170,0 130,9', 'start 50, 60, complete 60'],
  ['a scroll that returns', '170,0 174,60 150,5', ''],
  ['a small move of the thumb', '112,0 116,1', 'start 50, 52, complete 52'],
  ['a drag that drifts', '112,0 122,1 132,40', 'start 50, 55, 60, complete 60'],
  ['a scroll from the thumb', '112,0 116,5 122,60', 'start 50, 52, 50, complete 50'],
])('%s', (_, path, expected) => {
  // One list for all three callbacks, so that their order is checked too.
  const calls: string[] = [];
  const callbacks = {
    onSlidingStart: (values: number[]) => calls.push(`start ${values}`),
    onValueChange: (value: number) => calls.push(`${value}`),
    onSlidingComplete: (values: number[]) => calls.push(`complete ${values}`),
  };
  const track = render(<Track {...callbacks} />).getByTestId('track');
  const touches = path.split(' ').map((point) => {
    const [x = 0, y = 0] = point.split(',').map(Number);
    return new Touch({ identifier: 1, target: track, clientX: x, pageX: x, pageY: y });
  });
  const [first, ...moves] = touches.map((touch) => ({ touches: [touch], changedTouches: [touch] }));
  fireEvent.touchStart(track, first);
  for (const move of moves) fireEvent.touchMove(track, move);
  // A lifted finger is reported in `changedTouches`, here at the last point of the path.
  fireEvent.touchEnd(track, { changedTouches: touches.slice(-1) });
  expect(calls.join(', ')).toBe(expected);
});
