import { makeAutoObservable } from 'mobx';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { getEffectiveDubbingAdvancedSettings } from '@/services/features';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { getRejectCode, getRejectMsg, isDialogShown, ResponseCode } from '@/services/request';
import { UserStore } from '@/services/user';
import { afterInteractions } from '@/services/waiting';
import { showNotice } from '../components/notices';
import type { DubbingTaskRequest } from '../model/api';
import { type DubbingTask, TaskStatus } from '../model/types';
import { DEFAULT_EMOTION } from '../model/voices';
import { DubbingRecordsController } from '../records/DubbingRecordsController';
import { TaskRun } from './TaskRun';
import type { VoiceChoice } from './VoiceChoice';

export type TrialOverrides = Partial<DubbingTaskRequest>;

interface Workspace {
  readonly text: string;
  readonly voice: VoiceChoice;
}

/** Runs synthesis tasks: the full one, and trials that are only played. */
export class Synthesis {
  readonly full = new TaskRun(3000);
  readonly trial = new TaskRun(1000);
  isFailModalVisible = false;
  /** If empty, the dialog shows its own text. */
  failReason = '';

  constructor(private readonly workspace: Workspace) {
    makeAutoObservable<this, 'workspace'>(this, { workspace: false }, { autoBind: true });
  }

  async didGenerateButtonClicked(): Promise<void> {
    const request = this.full.isWaiting ? undefined : this.prepare();
    if (!request) return;
    UmengHelper.onEvent(UmengEventId.EventPeiyinClickButton);
    const { settings, selectedBackgroundMusic: music } = this.workspace.voice;
    const records = DubbingRecordsController.shared();
    let taskId = '';
    try {
      const task = await this.full.run(
        {
          ...settings,
          ...request,
          background_music_id: music?.source_id,
          background_music_name: music?.title,
        },
        (created) => {
          taskId = created;
          records.addProcessingCount(created);
        },
      );
      if (!task) return;
      records.reduceProcessingCount(taskId);
      if (!this.succeeded(task)) return;
      await afterInteractions();
      navigate('DubbingPreview', { task });
    } catch (error) {
      if (getRejectCode(error) === undefined) {
        // The task has been paid for and goes on, so it stays counted until its record is finished.
        if (taskId) return this.showFailure('网络异常，请稍后在「配音记录」中查看结果');
        // Perhaps only the response was lost. A second task would have to be paid for, too.
        return this.showFailure('网络异常，请先在「配音记录」中确认是否已生成，再重试');
      }
      records.reduceProcessingCount(taskId);
      this.showRejection(error);
    }
  }

  /** Returns the URL of the sound, or undefined after showing the error. */
  async generateTrialAudio(overrides: TrialOverrides = {}): Promise<string | undefined> {
    const request = this.trial.isWaiting ? undefined : this.prepare(overrides.voice_id);
    if (!request) return;
    UmengHelper.onEvent(UmengEventId.EventPeiyinClickTrialButton);
    // Raw samples (PCM) have no container, so no player can play them.
    const audio_type = request.audio_type === 'pcm' ? 'wav' : request.audio_type;
    try {
      const task = await this.trial.run({ ...request, is_trial: 1, audio_type, ...overrides });
      return task && this.succeeded(task) ? task.result_url : undefined;
    } catch (error) {
      this.showRejection(error);
    }
  }

  /** Keeps the reason, or the text would change while the dialog closes. */
  closeFailModal(): void {
    this.isFailModalVisible = false;
  }

  private showFailure(reason = ''): void {
    this.isFailModalVisible = true;
    this.failReason = reason;
  }

  /**
   * Returns the request for either kind of task. Tells the user if something is missing, and
   * returns undefined.
   */
  private prepare(otherVoiceId?: string): DubbingTaskRequest | undefined {
    const { text, voice } = this.workspace;
    const { selectedAnchor, selectedEmotion, settings } = voice;
    const voice_id = otherVoiceId ?? selectedAnchor?.voice_id;
    if (!UserStore.shared().checkLogin()) return;
    if (!text.trim()) return void showNotice('请输入要配音的内容哦', { hideCancelButton: true });
    if (voice_id === undefined) return void showToast('请先选择主播');
    return {
      peiyin_type: 'peiyin',
      text,
      is_trial: 0,
      voice_id,
      emotion_id: selectedEmotion?.emotion_id ?? DEFAULT_EMOTION,
      speed_rate: settings.speed_rate,
      volume_rate: settings.volume_rate,
      pitch_rate: settings.pitch_rate,
      ...getEffectiveDubbingAdvancedSettings(settings, selectedAnchor),
    };
  }

  private succeeded({ task_status, fail_reason }: DubbingTask): boolean {
    if (task_status === TaskStatus.failed) this.showFailure(fail_reason);
    return task_status === TaskStatus.done;
  }

  private showRejection(error: unknown): void {
    const code = getRejectCode(error);
    if (isDialogShown(error) || code === ResponseCode.LOGIN_INVALID) return;
    // Without a response, the dialog's own text would blame the script.
    this.showFailure(code === undefined ? '网络异常，请检查网络后重试' : getRejectMsg(error));
  }
}
