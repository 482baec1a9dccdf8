/*
 * Describes the export that puts a highlight at the beginning of a video, including the length
 * expected of the result, in milliseconds.
 */
import { type PrependPreviewOptions, prependVideoPreview } from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';

type Highlight = Required<
  Pick<
    PrependPreviewOptions,
    'previewStartTime' | 'previewEndTime' | 'keepOriginalPreview' | 'transitionType'
  >
>;

/** Milliseconds. */
const TRANSITION = 1000;

export function prependJob(highlight: Highlight): ExportJob {
  const { previewStartTime, previewEndTime, keepOriginalPreview, transitionType } = highlight;
  // The transition overlaps both parts. Without the original, the parts are only cut.
  const overlap = transitionType === 'none' ? 0 : TRANSITION;
  // A highlight of 5000 ms adds 4000 with a transition and 5000 with a cut. A moved one adds
  // nothing, whatever the transition.
  const added = keepOriginalPreview ? previewEndTime - previewStartTime - overlap : 0;
  return {
    name: 'video_preview_prepend',
    tellsReason: true,
    length: ([video]) => video!.duration * 1000 + added,
    make: (files) =>
      prependVideoPreview({ ...files, ...highlight, transitionDuration: TRANSITION }),
  };
}
