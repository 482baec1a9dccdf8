/** What a phone's own system does for every app. */
export interface System {
  openUrl(url: string): void;
  canOpenUrl(url: string): boolean;
  openSettings(): void;
  /** Answers when the sheet is done. */
  share(content: { title?: string; message?: string; url?: string }): {
    action: 'sharedAction' | 'dismissedAction';
  };
  vibrate(milliseconds: number): void;
  toast(text: string): void;
  /** Ends the app's session. */
  exitApp(): void;
  readClipboard(): string;
  writeClipboard(text: string): void;
  checkPermission(permission: string): PermissionStatus;
  requestPermission(permission: string): PermissionStatus;
  /** One dialog for the permissions that the system treats as a group. */
  requestPermissions(permissions: string[]): Record<string, PermissionStatus>;
  localAddress(): string;
}

export type PermissionStatus = 'granted' | 'denied' | 'never_ask_again' | 'unavailable';

export interface SystemEvents {
  clipboard_changed: { text: string };
  /** The app was opened with an address. */
  url: { url: string };
  /** The phone shakes; 0 ends it. */
  vibrate: { milliseconds: number };
  /** The app was left for good. */
  exit: object;
  /** The app starts anew: another window of it has changed what is stored. */
  restart: object;
}
