/*
 * Holds the interface state of the download screen and turns its button presses into work on the
 * shared DownloadStore. The tasks stay in the store; the controller derives the visible list from
 * them with the search text and the status filter. The selection is a set of uids that is resolved
 * to tasks when an action needs them, so removed tasks drop out. Slow actions first show a loading
 * state and write their results afterwards, and answers to outdated tool requests are discarded.
 */
import { compareShallow, computed, makeAutoObservable, observableRef, runInAction } from 'mobx';
import { confirmRemoval } from '@/components';
import { getMD5, shareFile, shareFiles } from '@/media';
import { latest } from '@/services/latest';
import { navigate } from '@/services/navigation';
import { hideLoading, showLoading, showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { isFinished } from '../model/DownloadRecord';
import type { MediaKind, SaveTo } from '../model/DownloadTaskOptions';
import { DownloadStore } from '../queue/DownloadStore';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';
import { fetchSourceParseRecommendTools, type RecommendTool } from './api';
import { confirmClearAll } from './ClearAllDownloadsConfirm';
import { changeManyMD5 } from './changeManyMD5';

/** Undefined shows all tasks. */
export type StatusFilter = 'downloading' | 'completed' | 'failed' | undefined;

const typeNames: Record<MediaKind, string> = { video: '视频', image: '图片', audio: '音频' };
const placeNames: Record<SaveTo, string> = { album: '相册', document: '文件' };

const reportShareFailure = (error: unknown) => reportFailure(error, '分享失败');

/**
 * 'downloading' covers every task that `isFinished` rejects, so one in status 'merging' is listed
 * there too. Undefined lets all tasks pass, and the other filters need the exact status.
 */
function passes(task: DownloadTaskStore, filter: StatusFilter): boolean {
  return filter === 'downloading' ? !isFinished(task) : !filter || task.status === filter;
}

/** Text for a support request about a failed task. */
const buildErrorLog = (task: DownloadTaskStore): string =>
  [
    '[下载失败日志]',
    `标题: ${task.title}`,
    `类型: ${task.type}`,
    `格式: ${task.format}`,
    `错误: ${task.errorMessage || '未知错误'}`,
    `地址: ${task.uri}`,
  ].join('\n');

/** State and actions of the download screen. */
export class DownloadController {
  static readonly shared = single(() => new DownloadController());

  /** Selection mode. */
  isEditing = false;
  /** The uids of the selected tasks. */
  readonly selected = new Set<string>();
  searchText = '';
  statusFilter: StatusFilter = undefined;

  isThreadModalVisible = false;
  isMD5SuccessModalVisible = false;
  isMD5FailedModalVisible = false;
  /**
   * `showMD5Result` sets both values before it opens a dialog.
   */
  oldMD5 = '';
  newMD5 = '';
  /** These two describe the task whose MD5 was changed last. */
  md5SourceType: MediaKind = 'video';
  md5SourceSaveTo: SaveTo = 'album';
  isMoreToolModalVisible = false;
  recommendTools: RecommendTool[] = [];
  recommendToolsStatus: 'loading' | 'loaded' | 'failed' = 'loading';
  /**
   * Remembered so that `loadRecommendTools` can run again for the same kind of media without being
   * given a task.
   */
  private toolType: MediaKind = 'video';
  private readonly toolRequests = latest();
  isFailReasonModalVisible = false;
  failReasonItem?: DownloadTaskStore = undefined;
  /** Runs after the dialog with the error has closed. */
  pendingFailModalHideAction?: () => void = undefined;

  constructor() {
    // The type argument names the private member, which TypeScript would otherwise reject as a key
    // of the overrides. `autoBind` lets views destructure methods or pass them directly as
    // handlers without losing `this`.
    makeAutoObservable<this, 'toolRequests'>(
      this,
      {
        toolRequests: false,
        // Compares the tasks themselves, so that their progress does not render the list.
        filteredTaskList: computed({ equals: compareShallow }),
        recommendTools: observableRef,
        failReasonItem: observableRef,
        pendingFailModalHideAction: false,
      },
      { autoBind: true },
    );
  }

  /**
   * The search is case-sensitive, and an empty text matches every title. For the titles 'Dog' and
   * 'dog', 'og' finds both and 'dog' only the second.
   */
  get filteredTaskList(): DownloadTaskStore[] {
    const { searchText, statusFilter } = this;
    return DownloadStore.shared().taskList.filter(
      (task) => task.title.includes(searchText) && passes(task, statusFilter),
    );
  }

  get filteredTaskCount(): number {
    return this.filteredTaskList.length;
  }

  /**
   * An empty selection does not count as everything, so an empty list yields false although 0
   * equals 0.
   */
  get isSelectedAll(): boolean {
    return this.selected.size > 0 && this.selected.size === this.filteredTaskCount;
  }

  get md5SourceTypeName(): string {
    return typeNames[this.md5SourceType];
  }

  get md5SourceSaveToName(): string {
    return placeNames[this.md5SourceSaveTo];
  }

  /** Called when the screen is closed. */
  unload(): void {
    // The controller outlives the screen, so its state has to be reset here. Leaving selection
    // mode empties the selection as well.
    this.setEditing(false);
    this.searchText = '';
    this.statusFilter = undefined;
  }

  setEditing(isEditing: boolean): void {
    this.isEditing = isEditing;
    if (!isEditing) this.selected.clear();
  }

  setSearchText(text: string): void {
    this.searchText = text;
  }

  setStatusFilter(filter: StatusFilter): void {
    this.statusFilter = filter;
  }

  setThreadModalVisible(isVisible: boolean): void {
    this.isThreadModalVisible = isVisible;
  }

  setMD5SuccessModalVisible(isVisible: boolean): void {
    this.isMD5SuccessModalVisible = isVisible;
  }

  setMD5FailedModalVisible(isVisible: boolean): void {
    this.isMD5FailedModalVisible = isVisible;
  }

  setMoreToolModalVisible(isVisible: boolean): void {
    this.isMoreToolModalVisible = isVisible;
  }

  setFailReasonModalVisible(isVisible: boolean): void {
    this.isFailReasonModalVisible = isVisible;
  }

  selectedChange(uid: string): void {
    // `delete` returns true if the uid was present, so a single call toggles it.
    if (!this.selected.delete(uid)) this.selected.add(uid);
  }

  didSelectAllButtonClicked(): void {
    // Has to be read before `clear`, after which it would be false. With 1 of 2 visible tasks
    // selected, the click selects both; with 2 of 2, it leaves none.
    const wereAll = this.isSelectedAll;
    this.selected.clear();
    if (!wereAll) for (const { uid } of this.filteredTaskList) this.selected.add(uid);
  }

  didItemRemoveButtonClicked(uid: string): void {
    confirmRemoval('确定要删除该下载记录吗？', '删除', () => {
      this.remove([uid]);
      showToast('下载记录已删除', { type: 'success' });
    });
  }

  didItemShareButtonClicked({ title, filePath }: DownloadTaskStore): void {
    // A task without a file is skipped silently.
    if (filePath) shareFile({ title, filePath }).catch(reportShareFailure);
  }

  async didItemModifyMD5ButtonClicked(task: DownloadTaskStore): Promise<void> {
    const { filePath } = task;
    this.md5SourceType = task.type;
    // Sounds are always saved to the public folder.
    this.md5SourceSaveTo = task.saveType === 'audio' ? 'document' : task.saveTo;
    // Ends without a dialog, because there is no file to change yet.
    if (!filePath) return;
    // Kept in local variables because code after an `await` runs outside the MobX action.
    // `showMD5Result` is an action of its own and stores them.
    let [before, after] = ['', ''];
    // Without a timeout the indicator stays until `hideLoading`, which is reached after success
    // and failure alike because the `catch` swallows the error.
    showLoading({ text: 'MD5修改中...', hasNoTimeout: true });
    try {
      // Has to be read before `modifyMD5`, as there would be nothing to compare with afterwards.
      before = await getMD5(filePath);
      after = (await task.modifyMD5()).md5;
    } catch {
      // Equal values stand for a failure in `showMD5Result`. If reading the first MD5 fails, both
      // remain empty and are equal too.
      after = before;
    }
    hideLoading();
    // Waits for the loading indicator to close before it opens a dialog.
    setTimeout(() => this.showMD5Result(before, after));
  }

  async didItemMoreButtonClicked({ type }: DownloadTaskStore): Promise<void> {
    this.toolType = type;
    // Opens the dialog before the request, so the user sees the loading state instead of waiting
    // for an answer.
    this.isMoreToolModalVisible = true;
    await this.loadRecommendTools();
  }

  async loadRecommendTools(): Promise<void> {
    // Begins a new request, after which the check of an earlier one returns false.
    const isLatest = this.toolRequests.begin();
    this.recommendTools = [];
    this.recommendToolsStatus = 'loading';
    // A failed request becomes undefined and an answer without tools an empty list, so that the
    // status can tell 'failed' from 'loaded'.
    const tools = await fetchSourceParseRecommendTools({ tool_type: this.toolType }).then(
      (answer) => answer?.recommend_tools ?? [],
      () => undefined,
    );
    // If the user opens the tools of task A and then of task B, a late answer for A ends here and
    // leaves the list and the status of B alone.
    if (!isLatest()) return;
    // Code after an `await` is no longer part of the action, and both fields should change in one
    // step.
    runInAction(() => {
      this.recommendTools = tools ?? [];
      this.recommendToolsStatus = tools ? 'loaded' : 'failed';
    });
  }

  didItemCancelPendingButtonClicked(uid: string): void {
    DownloadStore.shared().cancelPendingTask(uid);
  }

  didItemFailReasonButtonClicked(task: DownloadTaskStore): void {
    this.failReasonItem = task;
    this.isFailReasonModalVisible = true;
  }

  didItemFeedbackButtonClicked(task: DownloadTaskStore): void {
    const initialContent = buildErrorLog(task);
    const open = () => navigate('Feedback', { initialContent });
    // With no dialog open it navigates at once. Otherwise the navigation is stored first and the
    // dialog is told to close, so the action is in place by the time closing ends.
    if (!this.isFailReasonModalVisible) return void open();
    this.pendingFailModalHideAction = open;
    this.isFailReasonModalVisible = false;
  }

  didRemoveButtonClicked(): void {
    if (!this.selected.size) return void showToast('请选择删除项');
    // The selection is copied when the user confirms, not when the dialog opens.
    confirmRemoval('确定要删除选中项吗？', '删除', () => this.remove([...this.selected]));
  }

  /** Ignores the filter and the selection. */
  didRemoveAllButtonClicked(): void {
    confirmClearAll((includesUnfinished) => {
      const { taskList } = DownloadStore.shared();
      // Reads the list after the confirmation, so tasks that finished while the dialog was open
      // are included.
      const cleared = includesUnfinished ? taskList : taskList.filter(isFinished);
      this.remove(cleared.map(({ uid }) => uid));
    });
  }

  didClearCompletedButtonClicked(): void {
    // Failed tasks are kept, unlike in `didRemoveAllButtonClicked`.
    confirmRemoval('确定要清空全部已完成的下载记录吗？清空后不可恢复', '清空', () =>
      this.remove(DownloadStore.shared().completedTaskList.map(({ uid }) => uid)),
    );
  }

  didShareButtonClicked(): void {
    if (!this.selected.size) return void showToast('请选择分享项');
    // Tasks that have no file yet contribute an empty array and so drop out of the flattened list.
    const filePaths = this.selectedTasks.flatMap(({ filePath }) => filePath ?? []);
    shareFiles({ title: '分享下载文件', filePaths }).catch(reportShareFailure);
  }

  didModifyMD5ButtonClicked(): void {
    if (!this.selected.size) return void showToast('请选择修改MD5的项');
    // Selected tasks in another status are left out. The list may become empty, which
    // `changeManyMD5` answers with an error toast.
    quietly(changeManyMD5(this.selectedTasks.filter(({ status }) => status === 'completed')));
  }

  didFeedbackButtonClicked(): void {
    navigate('Feedback');
  }

  /** In the order of their selection, without removed tasks. */
  private get selectedTasks(): DownloadTaskStore[] {
    // The map finds each uid directly instead of searching the whole list for every selected task.
    // A uid without a task yields an empty array, which `flatMap` drops.
    const tasks = new Map(DownloadStore.shared().taskList.map((task) => [task.uid, task]));
    return [...this.selected].flatMap((uid) => tasks.get(uid) ?? []);
  }

  private remove(uids: string[]): void {
    // Does not wait for the store, so the tasks are deselected immediately. Deleting a uid that
    // was not selected has no effect.
    quietly(DownloadStore.shared().removeTasks(uids));
    for (const uid of uids) this.selected.delete(uid);
  }

  private showMD5Result(oldMD5: string, newMD5: string): void {
    this.oldMD5 = oldMD5;
    this.newMD5 = newMD5;
    // The same value before and after means that the file was not changed, whether through an
    // error or without one.
    if (oldMD5 === newMD5) this.isMD5FailedModalVisible = true;
    else this.isMD5SuccessModalVisible = true;
  }
}
