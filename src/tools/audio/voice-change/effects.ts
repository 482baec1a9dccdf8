import { getVoiceChangeEffect } from '@/media';

const category = (label: string, ...ids: string[]) => ({
  label,
  effects: ids.flatMap((id) => getVoiceChangeEffect(id) ?? []),
});

export const VOICE_EFFECT_CATEGORIES = [
  category('变声', 'original', 'male', 'female', 'child', 'deep'),
  category('角色', 'robot', 'monster', 'minion', 'chipmunk'),
  category('环境', 'echo', 'reverb', 'cave', 'underwater'),
  category('设备', 'telephone', 'radio'),
];

/** Addresses by effect, of whatever the server has sent. Behind a "#" they tell a size. */
export const parseVoiceEffectIconsMap = (value: unknown): Record<string, string> =>
  Object.fromEntries(
    Object.entries(value && typeof value === 'object' ? value : {}).flatMap(([id, url]) =>
      typeof url === 'string' && url.trim() ? [[id, url.split('#')[0]!]] : [],
    ),
  );
