import type { PageCursor } from '@/services/PagedList';
import type { DubbingSettings } from './settings';
import type { DubbingEmotion, VoiceInfo } from './types';

/** An entry in a list of voices. */
export interface AnchorListItem {
  id?: number;
  voice_info: VoiceInfo;
  is_favorite?: boolean;
  /** Whether there are sample videos with this voice. */
  is_have_demo?: boolean;
  demo_url?: string;
  /** URL of the recording that a cloned voice is based on. */
  verify_audio_url?: string;
}

/** A voice with saved settings. `voice_info` is undefined if the voice was removed. */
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

/** Removes entries without a voice. */
export const withVoice = (entries: readonly AnchorListItem[] | undefined): AnchorListItem[] =>
  entries?.filter((entry) => entry?.voice_info) ?? [];

/** The voice's emotion if there is exactly one, so that the user need not select it. */
export const onlyEmotion = ({ emotion_list }: VoiceInfo): DubbingEmotion | undefined =>
  emotion_list?.length === 1 ? emotion_list[0] : undefined;
