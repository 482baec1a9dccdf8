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

/** The part of the URL after "#" is the picture's size. */
const stripToolConfigImageUrl = (url: string): string => url.split('#')[0]!;

/** Returns the valid picture URLs in a response, keyed by effect. */
export const parseVoiceEffectIconsMap = (value: unknown): Record<string, string> =>
  Object.fromEntries(
    Object.entries(isRecord(value) ? value : {}).flatMap(([id, url]) =>
      typeof url === 'string' && url.trim() ? [[id, stripToolConfigImageUrl(url)]] : [],
    ),
  );
