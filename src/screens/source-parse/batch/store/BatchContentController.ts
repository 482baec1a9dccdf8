/*
 * Manages the link list of the batch tab and extracts the links one at a time. Links arrive by
 * hand, from the clipboard, from a file or over Wi-Fi, and are held as `BatchLink` objects cut to
 * the limit. A run walks the list, stores a row per link in the results controller and records
 * each outcome, skipping links that already have a response. Links and rows are written to storage
 * whenever they change and read back on start and on account changes.
 */
import { autorun, makeAutoObservable, observableRef, reaction } from 'mobx';
import { Keyboard } from 'react-native';
import { confirmRemoval } from '@/components';
import { pickSingleDocument } from '@/media/picker';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { tryClearClipboardAfterSourceParseSuccess } from '@/services/clipboard';
import { emitter } from '@/services/emitter';
import { onLifecycle } from '@/services/lifecycle';
import { hideLoading, interceptActivityModals, showLoading, showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import {
  getRejectCode,
  RequestRejectError,
  ResponseCode,
  reportFailure,
  showCreditsModal,
} from '@/services/request';
import { single } from '@/services/single';
import { UserStore } from '@/services/user';
import { afterInteractions } from '@/services/waiting';
import type { SourceInfoItem } from '../../model/parseResult';
import { SourceParseController } from '../../stores/SourceParseController';
import { parseBulkImportFile } from '../import/parseBulkImportFile';
import { BatchLink } from './BatchLink';
import { BatchResultsController } from './BatchResultsController';
import { createFailedSourceInfo, extractAgain, extractOfBatch, saveRecord } from './batchResults';
import { readBatch, writeBatch } from './keptBatch';
import { emptyTipOf, linkLimitOf } from './linkLimit';

/** Milliseconds before the progress dialog closes after the last link. */
const DONE_MS = 1000;
/** Requests in a row without a response after which a batch ends. */
const MAX_UNANSWERED = 3;

/** Refusals that all further links would meet too. */
const lastingRefusals: unknown[] = [
  ResponseCode.LOGIN_INVALID,
  ResponseCode.CREDITS_NOT_ENOUGH,
  ResponseCode.QUOTA_EXCEEDED,
  ResponseCode.ACCOUNT_LOGOFF_PENDING,
];

/**
 * Read anew for each link, so switching the line during a batch applies from the next request on.
 */
const selectedLine = () => SourceParseController.shared().selectedLineNode;

/**
 * Tells why a batch has ended early. The requests are silent, so this also shows the dialog that a
 * response describes.
 */
async function reportEnd(error: unknown): Promise<void> {
  const answer = error instanceof RequestRejectError ? error.response : undefined;
  await afterInteractions();
  // If the check itself fails, it counts as not handled, so the error is still reported.
  if (await interceptActivityModals(answer).catch(() => false)) return;
  if (getRejectCode(error) === ResponseCode.CREDITS_NOT_ENOUGH) showCreditsModal(answer?.msg);
  else reportFailure(error);
}

/** The links of the batch tab, which are extracted one after another. */
export class BatchContentController {
  static readonly shared = single(() => new BatchContentController());

  readonly results = new BatchResultsController();
  entries: BatchLink[] = [];
  isImportMoreModalVisible = false;
  isLinkEditModalVisible = false;
  /** Undefined while adding a new link. */
  editingLinkIndex: number | undefined;
  isParsingModalVisible = false;
  private isRunning = false;
  private closing?: ReturnType<typeof setTimeout>;

  constructor() {
    // `entries` is tracked by reference only, so a change to the list must assign a new array.
    // Binding lets methods such as `clearLinks` and `isExtracted` be passed on as plain callbacks.
    makeAutoObservable<this, 'isRunning' | 'closing'>(
      this,
      { results: false, entries: observableRef, isRunning: false, closing: false },
      { autoBind: true },
    );
    emitter.on('clipboardLinkParseBatch', this.clipboardOkButtonHandler);
    // Must come before the `autorun` below, which writes as soon as it is created and would
    // otherwise replace the kept batch with an empty one.
    this.restore();
    onLifecycle('accountChanged', this.restore);
    onLifecycle('accountEntered', this.restore);
    reaction(
      () => this.entries.length === 0,
      (isEmpty) => isEmpty && this.results.clearSourceList(),
    );
    // Shortens the list if the server lowers the limit.
    reaction(
      () => this.linkLimit,
      () => this.setEntries(this.entries),
    );
    autorun(() => writeBatch(this.entries, this.results.rows));
  }

  get links(): string[] {
    return this.entries.map(({ text }) => text);
  }

  private get tab() {
    return SourceParseController.shared().findTab('source_parse_batch');
  }

  get linkLimit(): number {
    return linkLimitOf(this.tab);
  }

  get isFull(): boolean {
    return this.entries.length >= this.linkLimit;
  }

  get batchEmptyTipRich(): string {
    return emptyTipOf(this.tab, this.linkLimit);
  }

  get subTabList(): SourceInfoItem[] {
    return this.tab?.sub_tab_info_list ?? [];
  }

  get editingLink(): string | undefined {
    // Without an index this looks up -1, which gives undefined.
    return this.links[this.editingLinkIndex ?? -1];
  }

  setLinks(links: string[]): void {
    this.setEntries(links.map((text) => new BatchLink(text)));
  }

  /** Adds links up to the limit, and shows a toast if it is exceeded. */
  addLinks(links: string[]): void {
    const added = links.map((text) => new BatchLink(text));
    // Checked before the cut: with 4 links, a limit of 5 and 3 new ones, the toast appears and
    // only the first new link is kept.
    if (this.entries.length + added.length > this.linkLimit) this.tellLimit();
    this.setEntries([...this.entries, ...added]);
  }

  tellLimit(): void {
    showToast(`一次最多支持${this.linkLimit}个\n链接批量提取`);
  }

  /**
   * Changes the link object in place, so its row stays attached. The new text no longer matches
   * the answered one, and the next batch asks again.
   */
  updateLink(index: number, text: string): void {
    this.entries[index]?.setText(text);
  }

  removeLink(index: number): void {
    this.setEntries(this.entries.filter((_, at) => at !== index));
    showToast('链接已删除', { type: 'success' });
  }

  clearLinks(): void {
    this.setEntries([]);
  }

  applyImportedLinksFromParsed(imported: string[]): void {
    const known = new Set(this.links);
    // Links that are already listed are left out, so they keep their object and their result.
    const added = imported.filter((link) => !known.has(link)).map((text) => new BatchLink(text));
    this.setEntries([...this.entries, ...added]);
  }

  setImportMoreModalVisible(isVisible: boolean): void {
    this.isImportMoreModalVisible = isVisible;
  }

  setLinkEditModalVisible(isVisible: boolean): void {
    this.isLinkEditModalVisible = isVisible;
  }

  setEditingLinkIndex(index?: number): void {
    this.editingLinkIndex = index;
  }

  /** Opens the dialog to edit a link, or to add new ones without an index. */
  editLink(index?: number): void {
    this.setEditingLinkIndex(index);
    this.setLinkEditModalVisible(true);
  }

  setParsingModalVisible(isVisible: boolean): void {
    this.isParsingModalVisible = isVisible;
  }

  async importLinksFromFile(filePathOrUri: string, fileName?: string): Promise<void> {
    // One more shows that the file has too many.
    const maxCount = this.linkLimit + 1;
    const links = await parseBulkImportFile({ filePathOrUri, fileName, maxCount });
    if (!links.length) {
      const text = '未识别到有效链接\n请使用 UTF-8 文本或 Excel 文件，一行一条或一格一条链接';
      return showToast(text, { type: 'error' });
    }
    this.applyImportedLinksFromParsed(links);
    // Whatever is missing from the list after the import was cut off by the limit. With a limit of
    // 5, adding b, d, e, f to a, b, c loses f.
    const listed = new Set(this.links);
    if (links.some((link) => !listed.has(link))) this.tellLimit();
    else showToast(`已导入 ${links.length} 条链接`, { type: 'success' });
  }

  async pickLocalFileForBatchImport(): Promise<void> {
    try {
      const picked = await pickSingleDocument();
      if (picked) await this.importLinksFromFile(picked.uri, picked.name);
    } catch (error) {
      reportFailure(error, '读取文件失败');
    }
  }

  async onWifiBatchFileReceived(path: string, fileName: string): Promise<void> {
    const uri = path.startsWith('file://') ? path : `file://${path}`;
    await this.importLinksFromFile(uri, fileName).catch((error) =>
      reportFailure(error, '读取文件失败'),
    );
  }

  didClearButtonClicked(): void {
    confirmRemoval('确定要清除全部链接吗？', '删除', this.clearLinks);
  }

  /** If a batch is running, it also processes the new link. */
  clipboardOkButtonHandler(link: string): void {
    if (this.isFull) {
      this.tellLimit();
      return;
    }
    this.addLinks([link]);
    quietly(this.didParseButtonClicked());
  }

  /**
   * Extracts the links that have no response yet. If an earlier batch has extracted all of them,
   * starts anew.
   */
  async didParseButtonClicked(): Promise<void> {
    Keyboard.dismiss();
    UmengHelper.onEvent(UmengEventId.EventClickParseButton, {
      parse_mode: 'batch',
      link_count: this.entries.length,
    });
    if (!UserStore.shared().checkLogin()) return;
    if (!this.entries.length) return showToast('没有要提取的链接', { type: 'error' });
    // A call during a batch ends here quietly, as the running loop finds added links itself.
    // Nothing is awaited between this check and setting the flag, so two calls cannot both pass.
    if (!selectedLine() || this.isRunning) return;

    this.isRunning = true;
    // A new batch may start within the second in which the last dialog is still open; its timer
    // would otherwise close the new dialog.
    clearTimeout(this.closing);
    // Rows are compared with links by index in `isExtracted`, so rows of removed links have to go
    // before the loop starts.
    this.results.dropOthers(this.entries);
    if (this.entries.every(this.isExtracted)) this.results.clearSourceList();
    this.setParsingModalVisible(true);
    // Held back until the flag is reset and the dialog is closed, so that the message appears
    // without the progress dialog over it.
    let obstacle: unknown;
    try {
      await this.extractAll();
    } catch (error) {
      obstacle = error;
    }
    this.isRunning = false;
    tryClearClipboardAfterSourceParseSuccess(this.results.successCount > 0);
    if (obstacle) {
      this.setParsingModalVisible(false);
      await reportEnd(obstacle);
    } else {
      // Without an obstacle the dialog stays for a moment to show the finished state.
      this.closing = setTimeout(() => this.setParsingModalVisible(false), DONE_MS);
    }
  }

  /**
   * The index counts result rows, not links, as the two can differ after a link was removed.
   */
  async didRedoButtonClicked(index: number): Promise<void> {
    const line = selectedLine();
    const link = this.results.rows[index]?.link;
    if (!link || !line) return;
    if (!UserStore.shared().checkLogin()) return;
    // Taken before the request because the link can be edited meanwhile; `answered` must hold the
    // text that was really sent.
    const { text } = link;
    showLoading({ text: '提取中', type: 'primary' });
    try {
      const info = await extractAgain(text, line);
      saveRecord(text, info);
      // Only a success replaces the row. A failed retry leaves the earlier row as it was, though
      // it is still recorded.
      if (info?.status) {
        this.results.setSource(index, { link, info, answered: text });
        tryClearClipboardAfterSourceParseSuccess(true);
      } else {
        showToast('提取失败', { type: 'error' });
      }
    } catch (error) {
      reportFailure(error);
      saveRecord(text, undefined);
    } finally {
      hideLoading();
    }
  }

  /**
   * False for a link without a row, for one whose request got no response, and for one edited
   * since: answered "b" no longer matches "b?".
   */
  private isExtracted(link: BatchLink, index: number): boolean {
    return this.results.rows[index]?.answered === link.text;
  }

  /** Throws what would also stop the remaining links. They get no row. */
  private async extractAll(): Promise<void> {
    let unanswered = 0;
    // The length is read on each pass, so links added during the batch are processed too.
    for (let index = 0; index < this.entries.length; index++) {
      const line = selectedLine();
      if (!line) return;
      const link = this.entries[index]!;
      if (this.isExtracted(link, index)) continue;
      const { text } = link;
      let failure: unknown;
      const info = await extractOfBatch(text, line).catch((error) => {
        // Thrown on before a row is set, so the refused link counts as open and the next batch
        // begins with it.
        if (lastingRefusals.includes(getRejectCode(error))) throw error;
        failure = error;
        return undefined;
      });
      // A refusal is still a response, so the link is not asked again by the next batch. Other
      // errors leave `answered` unset, which makes the link eligible for another try.
      const isAnswered = !failure || failure instanceof RequestRejectError;
      const row = { link, info: info ?? createFailedSourceInfo(text) };
      this.results.setSource(index, isAnswered ? { ...row, answered: text } : row);
      saveRecord(text, info);
      // Only failures in a row count: lost, lost, answered, lost gives 1, 2, 0, 1 and the batch
      // goes on.
      unanswered = isAnswered ? 0 : unanswered + 1;
      // Comes after the row and the record are stored, so the link that ends the batch this way
      // still appears as failed.
      if (unanswered === MAX_UNANSWERED) throw failure;
    }
  }

  /**
   * Sets links and rows within one action, so the `autorun` cannot write a state where one is new
   * and the other old.
   */
  private restore(): void {
    const { entries, rows } = readBatch();
    this.entries = entries;
    this.results.replaceRows(rows);
  }

  /**
   * The limit is enforced here, so changes to the list should go through this method; links beyond
   * the limit are dropped from the end without a message.
   */
  private setEntries(entries: BatchLink[]): void {
    this.entries = entries.slice(0, this.linkLimit);
  }
}
