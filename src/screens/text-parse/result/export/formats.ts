import { formatDuration, formatSrtTime } from '@/services/formatters';
import type { TextParseLine } from '@/tasks';

const TITLE_LENGTH = 15;

/** In an SRT file, an empty line ends a subtitle. */
const srtLines = (text = '') => text.split(/\r\n?|\n/).filter((line) => line.trim());

export const formatSrtText = (lines: TextParseLine[]): string =>
  lines
    .map(({ start_time = 0, end_time = 0, text }, index) =>
      [
        index + 1,
        `${formatSrtTime(start_time)} --> ${formatSrtTime(end_time)}`,
        ...srtLines(text),
      ].join('\n'),
    )
    .join('\n\n');

export const speakerLabel = (id?: number | string | null): string => String(id ?? '') || '0';

export const timeRange = ({ start_time = 0, end_time = 0 }: TextParseLine): string =>
  `${formatDuration(start_time / 1000)} - ${formatDuration(end_time / 1000)}`;

export const formatSpeakerText = (entries: TextParseLine[]): string =>
  entries
    .map(
      (entry) =>
        `【发言人 ${speakerLabel(entry.speaker_id)}】${timeRange(entry)}\n${entry.text ?? ''}`,
    )
    .join('\n\n');

export function normalizeExportContent(content: unknown): string {
  if (content == null) return '';
  return typeof content === 'string' ? content : JSON.stringify(content, null, 2);
}

/**
 * The title comes from websites, so replace characters that are invalid in a file name or name a
 * folder.
 */
export function makeFileName(title = '', suffix: string, extension: string): string {
  const name = title
    // biome-ignore lint/suspicious/noControlCharactersInRegex: they are what is taken out
    .replace(/[:./\\*?"<>|\u0000-\u001f\u007f]/g, '-')
    .slice(0, TITLE_LENGTH)
    .replace(/[\ud800-\udbff]$/, '');
  const time = new Date().toISOString().replace(/\D/g, '').slice(0, 14);
  return `转文字_${name}_${time}${suffix}.${extension}`;
}
