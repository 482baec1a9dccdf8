/*
 * Checks which settings a new script takes over from a previewed task, with the API and navigation
 * mocked.
 */
import { expect, it, vi } from 'vitest';
import { DubbingContentController } from '../workspace/DubbingContentController';
import { DubbingPreviewController } from './DubbingPreviewController';

vi.mock('../model/api');
vi.mock('@/services/navigation');

// The task's music is A with an end of 30; with B selected, the 5 set beforehand stays.
it.each([
  ['no', undefined, 30],
  ["the task's", { source_id: 1, title: 'A' }, 30],
  ['other', { source_id: 2, title: 'B' }, 5],
])('copies the settings of a task with %s music selected', (_, music, bg_end_time) => {
  const workspace = DubbingContentController.shared();
  workspace.voice.setSelectedBackgroundMusic(music);
  workspace.voice.setSettings({ bg_end_time: 5, bg_loop: 0, speed_rate: 120 });
  const background = { bg_name: 'A', bg_end_time: 30, loop: 1 };
  new DubbingPreviewController({
    task_id: 't',
    task_status: 1,
    peiyin_config: { background },
  }).didDubbingButtonClicked();
  // The task names no speed, so 120 is kept.
  expect(workspace.voice.settings).toMatchObject({ bg_end_time, bg_loop: 1, speed_rate: 120 });
});
