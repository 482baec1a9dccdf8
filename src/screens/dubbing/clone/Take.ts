import { makeAutoObservable } from 'mobx';
import { AppState } from 'react-native';
import { confirmRemoval } from '@/components';
import { exists, getMediaDuration, unlink, withoutFileScheme } from '@/media';
import { soundBus } from '@/media/sound';
import { module } from '@/platform/module';
import { emitter } from '@/services/emitter';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import {
  checkMicrophonePermission,
  openAppSettings,
  requestMicrophonePermission,
} from '@/services/permissions';
import { quietly } from '@/services/quietly';
import { reportFailure } from '@/services/request';
import { saveFailure } from '@/services/storageFull';
import { wait } from '@/services/waiting';
import { IMG_MODAL_BANNER_QUESTION } from '@/theme/pictures';
import { showNotice } from '../components/notices';

const MAX_RECORDING_MS = 300_000;
/** Waits until the permission dialog and the sound of the tap are gone. */
const START_DELAY_MS = 200;

export const showQuestion: typeof showNotice = (description, options) =>
  showNotice(description, {
    bannerImage: IMG_MODAL_BANNER_QUESTION,
    confirmButtonText: '我知道了',
    ...options,
  });

async function hasMicrophone(): Promise<boolean> {
  if ((await checkMicrophonePermission()) || (await requestMicrophonePermission())) return true;
  showQuestion('声音克隆需要录制您的声音，请在系统设置中为本应用开启麦克风权限。', {
    title: '需要麦克风权限',
    confirmButtonText: '去设置',
    onConfirm: openAppSettings,
  });
  return false;
}

/** The recording of the user's voice. */
export class Take {
  isRecording = false;
  /** Path without a scheme; empty without a recording. */
  audioUri = '';
  /** Milliseconds; 0 while unknown. */
  duration = 0;
  /** True from the tap until the recorder has returned the file. */
  private isBusy = false;
  /** Ends the current recording. `isTooLong` means that it has reached the maximum length. */
  private finish: ((isTooLong: boolean) => void) | undefined = undefined;

  constructor(private readonly recorder = module('AudioRecorder')) {
    makeAutoObservable<this, 'recorder' | 'finish'>(
      this,
      { recorder: false, finish: false },
      { autoBind: true },
    );
  }

  /** True as soon as a recording starts; its text must not change from then on. */
  get hasBegun(): boolean {
    return this.isBusy || !!this.audioUri;
  }

  /**
   * Resolves when the recording has ended. `isWanted` returns whether the page is still visible.
   */
  async record(isWanted: () => boolean): Promise<void> {
    if (this.hasBegun) return;
    this.isBusy = true;
    try {
      if (!(await hasMicrophone())) return;
      await wait(START_DELAY_MS);
      if (isWanted()) await this.runRecorder();
    } catch (error) {
      showToast(saveFailure(error, '录音失败，请重试'), { type: 'error' });
    } finally {
      this.release();
    }
  }

  /** Stops the recorder and keeps the recording. */
  stop(isTooLong = false): void {
    this.isRecording = false;
    this.finish?.(isTooLong);
  }

  /** Shows an earlier recording, or none. */
  async reopen(path = '', duration = 0): Promise<void> {
    this.setAudioUri(path, duration);
    if (path && !(await exists(path))) this.discard(path);
  }

  setDuration(duration: number): void {
    this.duration = duration;
  }

  async readDuration(): Promise<number> {
    return this.duration || Math.round((await getMediaDuration(this.audioUri)) * 1000);
  }

  /** Deletes a file, and resets the recording if it still uses that file. */
  discard(path: string): void {
    if (path) quietly(unlink(path));
    if (path === this.audioUri) this.setAudioUri('');
  }

  didDeleteAudioButtonClicked(): void {
    const path = this.audioUri;
    const remove = async () => {
      try {
        if (await exists(path)) await unlink(path);
        this.setAudioUri('');
      } catch (error) {
        reportFailure(error, '删除失败');
        throw error;
      }
    };
    confirmRemoval('删除后克隆声音需重新录制声音', '删除', remove, '确认删除录制好的声音吗？');
  }

  didTrimAudioButtonClicked(): void {
    emitter.awaitResult('audioTrimCompleted', ({ path }) =>
      this.setAudioUri(withoutFileScheme(path)),
    );
    navigate('AudioClip', { audioPath: this.audioUri, returnMode: true });
  }

  private async runRecorder(): Promise<void> {
    if (!this.recorder) throw new Error('No recorder');
    soundBus.trigger();
    this.isRecording = true;
    const ended = new Promise<boolean>((resolve) => {
      this.finish = resolve;
    });
    await this.recorder.start();
    const wasStoppedEarly = !this.isRecording;
    const cap = setTimeout(() => this.stop(true), MAX_RECORDING_MS);
    // For example during a phone call, when the microphone only records silence.
    const leaving = AppState.addEventListener('change', (state) => {
      if (state === 'background') this.stop();
    });
    const isTooLong = await ended;
    clearTimeout(cap);
    leaving.remove();
    const { path, durationMs } = await this.recorder.stop();
    if (isTooLong) showQuestion('录制时间过长，请重新录制');
    if (isTooLong || wasStoppedEarly) this.discard(path);
    else this.setAudioUri(path, Number(durationMs));
  }

  private setAudioUri(path: string, duration = 0): void {
    this.audioUri = path;
    this.duration = duration;
  }

  private release(): void {
    this.isBusy = false;
    this.isRecording = false;
    this.finish = undefined;
  }
}
