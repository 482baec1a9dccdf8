import { getVoiceChangeEffect, type VoiceChangeEffect } from '@/media';
import { isRecord } from '@/services/json';

interface VoiceEffectCategory {
  label: string;
  effects: VoiceChangeEffect[];
}

const category = (label: string, ...ids: string[]): VoiceEffectCategory => ({
  label,
  effects: ids.flatMap((id) => getVoiceChangeEffect(id) ?? []),
});

export const VOICE_EFFECT_CATEGORIES = [
  category('变声', 'original', 'male', 'female', 'child', 'deep'),
  category('角色', 'robot', 'monster', 'minion', 'chipmunk'),
  category('环境', 'echo', 'reverb', 'cave', 'underwater'),
  category('设备', 'telephone', 'radio'),
];

/** Behind a "#" an address tells a size. */
const stripToolConfigImageUrl = (url: string): string => url.split('#')[0]!;

/** Addresses by effect, of whatever the server has sent. */
export const parseVoiceEffectIconsMap = (value: unknown): Record<string, string> =>
  Object.fromEntries(
    Object.entries(isRecord(value) ? value : {}).flatMap(([id, url]) =>
      typeof url === 'string' && url.trim() ? [[id, stripToolConfigImageUrl(url)]] : [],
    ),
  );
