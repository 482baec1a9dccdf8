import type { DubbingEmotion, VoiceInfo } from './types';

/** Emotion id for a request without a selected emotion. */
export const DEFAULT_EMOTION = 'default';

export const isClone = (voice: VoiceInfo | undefined): boolean => voice?.voice_type === 'clone';

export const findEmotion = (
  voice: VoiceInfo | undefined,
  emotionId: string | undefined,
): DubbingEmotion | undefined =>
  voice?.emotion_list?.find(({ emotion_id }) => emotion_id === emotionId);

const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';

/**
 * `tagList` is a list of image URLs, or a pair of lists: for voices with several emotions, and for
 * those with one.
 */
export function resolveVoiceInfoTagUrls(tagList: unknown, emotionCount: number): string[] {
  if (!Array.isArray(tagList)) return [];
  const [several, single] = tagList;
  const isPair = tagList.length === 2 && Array.isArray(several) && Array.isArray(single);
  if (!isPair) return tagList.filter(isText);
  return (emotionCount > 1 ? several : single).filter(isText);
}
