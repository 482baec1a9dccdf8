import { expect, test } from 'vitest';
import { PipState } from './PipState';
import { PipTool } from './PipTool';

test('enlarging the window moves it only as far as necessary', () => {
  const state = new PipState();
  state.setScale(0.25);
  expect(state.position).toEqual({ x: 0.75, y: 0.05 });
  state.setScale(0.35);
  expect(state.position).toEqual({ x: 0.65, y: 0.05 });
});

test('the window plays and pauses with the main video, unless it is independent', () => {
  const { preview, window: state } = new PipTool();
  preview.pauseChanged(false);
  expect(state.isPaused).toBe(false);
  state.setIndependentPlay(true);
  preview.pauseChanged(true);
  expect(state.isPaused).toBe(false);
  state.setIndependentPlay(false);
  expect(state.isPaused).toBe(true);
});

test('the window follows the main video to another time, unless it is independent', () => {
  const tool = new PipTool();
  const times: number[] = [];
  tool.window.connect({ seek: (time) => times.push(time) });
  tool.videos.pip = { file: tool.visit.input('/inset.mp4'), duration: 5 };
  tool.preview.seek(9);
  tool.preview.pauseChanged(false);
  for (const currentTime of [9.2, 9.4, 2]) {
    tool.preview.progressed({ currentTime, playableDuration: 12 });
  }
  tool.window.setIndependentPlay(true);
  tool.preview.seek(7);
  expect(times).toEqual([4, 2]);
});
