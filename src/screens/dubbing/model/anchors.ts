import type { PageCursor } from '@/services/PagedList';
import type { DubbingSettings } from './settings';
import type { DubbingEmotion, VoiceInfo } from './types';

/** An entry of any voice list. */
export interface AnchorListItem {
  id?: number;
  voice_info: VoiceInfo;
  is_favorite?: boolean;
  /** There are sample cases with this voice. */
  is_have_demo?: boolean;
  demo_url?: string;
  /** Of a cloned voice: the recording that it was made from. */
  verify_audio_url?: string;
}

/** A voice with saved settings. The voice may have been taken down since. */
export interface VoiceTemplate extends Partial<DubbingSettings> {
  template_id: string;
  voice_id: string;
  voice_info?: VoiceInfo;
  emotion_id?: string;
}

export interface VoicePage<Entry = AnchorListItem> {
  voice_list?: Entry[];
  cursor?: PageCursor;
}

export const voiceIdOf = (entry: AnchorListItem): string => entry.voice_info.voice_id;

/** An entry without its voice can be neither shown nor chosen. */
export const withVoice = (entries: readonly AnchorListItem[] | undefined): AnchorListItem[] =>
  entries?.filter((entry) => entry?.voice_info) ?? [];

/** The emotion that needs no choosing. */
export const onlyEmotion = ({ emotion_list }: VoiceInfo): DubbingEmotion | undefined =>
  emotion_list?.length === 1 ? emotion_list[0] : undefined;
