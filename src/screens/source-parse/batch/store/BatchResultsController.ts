/*
 * Holds the result rows of a batch together with the quality chosen for each row, and turns them
 * into copied links, captions, downloads and an Excel file. Rows and chosen qualities are matched
 * by row index alone, so a step that moves or replaces rows has to reset the choices too. The
 * download handlers build finished options with the helpers from batchMedia and pass them to one
 * private method, which logs the event and starts saving.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { shareFile } from '@/media';
import type { DownloadTaskOptions, Point } from '@/screens/download';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { hideLoading, showLoading } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { afterInteractions } from '@/services/waiting';
import type { SourceParseInfo, VideoFpsItem } from '../../model/parseResult';
import { resolveDefaultVideoFpsIndex } from '../../model/qualities';
import {
  getFirstTextSource,
  getFirstVideoSource,
  getImageSourceList,
  getVideoSourceList,
} from '../../model/sources';
import { copyCaptions, copyLinks } from '../../saving/copySources';
import { exportBatchToExcel } from '../../saving/excel/exportToExcel';
import { saveFromTap } from '../../saving/saveFromTap';
import { SourceParseSettingsStore } from '../../stores/SourceParseSettingsStore';
import type { BatchLink, BatchRow } from './BatchLink';
import { audioOf, imagesOf, linksOf, materialsOf, postersOf, videosOf } from './batchMedia';

type Infos = SourceParseInfo[];

/** The results of a batch, and the actions on them. */
export class BatchResultsController {
  rows: BatchRow[] = [];
  /** Index of the selected quality, by row index. */
  batchVideoFpsIndexByRow: Record<string, number> = {};
  /** The row whose quality dialog is open. */
  batchFpsModalRowIndex: number | null = null;

  constructor() {
    // Both fields are tracked by reference only, so a change inside the array or object would
    // notify no observer. For that reason the methods below assign a new one. With `autoBind`,
    // handlers can be passed on as plain callbacks.
    makeAutoObservable(
      this,
      { rows: observableRef, batchVideoFpsIndexByRow: observableRef },
      { autoBind: true },
    );
  }

  get sourceList(): Infos {
    return this.rows.map(({ info }) => info);
  }

  get successCount(): number {
    return this.sourceList.filter(({ status }) => status).length;
  }

  get failCount(): number {
    return this.rows.length - this.successCount;
  }

  /** Sets the result of a row, and resets its selected quality. */
  setSource(index: number, row: BatchRow): void {
    // An index equal to the length appends a row: with two rows, index 2 makes three. A larger
    // index would leave holes in the array.
    this.rows = Object.assign([...this.rows], { [index]: row });
    this.clearBatchVideoFpsSelectionForRow(index);
  }

  /** Drops the results of links that have been removed, so that the others move up to theirs. */
  dropOthers(links: BatchLink[]): void {
    // Links are compared by identity, so two links with the same text remain separate rows.
    const rows = this.rows.filter(({ link }) => links.includes(link));
    // The rows after a removed one get new indexes, which the selected qualities would no longer
    // match, so all of them are discarded. If nothing was removed, the selections are kept.
    if (rows.length !== this.rows.length) this.replaceRows(rows);
  }

  replaceRows(rows: BatchRow[]): void {
    // Has to come before the assignment, because it empties `rows` as well.
    this.clearSourceList();
    this.rows = rows;
  }

  private clearBatchVideoFpsSelectionForRow(row: number): void {
    const { [row]: _, ...others } = this.batchVideoFpsIndexByRow;
    this.batchVideoFpsIndexByRow = others;
  }

  clearSourceList(): void {
    this.rows = [];
    this.batchVideoFpsIndexByRow = {};
    this.batchFpsModalRowIndex = null;
  }

  setBatchVideoFpsIndexForRow(row: number, index: number): void {
    this.batchVideoFpsIndexByRow = { ...this.batchVideoFpsIndexByRow, [row]: index };
  }

  openBatchFpsModal(row: number): void {
    this.batchFpsModalRowIndex = row;
  }

  closeBatchFpsModal(): void {
    this.batchFpsModalRowIndex = null;
  }

  /** The selected quality if the video still has it, otherwise the default. */
  getBatchVideoFpsIndexForDownload(row?: number, fpsList: VideoFpsItem[] = []): number {
    // Index 0 is a valid choice, hence the comparison with undefined. If the choice was 3 and the
    // list now has two entries, the default applies. Without a row, the empty key matches no
    // selection, as these are stored under numbers.
    const chosen = this.batchVideoFpsIndexByRow[row ?? ''];
    if (chosen !== undefined && fpsList[chosen]) return chosen;
    const { autoSelectBestQuality } = SourceParseSettingsStore.shared();
    return resolveDefaultVideoFpsIndex(fpsList, autoSelectBestQuality);
  }

  getEffectiveFpsIndexForBatchRow(row: number): number {
    const info = this.rows[row]?.info;
    const video = info && getFirstVideoSource(info);
    return this.getBatchVideoFpsIndexForDownload(row, video?.video_fps_list);
  }

  didCopyLinkButtonClicked(infos: Infos): void {
    UmengHelper.onEvent(UmengEventId.EventClickCopyUrl, { media_kind: 'batch' });
    copyLinks(infos.flatMap(linksOf));
  }

  didCopyTextButtonClicked(infos: Infos): void {
    UmengHelper.onEvent(UmengEventId.EventClickCopyUrl, { media_kind: 'text' });
    copyCaptions(infos.map((info) => getFirstTextSource(info)?.text));
  }

  didDownloadPosterButtonClicked(tap: Point, infos: Infos): void {
    this.save('poster', tap, infos.flatMap(postersOf), infos.length);
  }

  didDownloadAudioButtonClicked(tap: Point, infos: Infos): void {
    this.save('audio', tap, infos.flatMap(audioOf), infos.length);
  }

  didDownloadAlbumButtonClicked(tap: Point, infos: Infos): void {
    // `flatMap` also passes the index, which `imagesOf` would take as its fallback title, hence
    // the wrapper.
    const images = infos.flatMap((info) => imagesOf(info));
    this.save('album', tap, images, infos.length);
  }

  /** `rows` are the row indexes of `infos`, which determine the selected qualities. */
  didDownloadVideoButtonClicked(tap: Point, infos: Infos, rows: number[]): void {
    // Counts the videos, not the results, since one result can contain several.
    const count = infos.flatMap(getVideoSourceList).length;
    this.save('video', tap, this.videosOf(infos, rows), count);
  }

  didDownloadAllMaterialsButtonClicked(tap: Point): void {
    const infos = this.sourceList;
    // The row indexes are simply 0, 1, 2 and so on here, because `infos` covers all rows.
    const options = [...this.videosOf(infos, [...infos.keys()]), ...infos.flatMap(materialsOf)];
    // Two results with one video and three images between them count as 4. Three results with
    // sound only have no such media, so the count is 3.
    const media = infos.flatMap((info) => [
      ...getVideoSourceList(info),
      ...getImageSourceList(info),
    ]);
    this.save('all', tap, options, media.length || infos.length);
  }

  async didExportExcelButtonClicked(): Promise<void> {
    const infos = this.sourceList.filter(({ status }) => status);
    try {
      const file = await this.writeExcel(infos);
      if (!file) return;
      await afterInteractions();
      await shareFile({ title: file.fileName, filePath: file.filePath });
    } catch (error) {
      reportFailure(error, '导出失败');
    }
  }

  private async writeExcel(infos: Infos) {
    // With no successful result, the export is still called, but no loading overlay appears.
    if (!infos.length) return exportBatchToExcel(infos);
    showLoading({ text: '导出中...', type: 'primary' });
    try {
      // The `await` keeps the overlay open until the export has ended; without it, `finally` would
      // run at once.
      return await exportBatchToExcel(infos);
    } finally {
      hideLoading();
    }
  }

  private videosOf(infos: Infos, rows: number[]): DownloadTaskOptions[] {
    // `index` is the position in `infos`, not the row. If only row 4 is downloaded, `rows` is [4]
    // and position 0 leads to the quality of row 4.
    return infos.flatMap((info, index) =>
      videosOf(info, (fpsList) => this.getBatchVideoFpsIndexForDownload(rows[index], fpsList)),
    );
  }

  /** Takes finished `options`, because the rows may change during the animation that follows. */
  private save(kind: string, tap: Point, options: DownloadTaskOptions[], count: number): void {
    UmengHelper.onEvent(UmengEventId.EventAddedDownloadPage, { media_kind: kind });
    saveFromTap(tap, options, count);
  }
}
