/*
 * Describes the export that joins the chosen clips in playback order. The caller passes the filled
 * slots, and the inputs have to follow in that same order, because each index is turned back into
 * a slot for messages and paths.
 */
import { addVideoIntroOutro } from '@/media';
import { isVideo } from '@/tools/common/clips/probedClip';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { joinedFrame } from '../common/joinedFrame';

/** In playback order. */
export const SLOTS = ['intro', 'main', 'outro'] as const;

export type Slot = (typeof SLOTS)[number];

export const SLOT_TITLES: Record<Slot, string> = { intro: '片头', main: '正片', outro: '片尾' };

const unreadableText = (slot: Slot): string => `无法处理${SLOT_TITLES[slot]}视频文件`;

/** Its inputs are the clips of these slots, in the same order. */
export const introOutroJob = (slots: Slot[]): ExportJob => ({
  name: 'video_intro_outro',
  tellsReason: true,
  unreadable: (index) => unreadableText(slots[index]!),
  // Durations are in seconds and the sum is in milliseconds.
  length: (inputs) => inputs.reduce((sum, { duration }) => sum + duration * 1000, 0),
  make(files) {
    // `addVideoIntroOutro` would omit such a clip silently.
    const unusable = slots.find((_, i) => !isVideo(files.inputs[i]!));
    if (unusable) throw new ExportNotice(unreadableText(unusable));
    // An absent slot has index -1, which finds no input and gives undefined. For main and outro
    // alone, the intro path is undefined and the other two are inputs 0 and 1.
    const [introPath, mainPath = '', outroPath] = SLOTS.map(
      (slot) => files.inputs[slots.indexOf(slot)]?.path,
    );
    const frame = joinedFrame(files.inputs);
    return addVideoIntroOutro({ ...files, ...frame, introPath, mainPath, outroPath });
  },
});
