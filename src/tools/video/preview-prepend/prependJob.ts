import { type PrependPreviewOptions, prependVideoPreview } from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';

type Highlight = Required<
  Pick<
    PrependPreviewOptions,
    'previewStartTime' | 'previewEndTime' | 'keepOriginalPreview' | 'transitionType'
  >
>;

export function prependJob(highlight: Highlight): ExportJob {
  const { previewStartTime, previewEndTime, keepOriginalPreview } = highlight;
  const repeated = keepOriginalPreview ? previewEndTime - previewStartTime : 0;
  return {
    name: 'video_preview_prepend',
    tellsReason: true,
    length: ([video]) => video!.duration * 1000 + repeated,
    make: (files) => prependVideoPreview({ ...files, ...highlight, transitionDuration: 1000 }),
  };
}
