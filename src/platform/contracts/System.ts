/** Functions of the phone's system that React Native lacks, or does not offer in this form. */
export interface System {
  readClipboard(): string;
  writeClipboard(text: string): void;
  checkPermission(permission: string): PermissionStatus;
  /** Requests permissions together; the system shows one dialog per group. */
  requestPermissions(permissions: string[]): Record<string, PermissionStatus>;
  localAddress(): string;
}

/**
 * "never_ask_again": the system no longer shows its dialog. "limited": access to those photos and
 * videos only that the user has selected.
 */
export type PermissionStatus = 'granted' | 'denied' | 'never_ask_again' | 'limited' | 'unavailable';

export interface SystemEvents {
  clipboard_changed: { text: string };
}

/** Only on the local phone: what React Native itself does on a real one. */
export interface LocalSystem extends System {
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
  requestPermission(permission: string): PermissionStatus;
}

export interface LocalSystemConstants {
  /** How much larger than usual the user wants all texts. */
  fontScale: number;
}

export interface LocalSystemEvents extends SystemEvents {
  /** The app was opened by a URL. */
  url: { url: string };
  /** Starts a vibration; 0 stops it. */
  vibrate: { milliseconds: number };
  /** The app was closed, or replaced by a newer window. */
  exit: object;
  /** The app must reload: another window of it has changed the stored data. */
  restart: object;
}
