// @vitest-environment node
import '@/media/testing/phone';
import { expect, onTestFinished, test, vi } from 'vitest';
import { SpliceTool } from './SpliceTool';

// The views behind these doors need a page.
vi.mock('@/media/player', () => ({ videoPlayerEvent: { pause() {} } }));
vi.mock('@/media/picker', () => ({}));

function openWithTheSameClipTwice() {
  const tool = new SpliceTool(['/a.mp4', '/a.mp4']);
  onTestFinished(tool.visit.close);
  tool.open();
  const load = () => tool.preview.loaded({ duration: 10, naturalSize: { width: 16, height: 9 } });
  return { tool, load };
}

test('an untrimmed clip passes on to the next, which has a player and a length of its own', () => {
  const { tool, load } = openWithTheSameClipTwice();
  load();
  tool.progressed({ currentTime: 10 });
  tool.ended();
  expect([tool.clips.selectedIndex, tool.preview.isLoaded]).toEqual([1, false]);
  tool.openSheet('trim');
  load();
  tool.confirm();
  expect(tool.clips.selected).toMatchObject({ duration: 10_000, trimEnd: 10_000 });
});

test('a range counts once it is confirmed; then it loops, and begins at its start when shown again', () => {
  const { tool, load } = openWithTheSameClipTwice();
  load();
  for (const end of [tool.closeSheet, tool.confirm]) {
    expect(tool.clips.selected?.trimStart).toBe(0);
    tool.openSheet('trim');
    tool.pendingRange.change(2000, 10_000);
    end();
  }
  tool.preview.seek(10);
  tool.ended();
  expect([tool.clips.selectedIndex, tool.preview.currentTime]).toEqual([0, 2]);
  tool.select(1);
  tool.select(0);
  load();
  expect(tool.preview.currentTime).toBe(2);
});

test('a sheet stays with its clip when that plays to its end', () => {
  const { tool, load } = openWithTheSameClipTwice();
  load();
  tool.openSheet('filter');
  tool.setPending({ filterId: 'warm' });
  tool.ended();
  tool.confirm();
  expect(tool.clips.items.map(({ filterId }) => filterId)).toEqual(['warm', 'none']);
});
