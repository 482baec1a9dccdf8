import type { SourceInfoItem } from '../../model/parseResult';
import { ResultFrame } from '../components/ResultFrame';
import { resolveTabNoticeTip } from '../components/Warning';
import { SourceContentVideoMulti } from './SourceContentVideoMulti';
import { SourceContentVideoSingle } from './SourceContentVideoSingle';

export interface SourceContentVideoProps {
  data: SourceInfoItem;
  /** Caption of the post, used to name downloads. */
  sourceTitle?: string;
  /** Shows a toast instead of the icon that flies to the download manager. */
  hideDownloadAddAnim?: boolean;
  /** Sound of the result, for qualities without one. */
  mergeableAudioUri?: string;
}

/** The videos of a result. */
export function SourceContentVideo(props: SourceContentVideoProps) {
  const { data, sourceTitle, hideDownloadAddAnim, mergeableAudioUri } = props;
  const common = { sourceTitle, noticeTip: resolveTabNoticeTip(data) };
  return (
    <ResultFrame
      data={data}
      single={(item) => (
        <SourceContentVideoSingle {...common} data={item} mergeableAudioUri={mergeableAudioUri} />
      )}
      multi={(sourceList) => (
        <SourceContentVideoMulti
          {...common}
          sourceList={sourceList}
          hideDownloadAddAnim={hideDownloadAddAnim}
          tabMergeableAudioUrl={mergeableAudioUri}
        />
      )}
    />
  );
}
