import type { SourceInfoItem } from '../../model/parseResult';
import { findTab } from '../../model/sources';
import { resolveTabNoticeTip } from '../components/Warning';
import { SourceContentGridVideo } from './SourceContentGridVideo';

/** The first video of a result with its sound and caption. Renders nothing without a video. */
export function ResultVideoCard({ sourceList }: { sourceList: SourceInfoItem[] }) {
  const tab = findTab(sourceList, 'video');
  const [video] = tab?.source_list ?? [];
  if (!tab || !video) return null;
  const caption = findTab(sourceList, 'text')?.source_list?.[0]?.text;
  return (
    <SourceContentGridVideo
      data={video}
      audioData={findTab(sourceList, 'audio')?.source_list?.[0]}
      sourceTitle={caption || tab.title || '视频下载'}
      noticeTip={resolveTabNoticeTip(tab)}
    />
  );
}
