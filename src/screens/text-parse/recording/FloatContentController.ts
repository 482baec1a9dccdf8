import { makeAutoObservable, reaction, runInAction, when } from 'mobx';
import { AppState } from 'react-native';
import { getFileName, withoutFileScheme } from '@/media';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import { UserStore } from '@/services/user';
import { VideoContentController } from '../local/VideoContentController';
import type { FloatPlatform } from '../model/configuration';
import { runExtraction } from '../parsing/runExtraction';
import { TextParseController } from '../parsing/TextParseController';
import { createSoundTask, objectKeyFor } from '../parsing/upload';
import { PermissionGuideState } from './PermissionGuideState';
import { isScreenRecordToTextRecording, startScreenRecordToText } from './screenRecorder';

declare module '@/services/storage/keys' {
  interface StoredValues {
    'float-to-text-platform-url-scheme': string;
  }
}

const SCHEME_KEY = 'float-to-text-platform-url-scheme';

const isOffered = ({ url_scheme = '', icon = '' }: FloatPlatform): boolean =>
  url_scheme.toLowerCase() !== 'fb://' && !icon.toLowerCase().includes('facebook');

/** Records what another app plays, and turns the recording into a task. */
export class FloatContentController {
  static readonly shared = single(() => new FloatContentController());

  activePlatformIndex = 0;
  readonly permissionGuideState = new PermissionGuideState();
  private isRecording = false;
  private isStarting = false;
  private isUploading = false;
  /** The phone hands a recording over once: those that cannot run yet wait here. */
  private queue: Promise<void> = Promise.resolve();

  constructor() {
    makeAutoObservable<this, 'queue'>(this, { queue: false }, { autoBind: true });
    quietly(this.syncRecordingState());
    AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      quietly(this.syncRecordingState());
      if (this.permissionGuideState.permissionGuideVisible)
        quietly(this.permissionGuideState.refreshAndroidRecordPermissionState());
    });
    reaction(() => this.platformList, this.restorePlatform, { fireImmediately: true });
  }

  get recordStatus(): 'idle' | 'recording' | 'uploading' {
    if (this.isRecording) return 'recording';
    return this.isUploading ? 'uploading' : 'idle';
  }

  get platformList(): FloatPlatform[] {
    const tabs = TextParseController.shared().config?.tab_info_list;
    const tab = tabs?.find(({ tab_type }) => tab_type === 'float_to_text');
    return tab?.extra?.platform_list?.filter(isOffered) ?? [];
  }

  setActivePlatformIndex(index: number): void {
    const platform = this.platformList[index];
    if (!platform) return;
    this.activePlatformIndex = index;
    setStorage(SCHEME_KEY, platform.url_scheme ?? '');
  }

  async didStartFloatScreenButtonClicked(): Promise<void> {
    if (this.isRecording) return showToast('请点击悬浮按钮结束录音');
    if (this.isUploading) return;
    if (!(await this.permissionGuideState.ensureAndroidRecordPermissions())) return;
    UmengHelper.onEvent(UmengEventId.EventButtonTextParseLuyinClicked, { platform: 'android' });
    await this.startAndroidScreenRecord();
  }

  async didConfirmPermissionGuide(): Promise<void> {
    if (!(await this.permissionGuideState.refreshAndroidRecordPermissionState()))
      return this.permissionGuideState.requestMissing();
    this.permissionGuideState.didClosePermissionGuide();
    await this.startAndroidScreenRecord();
  }

  handleAndroidScreenRecordSuccess(filePath: string): Promise<void> {
    if (filePath.trim()) this.queue = this.queue.then(() => this.handleRecordSuccess(filePath));
    return this.queue;
  }

  private restorePlatform(list: FloatPlatform[]): void {
    const stored = getStorage(SCHEME_KEY);
    const index = list.findIndex(({ url_scheme = '' }) => url_scheme === stored);
    this.setActivePlatformIndex(Math.max(0, index));
  }

  private async syncRecordingState(): Promise<void> {
    const isRecording = await isScreenRecordToTextRecording();
    runInAction(() => (this.isRecording = isRecording));
  }

  private async startAndroidScreenRecord(): Promise<void> {
    if (this.isStarting || this.isRecording) return;
    this.isStarting = true;
    try {
      await startScreenRecordToText(this.platformList[this.activePlatformIndex]?.url_scheme);
      runInAction(() => (this.isRecording = true));
      showToast('录音已开始，请点击悬浮按钮结束并转文字');
    } catch (error) {
      const { code, message } = error as { code?: string; message?: string };
      if (code === 'NO_OVERLAY_PERMISSION') {
        this.permissionGuideState.setPermissionGuideVisible(true);
        quietly(this.permissionGuideState.refreshAndroidRecordPermissionState());
      }
      showToast(message || '启动录音失败');
    } finally {
      runInAction(() => (this.isStarting = false));
    }
  }

  private async handleRecordSuccess(filePath: string): Promise<void> {
    const user = UserStore.shared();
    const canRun = () => user.isLogin && !TextParseController.shared().isBusy;
    user.checkLogin();
    while (!canRun()) await when(canRun);
    runInAction(() => (this.isUploading = true));
    const isCreated = await runExtraction({
      create(settings, context) {
        const objectKey = objectKeyFor('float', 'm4a');
        return createSoundTask({ filePath, objectKey, taskType: 'float' }, settings, context);
      },
    });
    runInAction(() => (this.isUploading = false));
    if (isCreated) return;
    // Nothing else leads back to the recording: the audio panel can send it again.
    const file = {
      uri: `file://${withoutFileScheme(filePath)}`,
      name: getFileName(filePath),
    };
    VideoContentController.shared().onDocumentPickForVideo(file);
    TextParseController.shared().switchToTabByToolId('text_parse_audio_to_text');
  }
}
