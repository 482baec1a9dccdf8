/*
 * Offers one result from two sources: a local path in the route parameters, or a server task that
 * is followed by its id. With a path, open() watches nothing and isLoading is false. Otherwise
 * WatchedTask supplies the status and the URL. Playing and saving both use address, which hides
 * the difference.
 */
import { makeAutoObservable } from 'mobx';
import { BadStatusError, saveToAlbum, withDownloaded } from '@/media';
import { errorMessage } from '@/services/request';
import { isWebUrl } from '@/services/validators';
import { ToolTaskStatus, type VideoMergeTask, videoMergeTaskQuery } from '@/tasks';
import { isFromDamaged } from '@/tools/common/export/damagedResults';
import { DAMAGED } from '@/tools/common/export/exportJob';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import type { ToolRouteParams } from '@/tools/common/visit/toolScreen';
import { WatchedTask } from '../common/WatchedTask';

/** Result of a mix-cut, from this phone or the server. */
export class MixCutResult {
  readonly visit = new ToolVisit(VIDEO);
  isSaving = false;
  /**
   * Has to stay below visit, because field initializers run in order and this one reads it.
   */
  private readonly watched = new WatchedTask<VideoMergeTask>(this.visit, {
    query: videoMergeTaskQuery,
    historyType: 'video-mix-cut',
    onEnd: ({ status }) =>
      status === ToolTaskStatus.DONE
        ? this.visit.toast('视频混剪已完成', 'info')
        : this.visit.toast('视频混剪失败'),
  });

  constructor(private readonly params: ToolRouteParams<'VideoMixCutResult'>) {
    // The screen passes open and handleSaveResult as bare callbacks, which works because of
    // autoBind.
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get isLoading(): boolean {
    return !this.params.resultPath && this.watched.isLoading;
  }

  get hasFailedToLoad(): boolean {
    return this.watched.hasFailedToLoad;
  }

  get status(): number | undefined {
    return this.watched.status;
  }

  /** Path or URL of the result; '' if there is nothing to play yet. */
  get address(): string {
    // An empty string falls through to the next source too, which ?? wouldn't allow.
    return this.params.resultPath || this.watched.task?.result_url || '';
  }

  async open(): Promise<void> {
    if (!this.params.resultPath) await this.watched.watch(this.params.taskId);
  }

  async handleSaveResult(): Promise<void> {
    // Read once, so that the save and the damage check concern the same file even if the task
    // changes meanwhile.
    const { address, visit } = this;
    if (this.isSaving) return;
    if (!address) return visit.toast('视频地址无效');
    const save = (path: string) => saveToAlbum({ path, type: 'video' });
    const fileName = `video_mix_cut_${Date.now()}.mp4`;
    this.setSaving(true);
    try {
      await (isWebUrl(address) ? withDownloaded(address, save, { fileName }) : save(address));
      if (isFromDamaged(address)) visit.toast(DAMAGED.video);
      else visit.toast('已保存到相册', 'success');
    } catch (error) {
      // A bad HTTP status gets a download message; other errors are turned into text by
      // errorMessage, with a general fallback.
      visit.toast(error instanceof BadStatusError ? '下载失败' : errorMessage(error, '保存失败'));
    } finally {
      this.setSaving(false);
    }
  }

  /**
   * A method of its own, because code after an await no longer runs inside the MobX action that
   * began it.
   */
  private setSaving(isSaving: boolean): void {
    this.isSaving = isSaving;
  }
}
