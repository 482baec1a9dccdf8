import type { SourceInfoItem } from '../../model/parseResult';
import { ResultFrame } from '../components/ResultFrame';
import { resolveTabNoticeTip } from '../components/Warning';
import { SourceContentImageMulti } from './SourceContentImageMulti';
import { SourceContentImageSingle } from './SourceContentImageSingle';

export interface SourceContentImageProps {
  data: SourceInfoItem;
  /** Caption of the post, used to name downloads. */
  sourceTitle?: string;
  /** Shows a toast instead of the icon that flies to the download manager. */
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
        <SourceContentImageMulti
          {...common}
          sourceList={sourceList}
          hideDownloadAddAnim={hideDownloadAddAnim}
        />
      )}
    />
  );
}
