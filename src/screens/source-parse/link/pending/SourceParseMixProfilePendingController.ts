/*
 * Holds the works of a homepage, requests their media one by one and feeds the finished ones to
 * copying, saving and export. A new list or a further page triggers a reaction, which starts the
 * waiting works if automatic parsing is on. Each request moves its item from "pending" through
 * "parsing" to "completed", addressed by index. That is why a list version guards the answers: an
 * index means nothing once the list has been replaced.
 */
import { makeAutoObservable, observableRef, reaction } from 'mobx';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { reportFailure } from '@/services/request';
import { getStorage, setStorage } from '@/services/storage';
import { UserStore } from '@/services/user';
import { fetchSourceParseMix } from '../../model/api';
import type { SourceParseInfo } from '../../model/parseResult';
import { resolveDefaultVideoFpsIndex } from '../../model/qualities';
import { getFirstVideoSource, getTextSourceList, getVideoSourceList } from '../../model/sources';
import { copyCaptions, copyLinks } from '../../saving/copySources';
import { exportProfileToExcel } from '../../saving/excel/exportToExcel';
import { saveNow } from '../../saving/saveFromTap';
import { SourceParseController } from '../../stores/SourceParseController';
import { SourceParseSettingsStore } from '../../stores/SourceParseSettingsStore';
import { audiosOf, imagesOf, videosOf } from './pendingDownloads';
import { isSuccess, type SourceParsePendingItem } from './SourceParsePendingItem';

type Item = SourceParsePendingItem;

declare module '@/services/storage/keys' {
  interface StoredValues {
    'source-parse-mix-profile-pending-auto-parse': boolean;
  }
}

const storageKey = 'source-parse-mix-profile-pending-auto-parse';

/**
 * An author's works that came without media URLs: each has to be extracted before it can be saved.
 */
export class SourceParseMixProfilePendingController {
  /**
   * Observed by reference, so it must be replaced, never mutated; a change in place would reach no
   * view.
   */
  sourceList: Item[] = [];
  isAutoParse = getStorage(storageKey) ?? false;
  isAutoParsingDescriptionModalVisible = false;
  /** Incremented for every new list, to ignore responses for earlier ones. */
  private listVersion = 0;

  constructor() {
    // Has to run before the reaction, which can only track fields that are already observable.
    // Binding lets views pass the methods as bare callbacks.
    makeAutoObservable(this, { sourceList: observableRef }, { autoBind: true });
    reaction(
      // The length alone would miss a new homepage with the same number of works.
      () => `${this.listVersion} ${this.sourceList.length}`,
      () => {
        if (this.isAutoParse) this.parseWaiting();
      },
    );
  }

  get successSourceList(): Item[] {
    return this.sourceList.filter(isSuccess);
  }

  /**
   * Both writes happen in one action, so the reaction sees them together. Replacing two works by
   * two others turns its key from "1 2" into "2 2".
   */
  setSourceList(items: Item[]): void {
    this.listVersion++;
    this.sourceList = items;
  }

  /** Adds the next page. Running requests stay valid, because the indexes do not change. */
  extendSourceList(items: Item[]): void {
    this.sourceList = items;
  }

  setSourceStatus(index: number, status: Item['status']): void {
    this.change(index, { status });
  }

  /**
   * Derives the quality fields along with the result, so they cannot belong to an earlier one.
   * Without qualities the selection is stored as undefined.
   */
  setSourceResult(index: number, result: SourceParseInfo): void {
    const fpsList = getFirstVideoSource(result)?.video_fps_list;
    const { autoSelectBestQuality } = SourceParseSettingsStore.shared();
    const selectedFpsIndex = fpsList?.length
      ? resolveDefaultVideoFpsIndex(fpsList, autoSelectBestQuality)
      : undefined;
    this.change(index, { result, fpsList, selectedFpsIndex });
  }

  setSourceSelectedFpsIndex(index: number, selectedFpsIndex: number): void {
    this.change(index, { selectedFpsIndex });
  }

  setAutoParse(isOn: boolean): void {
    this.isAutoParse = isOn;
    setStorage(storageKey, isOn);
  }

  setAutoParsingDescriptionModalVisible(isVisible: boolean): void {
    this.isAutoParsingDescriptionModalVisible = isVisible;
  }

  /**
   * Without a selected line, an item or a login it returns early and the work keeps its status.
   * Also used for retries.
   */
  async didItemParseButtonClicked(index: number): Promise<void> {
    const line = SourceParseController.shared().selectedLineNode;
    const item = this.sourceList[index];
    if (!line || !item || !UserStore.shared().checkLogin()) return;
    // If the list is replaced while the request runs, the captured version no longer matches and
    // the answer is dropped.
    const version = this.listVersion;
    const isCurrent = () => version === this.listVersion;
    // Set before the first await, so a later pass over the waiting works skips this one.
    this.setSourceStatus(index, 'parsing');
    try {
      const answer = await fetchSourceParseMix({
        content: item.pending.video_url,
        line_node_type: line.line_node_type,
        cursor: null,
      });
      // An answer without source info is stored as a failed result. The result comes before the
      // "completed" status, so views do not see a finished work whose answer is still to be
      // stored.
      if (isCurrent()) this.setSourceResult(index, answer?.source_info ?? { status: false });
    } catch (error) {
      reportFailure(error);
    } finally {
      // Runs after an error too, or the card would keep its spinner.
      if (isCurrent()) this.setSourceStatus(index, 'completed');
    }
  }

  didCopyLinkButtonClicked(items: Item[]): void {
    if (this.isMissing(items)) return;
    const videos = items.flatMap(({ result }) => getVideoSourceList(result ?? {}));
    copyLinks(videos.map(({ video_url }) => video_url));
  }

  didCopyTextButtonClicked(items: Item[]): void {
    if (this.isMissing(items)) return;
    const texts = items.flatMap(({ result }) => getTextSourceList(result ?? {}));
    copyCaptions(texts.map(({ text }) => text));
  }

  /**
   * Takes no items, as it exports every successful work.
   */
  async didExportExcelButtonClicked(): Promise<void> {
    const works = this.successSourceList.map(({ result }) => result);
    if (!works.length) return showToast('请先解析要导出的素材');
    await exportProfileToExcel(works).catch((error) => reportFailure(error, '导出失败'));
  }

  didDownloadPosterButtonClicked(items: Item[]): void {
    saveNow(imagesOf(items));
  }

  didDownloadAudioButtonClicked(items: Item[]): void {
    saveNow(audiosOf(items));
  }

  didDownloadVideoButtonClicked(items: Item[]): void {
    saveNow(videosOf(items));
  }

  /**
   * Starts the requests without waiting for one another. Every start replaces `sourceList`, but
   * the loop keeps walking the array it began with, whose indexes are the same.
   */
  private parseWaiting(): void {
    for (const [index, { status }] of this.sourceList.entries()) {
      if (status === 'pending') quietly(this.didItemParseButtonClicked(index));
    }
  }

  /**
   * Copies the changed item and keeps the other objects, on which the memoised rows depend.
   */
  private change(index: number, fields: Partial<Item>): void {
    this.sourceList = this.sourceList.map((item, at) =>
      at === index ? { ...item, ...fields } : item,
    );
  }

  /**
   * Also shows the hint, so callers just return.
   */
  private isMissing(items: Item[]): boolean {
    if (!items.length) showToast('请先解析要复制的素材');
    return !items.length;
  }
}
