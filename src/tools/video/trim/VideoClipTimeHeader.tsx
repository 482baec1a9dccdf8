/*
 * Shows the shared video tool header with a fixed title that callers cannot override.
 */
import { VideoToolHeader, type VideoToolHeaderProps } from '@/media';

type VideoClipTimeHeaderProps = Pick<VideoToolHeaderProps, 'onBack' | 'onExport' | 'exporting'>;

export const VideoClipTimeHeader = (props: VideoClipTimeHeaderProps) => (
  <VideoToolHeader {...props} title="裁切时长" />
);
