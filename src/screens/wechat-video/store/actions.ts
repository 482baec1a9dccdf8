/*
 * Implements the buttons of the toolbar and the cards: copying, saving to the album, exporting a
 * workbook and opening the preview. Handlers for several records first answer an empty array with
 * a toast. Saving then turns records into download tasks through one of two builders and passes
 * them to the download store, while export writes a file and shares it.
 */
import { shareFile, writeWorkbook } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { DownloadStore, type DownloadTaskOptions } from '@/screens/download';
import { buildPlugins, copyCaptions, copyLinks } from '@/screens/source-parse';
import { doubleTapGuard } from '@/services/doubleTap';
import { fileStamp } from '@/services/formatters';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { getWechatVideoMediaKind, linksOf, resolutionOf, type WechatVideoRecord } from './record';

/** The selected records, or the one whose button was tapped. */
type Records = readonly WechatVideoRecord[];

export function didCopyLinkButtonClicked(records: Records): void {
  // A post can contribute several links: one with three pictures adds three.
  if (records.length) copyLinks(records.flatMap(linksOf));
  else showToast('请选择要复制的链接');
}

export function didCopyTextButtonClicked(records: Records): void {
  if (records.length) copyCaptions(records.map(({ title }) => title));
  else showToast('请选择要复制的文案');
}

function saveToAlbum(downloads: DownloadTaskOptions[], whenNone: string): void {
  // Reached when records were chosen but none has a usable URL, hence a different message from the
  // one for an empty selection.
  if (!downloads.length) return void showToast(whenNone, { type: 'error' });
  DownloadStore.shared()
    .createTasks(downloads.map((one) => ({ ...one, saveTo: 'album', plugins: buildPlugins() })))
    .catch((error) => reportFailure(error, '保存失败，请重试'));
}

/**
 * Returning an empty array skips a record, so three records of which one has a blank cover give
 * two tasks. `||` also replaces an empty caption, which `??` would keep.
 */
const buildPosterDownloadOptions = (records: Records) =>
  records.flatMap(({ title, cover_url: uri }): DownloadTaskOptions[] =>
    uri?.trim() ? [{ title: title || '封面下载', type: 'image', uri, poster: uri }] : [],
  );

const buildMediaDownloadOptions = (records: Records) =>
  records.flatMap((record): DownloadTaskOptions[] => {
    const { title, cover_url } = record;
    const type = getWechatVideoMediaKind(record);
    // Creates one task per link, so a post with three pictures becomes three tasks with the same
    // title. A picture is its own poster; a video uses the cover.
    return linksOf(record).map((uri) => ({
      title,
      type,
      uri,
      poster: type === 'image' ? uri : cover_url,
    }));
  });

export function didDownloadPosterButtonClicked(records: Records): void {
  if (!records.length) return void showToast('请选择要下载的封面');
  saveToAlbum(buildPosterDownloadOptions(records), '暂无可下载封面');
}

export function didSaveToAlbumButtonClicked(records: Records): void {
  if (!records.length) return void showToast('请选择要保存的素材');
  saveToAlbum(buildMediaDownloadOptions(records), '暂无可下载链接，请刷新后重试');
}

/**
 * Lives at module level so that consecutive taps meet the same guard.
 */
const once = doubleTapGuard();

/**
 * Fills gaps with '' or 0 so that each row has the same keys in the same order.
 */
const rowOf = (record: WechatVideoRecord) => ({
  标题: record.title ?? '',
  类型: getWechatVideoMediaKind(record) === 'video' ? '视频' : '图集',
  作者: record.nickname ?? '',
  视频链接: record.video_url ?? '',
  封面链接: record.cover_url ?? '',
  '时长(秒)': record.duration ?? 0,
  文件大小: record.filesize ?? 0,
  分辨率: resolutionOf(record, 'x'),
  时间: record.time ?? '',
});

export async function didExportExcelButtonClicked(records: Records): Promise<void> {
  if (!records.length) return void showToast('请选择要导出的素材');
  const title = `视频号素材导出_${fileStamp()}.xlsx`;
  try {
    const filePath = `${fileSystem.constants.cacheDir}/${title}`;
    await once('excel', async () => {
      // The file must be completely written before sharing, which finds it by its path.
      await writeWorkbook(filePath, [{ name: '视频号素材', rows: records.map(rowOf) }]);
      await shareFile({ title, filePath });
    });
  } catch (error) {
    reportFailure(error, '导出失败');
  }
}

/**
 * Tries pictures, then the video, then the cover. A record typed as image but without pictures
 * falls through to its video URL and, if that is blank, to the cover. The result is empty when
 * none of them exists.
 */
function previewOf(record: WechatVideoRecord) {
  const { title, images = [], video_url: video, cover_url: cover } = record;
  const image = (uri: string, untitled: string) =>
    ({ uri, title: title || untitled, mediaType: 'image' }) as const;
  if (getWechatVideoMediaKind(record) === 'image' && images.length) {
    return images.map((uri) => image(uri, '图片预览'));
  }
  if (video?.trim()) {
    return [{ uri: video, title: title || '视频预览', mediaType: 'video', poster: cover } as const];
  }
  return cover?.trim() ? [image(cover, '封面预览')] : [];
}

export function openPreview(record: WechatVideoRecord): void {
  const sourceList = previewOf(record);
  // With nothing to show, the tap has no effect, so the preview screen can rely on at least one
  // source at index 0.
  if (sourceList.length) navigate('SourcePreview', { activeIndex: 0, sourceList });
}
