/*
 * Turns parsed results into table rows keyed by column title, one kind for batches and one for the
 * works of a profile. Both share the media columns, and works add a time and counts. Cells are
 * read behind a guard, so a broken result still gets its row.
 */
import dayjs from 'dayjs';
import type { SourceParseInfo, SourceParseProfileItem } from '../../model/parseResult';
import {
  getFirstAudioSource,
  getFirstTextSource,
  getFirstVideoSource,
  getImageSourceList,
  getSourceType,
} from '../../model/sources';

/** Cells by column title. Numbers stay numbers. */
export type ExportRow = Record<string, string | number>;

type Exported = SourceParseInfo | SourceParseProfileItem;

/**
 * Turns undefined into an empty string, so that each column exists in every row.
 */
const texts = (values: Record<string, string | undefined>): ExportRow =>
  Object.fromEntries(Object.entries(values).map(([title, text]) => [title, text ?? '']));

function mediaCells(info: Exported): ExportRow {
  const video = getFirstVideoSource(info);
  const audio = getFirstAudioSource(info);
  // A picture without an address leaves an empty line: i1, nothing, i3 becomes "i1\n\ni3".
  const images = getImageSourceList(info).map(({ image_url }) => image_url ?? '');
  return texts({
    类型: getSourceType(info),
    文案: getFirstTextSource(info)?.text,
    视频链接: video?.video_url,
    封面链接: video?.cover_url,
    音频链接: audio?.audio_url || audio?.video_url,
    图片链接: images.join('\n'),
  });
}

const emptyCells = (type = ''): ExportRow =>
  texts({ 类型: type, 文案: '', 视频链接: '', 封面链接: '', 音频链接: '', 图片链接: '' });

/** A result that cannot be read must not prevent the export of the others. */
function readableCells<Info extends Exported>(info: Info, read: (info: Info) => ExportRow) {
  // A missing list gives blank cells, whereas an error while reading marks the row in its type
  // column.
  if (!Array.isArray(info.info_list)) return emptyCells();
  try {
    return read(info);
  } catch {
    return emptyCells('解析异常');
  }
}

/**
 * Numbers are given after filtering, so they have no gaps where a result failed.
 */
export const batchRows = (results: SourceParseInfo[]): ExportRow[] =>
  results
    .filter((info) => info?.status)
    .map((info, index) => ({ 序号: index + 1, ...readableCells(info, mediaCells) }));

/**
 * Spread before the cells that were read, so these columns survive when reading fails.
 */
const noCounts: ExportRow = { 发布时间: '', 点赞数: 0, 评论数: 0, 分享数: 0 };

/**
 * The time is in seconds and is written in the local time zone. Zero or a missing time gives an
 * empty cell.
 */
function workCells(work: SourceParseProfileItem): ExportRow {
  const { create_time, like_count, comment_count, share_count } = work.extra ?? {};
  return {
    ...mediaCells(work),
    发布时间: create_time ? dayjs.unix(create_time).format('YYYY-MM-DD HH:mm') : '',
    点赞数: like_count || 0,
    评论数: comment_count || 0,
    分享数: share_count || 0,
  };
}

/** Numbers the works by their position, even if some are missing. */
export const profileRows = (works: (SourceParseProfileItem | undefined)[]): ExportRow[] =>
  works.flatMap((work, index) =>
    work
      ? { 序号: index + 1, ...emptyCells(), ...noCounts, ...readableCells(work, workCells) }
      : [],
  );
