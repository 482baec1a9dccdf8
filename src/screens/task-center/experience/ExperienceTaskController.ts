/*
 * Holds the state that the pages of an experience task share: the loaded task, both screenshots,
 * the preview and whether a submission was sent. The task page calls `setup` with a task type and
 * then `focus`, which loads the task. Starting the task shows an ad or opens the banner page; once
 * both uploads are done, the check page can submit them. After a successful submission the user is
 * taken to the task records.
 */
import { makeAutoObservable } from 'mobx';
import { onLifecycle } from '@/services/lifecycle';
import { goBack, navigate, navigationRef } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { RemoteValue } from '@/services/RemoteValue';
import { single } from '@/services/single';
import { AdController } from '../ads/AdController';
import { AdWait } from '../ads/AdWait';
import { activeExperienceTask, fetchExperienceTaskInfo } from '../model/api';
import { claim } from '../model/claim';
import { type ExperienceTask, ReviewStatus } from '../model/types';
import { Screenshot } from './Screenshot';

const LEAVE_AFTER_MS = 800;

/** The user may already have closed either page. */
function leaveForRecords(): void {
  // The check page is opened from the task page and lies on top of it, so it has to go first. In
  // the opposite order, the task page would not be current yet and would stay open.
  for (const page of ['ExperienceTaskCheck', 'ExperienceTask']) {
    if (navigationRef.getCurrentRoute()?.name === page) goBack();
  }
  navigate('TaskRecord');
}

export class ExperienceTaskController {
  static readonly shared = single(() => new ExperienceTaskController());

  readonly adScreenshot = new Screenshot();
  readonly trialScreenshot = new Screenshot();
  previewImageUri: string | null = null;
  taskType = '';
  /** Set when the user submits, and only reset by a failure. */
  private isSubmitted = false;
  /**
   * `taskType` is read when the request starts, so it has to be set before loading.
   */
  private readonly state = new RemoteValue({
    fetch: async () => (await fetchExperienceTaskInfo(this.taskType))?.task_info,
  });
  private readonly adWait = new AdWait();

  constructor() {
    // `autoBind` lets methods be destructured by components or passed on bare, as `getTaskInfo` is
    // to `claim`.
    makeAutoObservable(this, {}, { autoBind: true });
    onLifecycle('accountChanged', this.state.reset);
  }

  get task(): ExperienceTask | undefined {
    return this.state.value;
  }

  get hasFailed(): boolean {
    return this.state.isMissing;
  }

  /**
   * A task that is not loaded yet counts as not submitted, so the steps are already visible while
   * it loads.
   */
  get showsSteps(): boolean {
    const status = this.task?.status ?? ReviewStatus.NotSubmitted;
    return status === ReviewStatus.NotSubmitted || status === ReviewStatus.Rejected;
  }

  get imageURLList(): string[] {
    return this.screenshots.map(({ url }) => url).filter(Boolean);
  }

  /**
   * A screenshot keeps its old `url` while a replacement uploads. Without the `isUploading` check,
   * the user could submit the picture he is just replacing.
   */
  get canSubmit(): boolean {
    const hasBoth = this.screenshots.every(({ url, isUploading }) => url && !isUploading);
    return hasBoth && !!this.task && this.showsSteps && !this.isSubmitted;
  }

  private get screenshots(): Screenshot[] {
    return [this.adScreenshot, this.trialScreenshot];
  }

  /**
   * Screenshots are cleared even for the same type, but the loaded task is dropped only when the
   * type changes. Reopening the same task therefore shows its last known state until the reload
   * ends.
   */
  setup(taskType: string): void {
    this.unload();
    if (taskType !== this.taskType) this.state.reset();
    this.taskType = taskType;
    AdController.shared().preloadBoth();
  }

  unload(): void {
    this.closeImagePreview();
    for (const screenshot of this.screenshots) screenshot.clear();
    this.setSubmitted(false);
  }

  focus(): void {
    quietly(this.getTaskInfo());
  }

  async getTaskInfo(): Promise<void> {
    if (this.taskType) await this.state.refetch();
  }

  openImagePreview(uri: string): void {
    this.previewImageUri = uri;
  }

  closeImagePreview(): void {
    this.previewImageUri = null;
  }

  /**
   * The banner page returns before the wait begins, because no ad callback would end that wait.
   * For the other ads, the wait makes further taps do nothing.
   */
  async didStartButtonClicked(): Promise<void> {
    const scene = this.task?.extra_data?.scene_experience;
    if (!scene || this.adWait.isWaiting) return;
    if (scene === 'scene_experience_banner') return navigate('ExperienceTaskBannerAd');
    this.adWait.begin();
    if ((await AdController.shared().chooseReadyKind()) === 'video') this.showVideoAd();
    else this.showChapingAd();
  }

  didCheckClicked(): void {
    if (this.canSubmit) navigate('ExperienceTaskCheck');
  }

  async didConfirmSubmitClicked(): Promise<void> {
    if (!this.canSubmit) return;
    // Set before the request, so a second tap stops at `canSubmit`. It stays set after a success,
    // which also covers the delay before the pages close.
    this.setSubmitted(true);
    try {
      const submit = () => activeExperienceTask(this.taskType, this.imageURLList);
      await claim(submit, this.getTaskInfo, '提交中...');
    } catch (error) {
      this.setSubmitted(false);
      throw error;
    }
    showToast('提交成功', { type: 'info' });
    setTimeout(leaveForRecords, LEAVE_AFTER_MS);
  }

  /**
   * A video that fails falls back to the other kind without ending the wait. If that one fails
   * too, the wait ends with an error, so the two never alternate endlessly.
   */
  private showVideoAd(): void {
    AdController.shared().showVideoAd({
      onSuccess: this.adWait.end,
      onError: this.showChapingAd,
      onSkipped: this.handleAdSkipped,
    });
  }

  private showChapingAd(): void {
    AdController.shared().showChapingAd({
      onSuccess: this.adWait.end,
      onError: () => {
        this.adWait.end();
        showToast('广告加载失败，请稍后重试', { type: 'error' });
      },
      onSkipped: this.handleAdSkipped,
    });
  }

  private handleAdSkipped(): void {
    this.adWait.end();
    showToast('广告不能跳过哦', { type: 'info' });
  }

  /**
   * An action of its own, because code after an `await` no longer runs inside the action that
   * started it.
   */
  private setSubmitted(isSubmitted: boolean): void {
    this.isSubmitted = isSubmitted;
  }
}
