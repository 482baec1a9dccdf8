/*
 * Keeps the works of an author with the user's selection, and copies, exports or saves the
 * selected ones. The selection consists of list indexes, which are turned into works when an
 * action needs them. Copying and exporting use the selection of the moment, while the downloads
 * accept works fixed earlier. Each of these actions stops with a toast if it has no works.
 */
import { makeAutoObservable, observable, observableRef } from 'mobx';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import type { SourceParseProfileItem } from '../../model/parseResult';
import { getFirstTextSource, getImageSourceList, getVideoSourceList } from '../../model/sources';
import { copyCaptions, copyLinks } from '../../saving/copySources';
import { exportProfileToExcel } from '../../saving/excel/exportToExcel';
import { saveNow } from '../../saving/saveFromTap';
import { coverOptions, mediaOptions } from './workDownloads';

type Works = SourceParseProfileItem[];

/** An author's works that came with their media URLs, and the selection of them. */
export class SourceParseMixProfileController {
  sourceList: Works = [];
  /**
   * Indexes of the selected works, in the order of selection. A map, so that a cell only observes
   * its own entry.
   */
  private readonly ticked = observable.map<number, true>();

  /**
   * The list is observed by reference, so it must be replaced to be noticed. The map is observable
   * already, and isIndexSelected stays a plain function, bound by being an arrow function.
   */
  constructor() {
    makeAutoObservable<SourceParseMixProfileController, 'ticked'>(
      this,
      { sourceList: observableRef, ticked: false, isIndexSelected: false },
      { autoBind: true },
    );
  }

  get selectedIndexList(): number[] {
    // A map keeps the order of insertion, so a work that is deselected and selected again moves to
    // the end.
    return [...this.ticked.keys()];
  }

  get selectedWorks(): Works {
    // An index beyond the list gives an empty array, which flatMap drops, so no undefined work
    // gets into the actions.
    return this.selectedIndexList.flatMap((index) => this.sourceList[index] ?? []);
  }

  get isSelectedAll(): boolean {
    // Without the first check an empty list would count as fully selected, as 0 equals 0.
    return this.sourceList.length > 0 && this.ticked.size === this.sourceList.length;
  }

  isIndexSelected = (index: number): boolean => this.ticked.has(index);

  /**
   * Doesn't touch the selection: indexes that are ticked refer to the new list from here on.
   */
  setSourceList(list: Works): void {
    this.sourceList = list;
  }

  setSelectedIndexList(indexes: number[]): void {
    // Repeated indexes collapse into one entry: [2, 0, 2] selects 2, then 0.
    this.ticked.replace(indexes.map((index) => [index, true]));
  }

  selectAll(): void {
    this.setSelectedIndexList([...this.sourceList.keys()]);
  }

  didItemSelectChange(index: number): void {
    // The delete returns false for an index that wasn't ticked, which is the case where it has to
    // be added.
    if (!this.ticked.delete(index)) this.ticked.set(index, true);
  }

  didSelectAllPress(): void {
    // A partial selection is completed first, so only a second press clears it.
    if (this.isSelectedAll) this.ticked.clear();
    else this.selectAll();
  }

  didCopyLinkButtonClicked(): void {
    if (this.isMissing(this.selectedWorks, '请选择要复制的链接')) return;
    // Links are grouped by work in the order of selection, with the videos of a work before its
    // images.
    copyLinks(
      this.selectedWorks.flatMap((work) => [
        ...getVideoSourceList(work).map(({ video_url }) => video_url),
        ...getImageSourceList(work).map(({ image_url }) => image_url),
      ]),
    );
  }

  didCopyTextButtonClicked(): void {
    if (this.isMissing(this.selectedWorks, '请选择要复制的文案')) return;
    copyCaptions(this.selectedWorks.map((work) => getFirstTextSource(work)?.text));
  }

  /** The header passes the works that were selected at the tap. */
  didDownloadPosterButtonClicked(works: Works = this.selectedWorks): void {
    if (this.isMissing(works, '请选择要下载的封面')) return;
    saveNow(works.flatMap(coverOptions), '暂无可下载封面');
  }

  async didExportExcelButtonClicked(): Promise<void> {
    if (this.isMissing(this.selectedWorks, '请选择要导出的素材')) return;
    // Handled here, because the header passes this method directly as a press handler and nothing
    // there would catch a rejection.
    await exportProfileToExcel(this.selectedWorks).catch((error) =>
      reportFailure(error, '导出失败'),
    );
  }

  didDownloadToAlbumButtonClicked(works: Works = this.selectedWorks): void {
    if (this.isMissing(works, '请选择要下载的素材')) return;
    saveNow(works.flatMap(mediaOptions));
  }

  /**
   * Combines the check with the message, so that callers only have to return if it is true.
   */
  private isMissing(works: Works, text: string): boolean {
    if (!works.length) showToast(text);
    return !works.length;
  }
}
