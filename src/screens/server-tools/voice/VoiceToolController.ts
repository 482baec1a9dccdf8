/*
 * Runs a voice task from the chosen audio to its result, and holds the state that the screen
 * draws. `show` or `pickAnotherAudio` sets the audio, then `startTask` hands the upload, creation
 * and polling steps to `wait`. The user can switch to another audio while a task runs, so the
 * outcome is compared with the values from the start before it is shown. Failures end in a toast
 * and, if they still belong to the visible audio, in a failure dialog with feedback content.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { decodeFilePath, exists, getMediaDuration } from '@/media';
import { documentPickerAudioTypes, pickSingleDocument } from '@/media/picker';
import { showToast } from '@/services/overlays';
import { errorMessage, reportFailure } from '@/services/request';
import { uploadFile } from '@/services/uploads';
import { isWebUrl } from '@/services/validators';
import {
  AudioToolRecordsController,
  buildVoiceAudioToolInAppFailFeedbackContent,
  isDoneOrFailed,
  isRefusalHandled,
  pollTask,
  type TaskOutcome,
  TaskWait,
  ToolTaskStatus,
  type VoiceTask,
  type VoiceTaskInput,
} from '@/tasks';
import {
  isVoiceToolMode,
  textsOf,
  VOICE_TOOL_MODE_CONFIG,
  type VoiceToolMode,
  type VoiceToolParams,
} from './modes';

/**
 * `startTask` returns early for a stopped run, so `describeFailure` needs no texts for it.
 */
type Outcome = Exclude<TaskOutcome<VoiceTaskInput, VoiceTask>, { end: 'stopped' }>;

/** Returns the toast for the user, and the message for the feedback form. */
function describeFailure(outcome: Outcome): [toast: string, message: string] {
  switch (outcome.end) {
    case 'not-created':
      return [
        errorMessage(outcome.error, '操作失败'),
        errorMessage(outcome.error, '上传或创建任务失败'),
      ];
    case 'no-task-id':
      return ['创建任务失败', '创建任务失败'];
    case 'failed':
      return ['状态查询失败', errorMessage(outcome.error, '查询状态失败')];
    // Reached by a final task whose status isn't `DONE`, because `startTask` deals with `DONE`
    // before it asks for texts.
    default:
      return ['处理失败', '处理失败，请稍后重试'];
  }
}

/** `reported` is the duration according to the player, or 0 if it is unknown. */
async function prepareInput(
  audio: string,
  reported: number,
  scene: string,
): Promise<VoiceTaskInput> {
  // A web address is passed on without an upload. The duration is measured only if the player
  // reported 0.
  if (isWebUrl(audio))
    return { source_url: audio, duration: reported || (await getMediaDuration(audio)) };
  const path = /^(file:\/)?\//.test(audio) ? audio.replace('file://', '') : decodeFilePath(audio);
  // Checked before measuring and uploading, so that a missing file fails with a clear message.
  if (!(await exists(path))) throw new Error('音频文件不存在');
  const duration = reported || (await getMediaDuration(path));
  const { url } = await uploadFile({ filePath: path, scene });
  return { source_url: url, duration };
}

/** Separates or denoises a voice; created with its screen. */
export class VoiceToolController {
  readonly wait = new TaskWait({ later: 'hide' });
  mode: VoiceToolMode | undefined = undefined;
  audio = '';
  /** Task in the result area: one from the records, or the latest one of this screen. */
  task: VoiceTask | undefined = undefined;
  /**
   * In the unit that the player reports; 0 means unknown and makes `prepareInput` measure it.
   */
  private duration = 0;

  constructor() {
    // `task` is tracked by reference, so a change inside the task object isn't noticed, only a new
    // object. `autoBind` lets the screen pass methods such as `startTask` as bare callbacks.
    makeAutoObservable(this, { task: observableRef }, { autoBind: true });
  }

  /** Called on opening, and when the records return here with another task. */
  show({ mode, audioPath, historyRecord }: VoiceToolParams): void {
    this.mode = isVoiceToolMode(mode) ? mode : undefined;
    // Must come before the next line, because `setAudio` clears `task`. It also closes an old
    // failure dialog, so the report below has to come after it.
    this.setAudio(audioPath || historyRecord?.ori_url || '');
    this.task = historyRecord;
    if (this.mode && this.audio) return;
    this.reportTaskFailure({ client_message: '参数错误，请从首页重新进入' });
  }

  setDuration(seconds: number): void {
    this.duration = seconds;
  }

  async pickAnotherAudio(): Promise<void> {
    const file = await pickSingleDocument({ type: documentPickerAudioTypes }).catch((error) =>
      reportFailure(error, '选择音频失败'),
    );
    // Without a file, the current audio and its result stay as they are.
    if (file) this.setAudio(file.uri);
  }

  async startTask(): Promise<void> {
    // Copies the values before the first `await`. The upload uses these copies, and the check
    // after the run compares them with the current ones.
    const { mode, audio, duration } = this;
    if (!mode || !audio) return showToast('请先选择音频');
    const { title, create, query } = VOICE_TOOL_MODE_CONFIG[mode];
    this.task = undefined;
    const outcome = await this.wait.run({
      pending: AudioToolRecordsController.shared().pending[mode],
      upload: () => prepareInput(audio, duration, mode),
      create,
      // Asks again at intervals of 4000 ms until the task is done or failed; `signal` lets the
      // wait end the polling.
      poll: (task_id, signal) =>
        pollTask({
          query: () => query({ task_id }),
          isFinal: isDoneOrFailed,
          intervalMs: 4000,
          retryOn: 'network',
          signal,
        }),
    });
    if (outcome.end === 'stopped' || ('error' in outcome && isRefusalHandled(outcome.error)))
      return;

    // The result must not be shown for another sound. It is available in the records.
    const isShown = this.audio === audio && this.mode === mode;
    if (outcome.end === 'final' && outcome.task.status === ToolTaskStatus.DONE) {
      // Code after an `await` is no longer inside the MobX action, so the change goes through a
      // method that is an action of its own.
      if (isShown) this.setResult(outcome.task);
      return showToast(`${title}完成`, { type: 'success' });
    }
    const [toast, client_message] = describeFailure(outcome);
    showToast(toast, { type: 'error' });
    // If another audio was chosen meanwhile, the toast is enough; a dialog would seem to be about
    // the new audio.
    if (!isShown) return;
    // Only some outcomes carry a task ID; a task that was never created has none.
    const task_id = 'taskId' in outcome ? outcome.taskId : undefined;
    this.reportTaskFailure({ task_id, ori_url: audio, client_message });
  }

  private reportTaskFailure(facts: {
    task_id?: string;
    ori_url?: string;
    client_message: string;
  }): void {
    const toolTitle = textsOf(this.mode).title;
    this.wait.showFailure(buildVoiceAudioToolInAppFailFeedbackContent({ toolTitle, ...facts }));
  }

  private setAudio(audio: string): void {
    // Choosing the same audio again keeps its known duration. For another one, the old value would
    // be sent with the wrong sound.
    if (audio !== this.audio) this.duration = 0;
    this.audio = audio;
    this.task = undefined;
    this.wait.closeFailure();
  }

  private setResult(task: VoiceTask): void {
    this.task = task;
  }
}
