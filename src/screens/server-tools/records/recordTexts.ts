/*
 * Turns raw fields of task records into texts and counts for the record cards. Values that may be
 * JSON text are parsed first, and unusable input gives an empty or default result instead of an
 * error.
 */
import { decodeFilePath, getFileName } from '@/media';
import { formatDateTime } from '@/services/formatters';
import { parseJson } from '@/services/json';
import type { VideoMergeTask } from '@/tasks';

/** Storyboard times are either in seconds or in milliseconds. */
export function formatStoryboardTime(time: number | undefined): string {
  if (!time) return '';
  // Ten digits mean seconds: 1700000000 is used as it is, and 1700000000000 is divided by 1000 to
  // the same time.
  return formatDateTime(String(time).length === 10 ? time : time / 1000);
}

/**
 * The query goes first, since a slash in it would be taken for the start of the file name.
 */
export const getVideoDisplayNameFromUrl = (url = ''): string =>
  decodeFilePath(getFileName(url.split('?')[0]!)) || '未知视频';

const parsed = (value: unknown): unknown => (typeof value === 'string' ? parseJson(value) : value);

export function getSplitResultCount(result: unknown): number {
  const clips = parsed(result);
  return Array.isArray(clips) ? clips.length : 0;
}

/**
 * The position of a label is the server's value for it, so the order must not change.
 */
const settingLabels = {
  sort_order: ['手动顺序', '随机顺序'],
  video_quality: ['推荐', '较快', '较高'],
  video_volume: ['静音', '保留原音'],
};

export function getMixCutSettingTags(task: VideoMergeTask): string[] {
  // The config is spread last and overrides the task's own fields.
  const settings: Record<string, unknown> = { ...task, ...(parsed(task.config) as object) };
  return Object.entries(settingLabels).flatMap(
    ([name, labels]) => labels.find((_, value) => `${settings[name]}` === `${value}`) ?? [],
  );
}
