export interface RNPermission {
  /** Whether the app may draw over other apps. */
  checkFloatWindowPermission(): boolean;
  /** Brings the user to the system's page for it. */
  requestFloatWindowPermission(): boolean;
  openAppSettings(): void;
}
