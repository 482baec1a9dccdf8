// @vitest-environment node
import '@/media/testing/phone';
import { expect, onTestFinished, test, vi } from 'vitest';
import { SpliceTool } from './SpliceTool';

// Their components cannot be loaded in Node.
vi.mock('@/media/player', () => ({ videoPlayerEvent: { pause() {} } }));
vi.mock('@/media/picker', () => ({}));

/**
 * Both clips have the same path, so the tests can tell whether the tool keeps them apart by id.
 * `load` plays the part of the player and reports a length of 10 seconds.
 */
function openWithTheSameClipTwice() {
  const tool = new SpliceTool(['/a.mp4', '/a.mp4']);
  onTestFinished(tool.visit.close);
  tool.open();
  const load = () => tool.preview.loaded({ duration: 10, naturalSize: { width: 16, height: 9 } });
  return { tool, load };
}

test('plays the next clip after an untrimmed one, and measures the same file again', () => {
  const { tool, load } = openWithTheSameClipTwice();
  load();
  tool.progressed({ currentTime: 10 });
  tool.ended();
  // The preview must wait for a new load although the path is the same.
  expect([tool.clips.selectedIndex, tool.preview.isLoaded]).toEqual([1, false]);
  tool.openSheet('trim');
  load();
  tool.confirm();
  expect(tool.clips.selected).toMatchObject({ duration: 10_000, trimEnd: 10_000 });
});

test('applies a trim only when confirmed, then loops inside of it', () => {
  const { tool, load } = openWithTheSameClipTwice();
  load();
  // The first pass closes the sheet and the second confirms it. The check at the start of the
  // second pass proves that closing discarded the range.
  for (const end of [tool.closeSheet, tool.confirm]) {
    expect(tool.clips.selected?.trimStart).toBe(0);
    tool.openSheet('trim');
    tool.pendingRange.change(2000, 10_000);
    end();
  }
  tool.preview.seek(10);
  tool.ended();
  // The trim starts at 2000 ms, so the end leads back to 2 seconds of the same clip.
  expect([tool.clips.selectedIndex, tool.preview.currentTime]).toEqual([0, 2]);
  tool.select(1);
  tool.select(0);
  load();
  expect(tool.preview.currentTime).toBe(2);
});

test('an open sheet keeps editing its clip when that ends', () => {
  const { tool, load } = openWithTheSameClipTwice();
  load();
  tool.openSheet('filter');
  tool.setPending({ filterId: 'warm' });
  // Without the open sheet, this would select the second clip, and `confirm` would give it the
  // filter.
  tool.ended();
  tool.confirm();
  expect(tool.clips.items.map(({ filterId }) => filterId)).toEqual(['warm', 'none']);
});
