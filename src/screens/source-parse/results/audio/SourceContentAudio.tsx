import type { SourceInfoItem } from '../../model/parseResult';
import { ResultFrame } from '../components/ResultFrame';
import { resolveTabNoticeTip } from '../components/Warning';
import { SourceContentAudioMulti } from './SourceContentAudioMulti';
import { SourceContentAudioSingle } from './SourceContentAudioSingle';

export interface SourceContentAudioProps {
  data: SourceInfoItem;
  /** Caption of the post, used to name downloads. */
  sourceTitle?: string;
  /** Shows a toast instead of the icon that flies to the download manager. */
  hideDownloadAddAnim?: boolean;
}

/** The sounds of a result. */
export function SourceContentAudio({
  data,
  sourceTitle,
  hideDownloadAddAnim = false,
}: SourceContentAudioProps) {
  const common = { sourceTitle, hideDownloadAddAnim, noticeTip: resolveTabNoticeTip(data) };
  return (
    <ResultFrame
      data={data}
      single={(item) => <SourceContentAudioSingle {...common} data={item} />}
      multi={(sourceList) => <SourceContentAudioMulti {...common} sourceList={sourceList} />}
    />
  );
}
