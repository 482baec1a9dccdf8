/*
 * Checks that the settings text copes with incomplete records: absent values are left out, while
 * zeros and unknown codes are still printed.
 */
import { expect, it } from 'vitest';
import type { DubbingTask } from '../model/types';
import { formatPeiyinSettingsFromTask } from './failFeedback';

const voice_info = {
  voice_id: 'v',
  voice_name: '',
  emotion_list: [{ emotion_id: 'sad', emotion_title: '伤心' }],
};

// Without a matching voice, the emotion "gone" appears by its id, and the unknown cut model 7 as a
// bare number.
it.each<[Partial<DubbingTask>, string]>([
  [{ emotion_id: 'default' }, '背景音乐：无；试听任务：否'],
  [
    { emotion_id: 'gone', peiyin_config: { gpt: { sentence_cut_model: 7 } } },
    '分段：7；情绪ID：gone；背景音乐：无；试听任务：否',
  ],
  [
    {
      voice_info,
      emotion_id: 'sad',
      peiyin_type: 'peiyin',
      peiyin_config: {
        voice: { speed_rate: 150, volume_rate: 0, pitch_rate: 0, quality: 1 },
        background: { bg_name: 'A', bg_volume_rate: 80 },
        gpt: { sentence_cut_model: 0 },
      },
    },
    '语速：1.5x；音量：0；语调：0；音质：48K；AI增强：关；分段：不切割；情绪：伤心；背景音乐：A（音量80）；试听任务：否；配音类型：peiyin',
  ],
])('describes an incomplete record for the feedback form: %#', (record, expected) => {
  // The fixed id and status fill the required fields, so a case lists just what it is about.
  expect(formatPeiyinSettingsFromTask({ task_id: 't', task_status: 2, ...record })).toBe(expected);
});
