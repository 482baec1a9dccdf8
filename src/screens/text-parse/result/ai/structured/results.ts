/*
 * Turns values of unknown shape into chapter guides and speaker summaries, and formats both as
 * plain text. The read functions check each field and return undefined when nothing usable is
 * left, so a caller can tell an empty answer from a real one. The text functions take the checked
 * types and rely on their fields being present.
 */
import { formatDuration } from '@/services/formatters';
import { isRecord } from '@/services/json';
import { speakerLabel } from '../../export/formats';

interface GuideChapter {
  /** In milliseconds, as a decimal string. */
  chapter_time: string;
  chapter_name: string;
  chapter_content: string;
}

export interface GuideResult {
  keywords_list: string[];
  summary: string;
  chapter_overview: GuideChapter[];
}

export interface SpeakerSummary {
  spk: string;
  /** Markdown. */
  summary: string;
}

const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
const textOf = (value: unknown): string => (typeof value === 'string' ? value : '');

/**
 * A value that is no record gives empty lists and an empty summary, and fields of the wrong type
 * fall back the same way.
 */
export function normalizeGuideContent(value: unknown): GuideResult {
  const { keywords_list, summary, chapter_overview } = isRecord(value) ? value : {};
  return {
    keywords_list: listOf(keywords_list).filter((word) => typeof word === 'string'),
    summary: textOf(summary),
    chapter_overview: listOf(chapter_overview)
      .filter(isRecord)
      .map((chapter) => ({
        chapter_time: String(chapter.chapter_time ?? ''),
        chapter_name: textOf(chapter.chapter_name),
        chapter_content: textOf(chapter.chapter_content),
      })),
  };
}

/**
 * Chapters count by their number, so even one with blank fields makes the guide non-empty.
 */
export const isEmptyGuide = (guide: GuideResult): boolean =>
  !guide.keywords_list.length && !guide.summary && !guide.chapter_overview.length;

export function readGuide(content: unknown): GuideResult | undefined {
  const guide = normalizeGuideContent(content);
  return isEmptyGuide(guide) ? undefined : guide;
}

/**
 * Entries that are no records are dropped. A numeric `spk` of 0 is kept as '0', because `??`
 * replaces only null and undefined.
 */
export function readSpeechSummary(content: unknown): SpeakerSummary[] | undefined {
  const entries = listOf(content).filter(isRecord);
  if (!entries.length) return undefined;
  return entries.map(({ spk, summary }) => ({ spk: String(spk ?? ''), summary: textOf(summary) }));
}

export const chapterTimeLabel = (time: string): string =>
  Number.isFinite(Number(time)) ? formatDuration(Number(time) / 1000) : '—';

export function guideText({ keywords_list, summary, chapter_overview }: GuideResult): string {
  const keywords = keywords_list.length ? [`关键词：\n${keywords_list.join('、')}`] : [];
  const chapters = chapter_overview.map(
    (chapter) =>
      `[${chapterTimeLabel(chapter.chapter_time)}] ${chapter.chapter_name}\n${chapter.chapter_content}`,
  );
  return [...keywords, `章节要点：\n${summary}`, ...chapters].join('\n\n').trim();
}

export const speechSummaryText = (entries: SpeakerSummary[]): string =>
  entries.map(({ spk, summary }) => `发言人 ${speakerLabel(spk)}：${summary}`).join('\n');
