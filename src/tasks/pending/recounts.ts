/*
 * Refreshes the badge counts of running tasks. Each exported function takes a counter from the
 * shared records controller of its tool and hands that counter's `recount` a callback, which
 * fetches a history and reduces it to the number of processing entries. A missing response has no
 * task list, and that is passed on to `countProcessing` as undefined.
 */
import { imageTranslateHistory } from '../api/imageTranslate';
import {
  fetchVideoWatermarkRemoverHistory,
  type RemoverMedium,
  removerCursor,
} from '../api/remover';
import { countProcessing } from '../api/toolTasks';
import { videoMergeTaskHistory } from '../api/videoMerge';
import { VIDEO_SPLIT_TYPES, videoSplitTaskHistory } from '../api/videoSplit';
import { voiceDenoiseHistory, voiceSeparationHistory } from '../api/voice';
import {
  type AudioToolHistoryType,
  AudioToolRecordsController,
  ImageTranslateRecordsController,
  VideoWatermarkRemoverRecordsController,
} from './countStores';

// These count the running tasks on the first page of a history. None rejects.

const countAudioTool: Record<AudioToolHistoryType, () => Promise<number>> = {
  'voice-separation': async () => countProcessing((await voiceSeparationHistory())?.task_list),
  'voice-denoise': async () => countProcessing((await voiceDenoiseHistory())?.task_list),
  'video-mix-cut': async () => countProcessing((await videoMergeTaskHistory())?.task_list),
  async 'ai-video-storyboard'() {
    // Starts one request per split type together, then counts over the joined lists. A missing
    // page adds no rows, but if one request rejects, `Promise.all` rejects too, so no partial sum
    // is returned.
    const histories = VIDEO_SPLIT_TYPES.map((split_type) => videoSplitTaskHistory({ split_type }));
    return countProcessing((await Promise.all(histories)).flatMap((page) => page?.list ?? []));
  },
};

export async function syncAudioToolParsingBadge(kind: AudioToolHistoryType): Promise<void> {
  // Checks own keys only, so that a name inherited from `Object.prototype`, such as "toString", is
  // not mistaken for a kind.
  if (!Object.hasOwn(countAudioTool, kind)) return;
  await AudioToolRecordsController.shared().pending[kind].recount(countAudioTool[kind]);
}

export const syncImageTranslateParsingBadge = (): Promise<void> =>
  ImageTranslateRecordsController.shared().pending.recount(async () =>
    countProcessing((await imageTranslateHistory())?.task_list),
  );

export const syncVideoWatermarkRemoverParsingBadge = (medium: RemoverMedium): Promise<void> =>
  VideoWatermarkRemoverRecordsController.shared().pending.recount(async () => {
    // The medium reaches the request only through this cursor.
    const history = await fetchVideoWatermarkRemoverHistory({ cursor: removerCursor(medium) });
    return countProcessing(history?.task_list);
  });
