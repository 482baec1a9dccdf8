import { makeAutoObservable, reaction, runInAction } from 'mobx';
import { exists, getFileName } from '@/media';
import { getRejectCode } from '@/services/request';
import { UserStore } from '@/services/user';
import {
  fetchTextParseTaskQuerySilent,
  isRefusalHandled,
  pollTask,
  TextParseStatus,
} from '@/tasks';
import { VideoContentController } from '../local/VideoContentController';
import { type Recording, Recordings } from '../parsing/Recordings';
import { runExtraction } from '../parsing/runExtraction';
import { TextParseController } from '../parsing/TextParseController';
import { objectKeyFor, soundExtraction, uploadSound } from '../parsing/upload';

const FOLLOW_INTERVAL_MS = 10_000;

const offerInAudioPanel = ({ path }: Recording): void =>
  VideoContentController.shared().onDocumentPickForVideo({
    uri: `file://${path}`,
    name: getFileName(path),
  });

const isRefusal = (error: unknown): boolean =>
  getRejectCode(error) !== undefined && !isRefusalHandled(error);

/**
 * Sends the stored recordings one at a time, while the user is logged in and the tab is visible.
 */
export class RecordingQueue {
  isUploading = false;
  private isTabShown = false;
  /** Paths of recordings that are being sent, or whose task is being polled. */
  private readonly active = new Set<string>();

  constructor() {
    makeAutoObservable<this, 'active'>(this, { active: false }, { autoBind: true });
    reaction(() => this.next, this.goOn, { fireImmediately: true });
  }

  setTabShown(isShown: boolean): void {
    this.isTabShown = isShown;
  }

  /** Stores a recording at once, because the phone delivers it only once. */
  add(path: string): void {
    Recordings.shared().add(path);
    UserStore.shared().checkLogin();
  }

  private get next() {
    const { list } = Recordings.shared();
    const isReady = this.isTabShown && UserStore.shared().isLogin;
    const isFree = isReady && !this.isUploading && !TextParseController.shared().isBusy;
    return {
      toSend: isFree ? list.find(({ taskId, hasFailed }) => !taskId && !hasFailed) : undefined,
      toFollow: isReady ? list.filter(({ taskId, hasFailed }) => taskId && !hasFailed) : [],
      toOffer: VideoContentController.shared().uri
        ? undefined
        : list.find(({ hasFailed }) => hasFailed),
    };
  }

  private goOn({ toSend, toFollow, toOffer }: RecordingQueue['next']): void {
    for (const recording of toFollow) void this.follow(recording);
    if (toSend) void this.send(toSend);
    if (toOffer) offerInAudioPanel(toOffer);
  }

  private async send({ path }: Recording): Promise<void> {
    const recordings = Recordings.shared();
    this.isUploading = true;
    this.active.add(path);
    const end = (await exists(path)) ? await this.extract(path) : 'done';
    this.active.delete(path);
    runInAction(() => {
      if (end === 'done') recordings.remove(path);
      else if (end !== 'left') this.fail(path);
      this.isUploading = false;
    });
  }

  private extract(filePath: string) {
    const extraction = soundExtraction('float', () =>
      uploadSound(filePath, objectKeyFor('float', 'm4a')),
    );
    return runExtraction({
      ...extraction,
      async create(source, settings) {
        const task = await extraction.create(source, settings);
        Recordings.shared().update(filePath, { taskId: task?.task_id });
        return task;
      },
    });
  }

  /** Polls the task after the user has left the dialog or restarted the app. */
  private async follow({ path, taskId = '' }: Recording): Promise<void> {
    if (this.active.has(path)) return;
    this.active.add(path);
    const outcome = await pollTask({
      query: () => fetchTextParseTaskQuerySilent(taskId),
      isFinal: (task) => task.task_status !== TextParseStatus.RUNNING,
      intervalMs: FOLLOW_INTERVAL_MS,
      retryOn: 'network',
    });
    this.active.delete(path);
    if (outcome.end === 'final') {
      if (outcome.task.task_status === TextParseStatus.DONE) Recordings.shared().remove(path);
      else this.fail(path);
    }
    // Keep the recording even if the user has deleted the task.
    if (outcome.end === 'failed' && isRefusal(outcome.error)) this.fail(path);
  }

  /**
   * The recording is then offered in the audio panel, because it isn't accessible anywhere else. A
   * file that the user has chosen there stays; the recording follows when that is gone.
   */
  private fail(path: string): void {
    const recordings = Recordings.shared();
    // The user may have logged out meanwhile.
    if (!recordings.has(path)) return;
    const isPanelFree = !VideoContentController.shared().uri;
    recordings.update(path, { hasFailed: true, taskId: undefined });
    if (isPanelFree) TextParseController.shared().switchToTabByToolId('text_parse_audio_to_text');
  }
}
