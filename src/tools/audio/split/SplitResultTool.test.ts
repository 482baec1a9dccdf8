// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { SplitResultTool } from './SplitResultTool';

/**
 * Ids count from 0 and `index` from 1, as places and labels do. An empty path stands for a segment
 * without a file.
 */
const runOf = (...paths: string[]) =>
  paths.map((outputPath, place) => ({
    id: `${place}`,
    index: place + 1,
    outputPath,
    startTime: 0,
    endTime: 1000,
    duration: 1000,
  }));

test('playback skips segments without a file, and returns to the first after the last', () => {
  const tool = new SplitResultTool({ allResults: [runOf('/old'), runOf('/a', '', '/c')] });
  // The results start at the last run, so '/old' plays no part. Place 1 has no file: the first end
  // goes from 0 to 2, the second wraps to 0 and stops, and selecting 1 directly stays paused.
  const states = [
    tool.handlePlayPause,
    tool.handleAudioEnd,
    tool.handleAudioEnd,
    () => tool.handlePlaySegment(1),
  ].map((step) => {
    step();
    return [tool.runs.position, tool.isPaused];
  });
  expect(states).toEqual([
    [0, false],
    [2, false],
    [0, true],
    [1, true],
  ]);
});

test("reordering renumbers the segments, but does not change the split tool's results", () => {
  const allResults = [runOf('/a', '/b', '/c')];
  const { runs } = new SplitResultTool({ allResults });
  runs.move(2, 0);
  expect(runs.segments.map(({ index, outputPath }) => index + outputPath)).toEqual([
    '1/c',
    '2/a',
    '3/b',
  ]);
  // `runs` has to reorder a copy, so the array passed in still equals a freshly built run.
  expect(allResults).toEqual([runOf('/a', '/b', '/c')]);
});
