/*
 * Starts recordings on Android and passes finished files to the queue. The native recorder knows
 * whether a recording is running, and it is asked at creation and on each return to the app,
 * because the user stops the recording with a floating button outside this screen. The apps on
 * offer come from the shared configuration, and the choice is stored by URL scheme. Both ways to
 * start, the button and the permission guide, check the permissions and then meet in
 * startAndroidScreenRecord.
 */
import { makeAutoObservable, reaction, runInAction } from 'mobx';
import { AppState } from 'react-native';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import type { FloatPlatform } from '../model/configuration';
import { TextParseController } from '../parsing/TextParseController';
import { PermissionGuideState } from './PermissionGuideState';
import { RecordingQueue } from './RecordingQueue';
import { isScreenRecordToTextRecording, startScreenRecordToText } from './screenRecorder';

declare module '@/services/storage/keys' {
  interface StoredValues {
    'float-to-text-platform-url-scheme': string;
  }
}

const SCHEME_KEY = 'float-to-text-platform-url-scheme';

const isOffered = ({ url_scheme = '', icon = '' }: FloatPlatform): boolean =>
  url_scheme.toLowerCase() !== 'fb://' && !icon.toLowerCase().includes('facebook');

/** Records the sound of another app and has it transcribed. */
export class FloatContentController {
  static readonly shared = single(() => new FloatContentController());

  activePlatformIndex = 0;
  readonly permissionGuideState = new PermissionGuideState();
  readonly queue = new RecordingQueue();
  private isRecording = false;
  private isStarting = false;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    // Asked once here, because the listener below only hears of later changes.
    quietly(this.syncRecordingState());
    AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      quietly(this.syncRecordingState());
      // The user may be coming back from the system settings, so the open guide has to show what
      // was granted there.
      if (this.permissionGuideState.permissionGuideVisible)
        quietly(this.permissionGuideState.refreshAndroidRecordPermissionState());
    });
    // Runs at once for a configuration that is already loaded, and again when the list changes,
    // because activePlatformIndex is a position in that list.
    reaction(() => this.platformList, this.restorePlatform, { fireImmediately: true });
  }

  get recordStatus(): 'idle' | 'recording' | 'uploading' {
    // A running recording takes precedence over an upload, so that the button goes on saying how
    // to stop it.
    if (this.isRecording) return 'recording';
    return this.queue.isUploading ? 'uploading' : 'idle';
  }

  get platformList(): FloatPlatform[] {
    const tabs = TextParseController.shared().config?.tab_info_list;
    const tab = tabs?.find(({ tab_type }) => tab_type === 'float_to_text');
    return tab?.extra?.platform_list?.filter(isOffered) ?? [];
  }

  setActivePlatformIndex(index: number): void {
    // An index outside the list changes nothing. This also covers index 0 of an empty list, so the
    // stored scheme isn't overwritten before the configuration arrives.
    const platform = this.platformList[index];
    if (!platform) return;
    this.activePlatformIndex = index;
    setStorage(SCHEME_KEY, platform.url_scheme ?? '');
  }

  async didStartFloatScreenButtonClicked(): Promise<void> {
    if (this.isRecording) return showToast('请点击悬浮按钮结束录音');
    if (this.queue.isUploading) return;
    if (!(await this.permissionGuideState.ensureAndroidRecordPermissions())) return;
    UmengHelper.onEvent(UmengEventId.EventButtonTextParseLuyinClicked, { platform: 'android' });
    await this.startAndroidScreenRecord();
  }

  async didConfirmPermissionGuide(): Promise<void> {
    // The permissions are checked afresh. If one is missing it is requested and nothing starts
    // yet; otherwise the guide closes and the recording starts without another tap.
    if (!(await this.permissionGuideState.refreshAndroidRecordPermissionState()))
      return this.permissionGuideState.requestMissing();
    this.permissionGuideState.didClosePermissionGuide();
    await this.startAndroidScreenRecord();
  }

  handleAndroidScreenRecordSuccess(filePath: string): void {
    // A blank path is ignored, so no empty entry gets into the queue.
    if (filePath.trim()) this.queue.add(filePath);
  }

  private restorePlatform(list: FloatPlatform[]): void {
    const stored = getStorage(SCHEME_KEY);
    const index = list.findIndex(({ url_scheme = '' }) => url_scheme === stored);
    this.setActivePlatformIndex(Math.max(0, index));
  }

  private async syncRecordingState(): Promise<void> {
    const isRecording = await isScreenRecordToTextRecording();
    // Code after an await is no longer part of the MobX action, so the change needs one of its
    // own.
    runInAction(() => (this.isRecording = isRecording));
  }

  private async startAndroidScreenRecord(): Promise<void> {
    // Set before the first await below, isStarting stops a second start while the recorder is
    // still answering the first.
    if (this.isStarting || this.isRecording) return;
    this.isStarting = true;
    try {
      // With an empty list the recorder gets undefined instead of a scheme.
      await startScreenRecordToText(this.platformList[this.activePlatformIndex]?.url_scheme);
      runInAction(() => (this.isRecording = true));
      showToast('录音已开始，请点击悬浮按钮结束并转文字');
    } catch (error) {
      const { code, message } = error as { code?: string; message?: string };
      // The recorder itself can report that the overlay permission is missing. The guide then
      // opens with refreshed states, in addition to the toast below.
      if (code === 'NO_OVERLAY_PERMISSION') {
        this.permissionGuideState.setPermissionGuideVisible(true);
        quietly(this.permissionGuideState.refreshAndroidRecordPermissionState());
      }
      showToast(message || '启动录音失败');
    } finally {
      // Runs after success and failure alike; otherwise a failed start would block all later ones.
      runInAction(() => (this.isStarting = false));
    }
  }
}
