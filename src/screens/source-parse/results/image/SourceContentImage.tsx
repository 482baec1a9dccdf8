import type { SourceInfoItem } from '../../model/parseResult';
import { ResultFrame } from '../components/ResultFrame';
import { resolveTabNoticeTip } from '../components/Warning';
import { SourceContentImageMulti } from './SourceContentImageMulti';
import { SourceContentImageSingle } from './SourceContentImageSingle';

export interface SourceContentImageProps {
  data: SourceInfoItem;
  /** The caption of the post: downloads are named by it. */
  sourceTitle?: string;
  /** A toast takes the place of the icon that flies to the download manager. */
  hideDownloadAddAnim?: boolean;
}

/** The pictures of a result. */
export function SourceContentImage({
  data,
  sourceTitle,
  hideDownloadAddAnim,
}: SourceContentImageProps) {
  const common = { sourceTitle, noticeTip: resolveTabNoticeTip(data) };
  return (
    <ResultFrame
      data={data}
      single={(item) => <SourceContentImageSingle {...common} data={item} />}
      multi={(sourceList) => (
        <SourceContentImageMulti {...common} {...{ sourceList, hideDownloadAddAnim }} />
      )}
    />
  );
}
