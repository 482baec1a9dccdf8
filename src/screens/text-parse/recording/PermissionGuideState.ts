import { makeAutoObservable, runInAction } from 'mobx';
import {
  checkFloatWindowPermission,
  getMicrophonePermissionStatus,
  openAppSettings,
  type PermissionStatus,
  requestFloatWindowPermission,
  requestMicrophonePermission,
} from '@/services/permissions';

/**
 * Holds the two permissions for recording over other apps, and the state of the dialog that
 * requests them.
 */
export class PermissionGuideState {
  permissionGuideVisible = false;
  overlayGranted = false;
  microphoneStatus: PermissionStatus = 'denied';

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get microphoneGranted(): boolean {
    return this.microphoneStatus === 'granted';
  }

  get missingCount(): number {
    return Number(!this.overlayGranted) + Number(!this.microphoneGranted);
  }

  setPermissionGuideVisible(isVisible: boolean): void {
    this.permissionGuideVisible = isVisible;
  }

  didClosePermissionGuide(): void {
    this.permissionGuideVisible = false;
  }

  /** Returns whether both permissions are granted. */
  async refreshAndroidRecordPermissionState(): Promise<boolean> {
    const [overlayGranted, microphoneStatus] = await Promise.all([
      checkFloatWindowPermission(),
      getMicrophonePermissionStatus(),
    ]);
    runInAction(() => Object.assign(this, { overlayGranted, microphoneStatus }));
    return this.missingCount === 0;
  }

  /** Opens the dialog if a permission is missing. */
  async ensureAndroidRecordPermissions(): Promise<boolean> {
    const isReady = await this.refreshAndroidRecordPermissionState();
    if (!isReady) this.setPermissionGuideVisible(true);
    return isReady;
  }

  async didRequestMicrophonePermission(): Promise<void> {
    if (this.microphoneGranted) return;
    if (this.microphoneStatus === 'blocked') return openAppSettings();
    await requestMicrophonePermission();
    await this.refreshAndroidRecordPermissionState();
  }

  async didRequestOverlayPermission(): Promise<void> {
    if (this.overlayGranted) return;
    await requestFloatWindowPermission();
    await this.refreshAndroidRecordPermissionState();
  }

  /** If the user denies the microphone, don't ask for the second permission. */
  async requestMissing(): Promise<void> {
    await this.didRequestMicrophonePermission();
    if (this.microphoneGranted) await this.didRequestOverlayPermission();
  }
}
