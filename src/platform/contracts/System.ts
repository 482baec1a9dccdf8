/** Functions that the phone's system offers to every app. */
export interface System {
  openUrl(url: string): void;
  canOpenUrl(url: string): boolean;
  openSettings(): void;
  /** Resolves when the share sheet has closed. */
  share(content: { title?: string; message?: string; url?: string }): {
    action: 'sharedAction' | 'dismissedAction';
  };
  vibrate(milliseconds: number): void;
  toast(text: string): void;
  /** Closes the app. */
  exitApp(): void;
  readClipboard(): string;
  writeClipboard(text: string): void;
  checkPermission(permission: string): PermissionStatus;
  requestPermission(permission: string): PermissionStatus;
  /** Requests permissions together; the system shows one dialog per group. */
  requestPermissions(permissions: string[]): Record<string, PermissionStatus>;
  localAddress(): string;
}

export type PermissionStatus = 'granted' | 'denied' | 'never_ask_again' | 'unavailable';

export interface SystemEvents {
  clipboard_changed: { text: string };
  /** The app was opened by a URL. */
  url: { url: string };
  /** Starts a vibration; 0 stops it. */
  vibrate: { milliseconds: number };
  /** The app was closed, or replaced by a newer window. */
  exit: object;
  /** The app must reload: another window of it has changed the stored data. */
  restart: object;
}
