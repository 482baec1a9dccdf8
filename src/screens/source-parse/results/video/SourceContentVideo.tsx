import type { SourceInfoItem } from '../../model/parseResult';
import { ResultFrame } from '../components/ResultFrame';
import { resolveTabNoticeTip } from '../components/Warning';
import { SourceContentVideoMulti } from './SourceContentVideoMulti';
import { SourceContentVideoSingle } from './SourceContentVideoSingle';

export interface SourceContentVideoProps {
  data: SourceInfoItem;
  /** The caption of the post: downloads are named by it. */
  sourceTitle?: string;
  /** A toast takes the place of the icon that flies to the download manager. */
  hideDownloadAddAnim?: boolean;
  /** The sound of the whole result, for qualities that have none. */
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
          {...{ sourceList, hideDownloadAddAnim }}
          tabMergeableAudioUrl={mergeableAudioUri}
        />
      )}
    />
  );
}
