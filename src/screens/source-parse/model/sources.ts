/*
 * Looks up media in the tabs of a result or a work. The getters go through `findTab`, so only the
 * first tab of a kind counts, even if it is empty and a later one isn't. The `getFirst...`
 * functions return undefined when there is nothing.
 */
import type { SourceInfoItem, SourceItem, SourceKind, WithInfoList } from './parseResult';

/**
 * The order is the priority in `getSourceType`: a result with image and audio tabs counts as
 * "image".
 */
const kinds: SourceKind[] = ['video', 'image', 'audio', 'text'];

/** Returns the first tab of a type. */
export const findTab = (
  list: SourceInfoItem[] | undefined,
  kind: SourceKind,
): SourceInfoItem | undefined => list?.find(({ info_type }) => info_type === kind);

/**
 * Gives an empty list both for a missing tab and for a tab without `source_list`.
 */
const sourcesOf = ({ info_list }: WithInfoList, kind: SourceKind): SourceItem[] =>
  findTab(info_list, kind)?.source_list ?? [];

/**
 * Goes by the presence of a tab, so a video tab without sources still gives "video".
 */
export const getSourceType = ({ info_list }: WithInfoList): SourceKind | 'unknown' =>
  kinds.find((kind) => findTab(info_list, kind)) ?? 'unknown';

export const getVideoSourceList = (info: WithInfoList) => sourcesOf(info, 'video');
export const getImageSourceList = (info: WithInfoList) => sourcesOf(info, 'image');
export const getAudioSourceList = (info: WithInfoList) => sourcesOf(info, 'audio');
export const getTextSourceList = (info: WithInfoList) => sourcesOf(info, 'text');

type First = (info: WithInfoList) => SourceItem | undefined;
export const getFirstVideoSource: First = (info) => getVideoSourceList(info)[0];
export const getFirstImageSource: First = (info) => getImageSourceList(info)[0];
export const getFirstAudioSource: First = (info) => getAudioSourceList(info)[0];
export const getFirstTextSource: First = (info) => getTextSourceList(info)[0];

/** URL that identifies a post. */
export const getPrimarySourceUri = (info: WithInfoList): string | undefined =>
  getFirstVideoSource(info)?.video_url?.trim() ||
  getFirstImageSource(info)?.image_url?.trim() ||
  getFirstAudioSource(info)?.audio_url?.trim() ||
  undefined;

/** URL of the sound to merge into silent videos of the same result. */
export const getMergeableAudioUriFromInfoList = (list?: SourceInfoItem[]): string | undefined =>
  findTab(list, 'audio')?.source_list?.[0]?.audio_url?.trim() || undefined;

/** Splits a caption from the hashtags that follow it. */
export function sliceTextTag(text: string): [body: string, tags: string] {
  // "Sea #sun #sand" becomes "Sea " and "#sun #sand". Nothing is trimmed, so both parts joined
  // give the text again.
  const start = text.indexOf('#');
  return start < 0 ? [text, ''] : [text.slice(0, start), text.slice(start)];
}
