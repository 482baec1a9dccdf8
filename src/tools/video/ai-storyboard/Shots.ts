/*
 * Holds the state behind the result page of a split video: the shots that the finished task
 * delivered, which of them are deselected, and whether a save is running. `open` watches the task,
 * and once it is done `items` derives the shots from it. Selection and preview refer to a shot by
 * its place in that list, so the places must stay stable. Mixing and saving both start from the
 * links of the selected shots; saving downloads them one after another and sums up the outcome in
 * a toast.
 */
import { makeAutoObservable } from 'mobx';
import { BadStatusError, saveToAlbum, withDownloaded } from '@/media';
import { navigate } from '@/services/navigation';
import { errorMessage } from '@/services/request';
import {
  buildVideoAiStoryboardResultFailFeedbackContent,
  TaskWait,
  ToolTaskStatus,
  VIDEO_SPLIT_TYPE_TRANSITION,
  type VideoSplitShot,
  type VideoSplitTask,
  videoSplitTaskQuery,
} from '@/tasks';
import { DAMAGED } from '@/tools/common/export/exportJob';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import type { ToolRouteParams } from '@/tools/common/visit/toolScreen';
import { WatchedTask } from '../common/WatchedTask';
import { completionText, HISTORY_TYPE } from './AiStoryboard';

/** The server omits empty values, including a start time of 0. */
type Shot = Partial<VideoSplitShot>;

/**
 * The difference is divided by 1000 to give seconds, so `{ end: 2500 }` without a start gives 2.5.
 * An end that is missing or lies before the start gives 0 instead of a negative length.
 */
export const secondsOf = ({ start = 0, end = 0 }: Shot): number => Math.max(0, end - start) / 1000;

/** Shots of a task, which can be selected to be saved or mixed. */
export class Shots {
  readonly visit = new ToolVisit(VIDEO);
  readonly watched = new WatchedTask<VideoSplitTask>(this.visit, {
    query: videoSplitTaskQuery,
    historyType: HISTORY_TYPE,
    onEnd: ({ status, split_type = VIDEO_SPLIT_TYPE_TRANSITION }) => {
      if (status === ToolTaskStatus.DONE) this.visit.toast(completionText(split_type), 'info');
    },
  });
  /** Used for its failure dialog. */
  readonly wait = new TaskWait({ later: 'stop' });
  isSaving = false;
  /** Indexes of deselected shots. All are selected at first. */
  private readonly deselected = new Set<number>();

  constructor(private readonly params: ToolRouteParams<'VideoAiStoryboardResult'>) {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /**
   * Empty until the task is done and has a list of results. A null entry becomes an empty shot
   * instead of being dropped, so the places still match the server's list.
   */
  get items(): Shot[] {
    const { status, split_result } = this.watched.task ?? {};
    if (status !== ToolTaskStatus.DONE || !Array.isArray(split_result)) return [];
    return split_result.map((shot) => shot ?? {});
  }

  /**
   * With 5 shots and places 1 and 3 deselected this gives 3. It relies on `deselected` holding
   * only places that exist in `items`.
   */
  get selectedCount(): number {
    return this.items.length - this.deselected.size;
  }

  get areAllSelected(): boolean {
    return !this.deselected.size;
  }

  /**
   * Shots without a link are left out, so this can be shorter than `selectedCount`.
   */
  private get selectedUrls(): string[] {
    return this.items.flatMap(({ url }, place) => (url && this.isSelected(place) ? [url] : []));
  }

  async open(): Promise<void> {
    const { taskId } = this.params;
    await this.watched.watch(taskId);
    const { status, video_url, split_type = VIDEO_SPLIT_TYPE_TRANSITION } = this.watched.task ?? {};
    // The user may leave during the wait, so the visit is checked again before a dialog is raised.
    if (status !== ToolTaskStatus.FAILED || !this.visit.isOpen) return;
    const task = { task_id: taskId, video_url, split_type };
    this.wait.showFailure(buildVideoAiStoryboardResultFailFeedbackContent(task));
  }

  isSelected(place: number): boolean {
    return !this.deselected.has(place);
  }

  toggle(place: number): void {
    // `delete` returns false if the place was not in the set, which means that the shot was
    // selected and has to be added.
    if (!this.deselected.delete(place)) this.deselected.add(place);
  }

  toggleAll(): void {
    // If even one shot is deselected, the first press selects everything again, and the next one
    // deselects everything.
    if (this.areAllSelected) for (const place of this.items.keys()) this.deselected.add(place);
    else this.deselected.clear();
  }

  /**
   * The place must exist in `items`. A shot of unknown length is passed on with 0.001 seconds, so
   * the duration is never 0.
   */
  preview(place: number): void {
    const shot = this.items[place]!;
    navigate('MaterialLibraryPreview', {
      title: `分镜 ${place + 1}`,
      uri: shot.url ?? '',
      type: 'video',
      duration: Math.max(0.001, secondsOf(shot)),
      hideDuplicateControl: true,
    });
  }

  mix(): void {
    const prefillRemoteUrls = this.selectedUrls;
    if (prefillRemoteUrls.length) navigate('VideoMixCut', { prefillRemoteUrls });
    else this.visit.toast('请先选择要混剪的分镜', 'info');
  }

  async save(): Promise<void> {
    const { toast } = this.visit;
    const urls = this.selectedUrls;
    // A second call must end before the `try`, because its `finally` would clear the flag while
    // the first save is still running.
    if (this.isSaving) return;
    if (!urls.length) return toast('请先选择分镜片段', 'info');
    this.setSaving(true);
    try {
      const saved = await saveShots(urls);
      // With 5 links of which 2 have expired, `saved` is 3 and the toast reports 3 saved and 2
      // failed. The message about damage appears only if every shot was saved.
      const failed = urls.length - saved;
      if (!saved) toast('批量保存失败');
      else if (!failed && this.params.isDamaged) toast(DAMAGED.video);
      else toast(`已保存 ${saved} 个视频到相册${failed ? `，${failed} 个失败` : ''}`, 'info');
    } catch (error) {
      toast(errorMessage(error, '批量保存失败'));
    } finally {
      this.setSaving(false);
    }
  }

  /**
   * A separate action, because the code after an `await` in `save` no longer runs inside the
   * action that MobX made of it.
   */
  private setSaving(isSaving: boolean): void {
    this.isSaving = isSaving;
  }
}

/**
 * Returns the number of saved shots. An expired link only affects one shot; any other failure would
 * also affect the rest.
 */
async function saveShots(urls: string[]): Promise<number> {
  let saved = 0;
  for (const [place, url] of urls.entries()) {
    // The place keeps the names apart even if two downloads start in the same millisecond.
    const fileName = `shot_batch_${Date.now()}_${place}.mp4`;
    try {
      await withDownloaded(url, (path) => saveToAlbum({ path, type: 'video' }), { fileName });
      saved++;
    } catch (error) {
      // Rethrowing also gives up the count so far, so the caller shows the error instead of a
      // partial success.
      if (!(error instanceof BadStatusError)) throw error;
    }
  }
  return saved;
}
