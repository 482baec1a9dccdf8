/*
 * Builds the export job that joins edited clips into one video. Clip n is matched with input n by
 * index, so both lists need the same order and length. The job estimates its length from the
 * trimmed clips, and on export it derives a common frame from the inputs and rotations, turns each
 * clip into an encoder input and hands everything to `spliceVideos`.
 */
import { type MediaInput, type SpliceVideoInput, spliceVideos } from '@/media';
import { hasSound } from '@/tools/common/clips/probedClip';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { joinedFrame } from '../common/joinedFrame';
import { SPLICE_FILTER_PRESETS } from '../common/splicePresets';
import { calculateTotalDuration, type SpliceVideoItem } from './clips';

/**
 * Merges the edits with what was probed from the file. An unknown `filterId` leaves
 * `filterCommand` undefined.
 */
function toInput(clip: SpliceVideoItem, input: MediaInput): SpliceVideoInput {
  // The probed duration is in seconds, that of the clip in milliseconds. A probed 0 counts as
  // unknown and falls back to the clip.
  const actualDuration = input.duration || clip.duration / 1000;
  // Ends the whole export, as a clip without picture or duration can't be joined.
  if (!input.picture || !actualDuration) throw new ExportNotice(VIDEO.texts.unreadable);
  return {
    ...clip,
    inputPath: input.path,
    actualDuration,
    hasAudio: hasSound(input),
    filterCommand: SPLICE_FILTER_PRESETS.find(({ id }) => id === clip.filterId)?.filter,
  };
}

/** Its inputs are the files of the clips, in the same order. */
export const spliceJob = (clips: readonly SpliceVideoItem[]): ExportJob => ({
  name: 'video_splice',
  tellsReason: true,
  // A `trimEnd` of 0 means the end of the file. For an input of 2.5 s it becomes 2500 ms.
  length: (inputs) =>
    calculateTotalDuration(
      clips.map((clip, index) => ({
        ...clip,
        trimEnd: clip.trimEnd || inputs[index]!.duration * 1000,
      })),
    ),
  make: (files) =>
    spliceVideos({
      ...files,
      ...joinedFrame(clips.map(({ rotation }, index) => ({ ...files.inputs[index], rotation }))),
      videos: clips.map((clip, index) => toInput(clip, files.inputs[index]!)),
    }),
});
