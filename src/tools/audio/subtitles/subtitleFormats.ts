/*
 * Defines the subtitle item and the formats it can be exported to. Each format pairs the texts for
 * the user with a function that turns the whole list into the content of a file.
 */
import { formatDuration, formatSrtTime } from '@/services/formatters';

/** Times are in milliseconds. */
export interface SubtitleItem {
  id: string;
  startTime: number;
  endTime: number;
  text: string;
  speakerId?: number | string;
}

/**
 * Both ends count, so two items that meet at 1500 are both shown at 1500.
 */
export const isShownAt = ({ startTime, endTime }: SubtitleItem, time: number): boolean =>
  startTime <= time && time <= endTime;

/**
 * Minutes don't roll over into hours: 3,723,004 ms gives "62:03".
 */
export const formatDisplayTime = (time: number): string => formatDuration(time / 1000);

/**
 * Each block ends with a line break and the join adds another, which makes the blank line that SRT
 * needs between blocks.
 */
const generateSrtContent = (items: SubtitleItem[]): string =>
  items
    .map(
      ({ startTime, endTime, text }, index) =>
        `${index + 1}\n${formatSrtTime(startTime)} --> ${formatSrtTime(endTime)}\n${text}\n`,
    )
    .join('\n');

const generateTxtContent = (items: SubtitleItem[]): string =>
  items.map(({ text }) => text).join('\n');

function generateJsonContent(items: SubtitleItem[]): string {
  // The id is dropped, and JSON.stringify omits a speaker that is undefined.
  const rows = items.map(({ startTime, endTime, text, speakerId }) => ({
    startTime,
    endTime,
    startTimeStr: formatDisplayTime(startTime),
    endTimeStr: formatDisplayTime(endTime),
    text,
    speakerId,
  }));
  return JSON.stringify(rows, undefined, 2);
}

export const SUBTITLE_FORMATS = [
  {
    label: 'SRT',
    extension: '.srt',
    description: '通用字幕格式，支持时间轴',
    generate: generateSrtContent,
  },
  {
    label: 'TXT',
    extension: '.txt',
    description: '纯文本格式，仅包含文字',
    generate: generateTxtContent,
  },
  {
    label: 'JSON',
    extension: '.json',
    description: 'JSON 格式，包含完整时间信息',
    generate: generateJsonContent,
  },
];

export type SubtitleFormatOption = (typeof SUBTITLE_FORMATS)[number];
