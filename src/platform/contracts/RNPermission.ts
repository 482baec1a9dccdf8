export interface RNPermission {
  /** Whether the app may draw over other apps. */
  checkFloatWindowPermission(): boolean;
  /** Opens the system's settings page for this permission. */
  requestFloatWindowPermission(): boolean;
  openAppSettings(): void;
}
