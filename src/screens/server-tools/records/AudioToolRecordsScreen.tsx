/*
 * Chooses the record list for the history type in the route's parameters.
 */
import { ListEmpty, ScrollPage } from '@/components';
import type { ScreenProps } from '@/services/routes';
import { isVoiceToolMode } from '../voice/modes';
import { MixCutRecords } from './MixCutRecords';
import { StoryboardRecords } from './StoryboardRecords';
import { VoiceRecords } from './VoiceRecords';

/** Lists the tasks of an audio or video tool. */
export function AudioToolRecordsScreen({ route }: ScreenProps<'AudioToolRecords'>) {
  // The parameters may be missing. A type that none of the checks accepts ends at the empty page
  // below, so a new type needs its own branch here.
  const type = route.params?.historyType;
  if (isVoiceToolMode(type)) return <VoiceRecords mode={type} />;
  if (type === 'ai-video-storyboard') return <StoryboardRecords />;
  if (type === 'video-mix-cut') return <MixCutRecords />;
  return (
    <ScrollPage title="历史记录">
      <ListEmpty text="暂无历史记录" />
    </ScrollPage>
  );
}
