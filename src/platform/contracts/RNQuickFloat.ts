/** Times are local. A period whose end is before its start runs past midnight. */
export interface QuickFloatBehaviorConfig {
  /** Docks the idle ball at the screen's edge, half hidden. */
  autoDock: boolean;
  doneAutoDock: boolean;
  /** If true, the ball only shows on `dndWeekdays` between start and end, in spite of the name. */
  dndEnabled: boolean;
  dndStartHour: number;
  dndStartMinute: number;
  dndEndHour: number;
  dndEndMinute: number;
  /** 1 is Monday, 7 Sunday. */
  dndWeekdays: number[];
  /** Hides the ball during a break within that period. */
  dndExcludeEnabled: boolean;
  dndExcludeStartHour: number;
  dndExcludeStartMinute: number;
  dndExcludeEndHour: number;
  dndExcludeEndMinute: number;
}

export interface QuickFloatDownloadTypes {
  video: boolean;
  /** The pictures of a post that consists of pictures. */
  images: boolean;
  cover: boolean;
}

export const DEFAULT_BEHAVIOR: QuickFloatBehaviorConfig = {
  autoDock: true,
  doneAutoDock: true,
  dndEnabled: false,
  dndStartHour: 10,
  dndStartMinute: 0,
  dndEndHour: 18,
  dndEndMinute: 0,
  dndWeekdays: [1, 2, 3, 4, 5],
  dndExcludeEnabled: false,
  dndExcludeStartHour: 12,
  dndExcludeStartMinute: 0,
  dndExcludeEndHour: 14,
  dndExcludeEndMinute: 0,
};

export const DEFAULT_DOWNLOAD_TYPES: QuickFloatDownloadTypes = {
  video: true,
  images: true,
  cover: false,
};

/**
 * The float ball, which is shown over other apps. Every method but the first four may be missing in
 * a build.
 */
export interface RNQuickFloat {
  isEnabled(): boolean;
  /** Whether the app may draw over other apps. */
  checkPermission(): boolean;
  /** Rejects with the codes "DEVICE_NOT_SUPPORTED" and "PERMISSION_DENIED", among others. */
  enable(): void;
  disable(): void;
  /** Returns why this phone does not support the ball, or null if it does. */
  checkDeviceSupport(): string | null;
  /** Opens the system's settings page for the permission to draw over other apps. */
  requestPermission(): void;
  isTempHidden(): boolean | null;
  /** Hides the ball until the app returns to the foreground; returns false if that failed. */
  setTempHidden(isHidden: boolean): boolean | null;
  getBehaviorConfig(): Partial<QuickFloatBehaviorConfig> | null;
  setBehaviorConfig(config: QuickFloatBehaviorConfig): void;
  getDownloadTypeConfig(): Partial<QuickFloatDownloadTypes> | null;
  setDownloadTypeConfig(types: QuickFloatDownloadTypes & { audio: boolean }): void;
  /** Returns "login", once, if the ball has opened the app because it needs a login. */
  getPendingNavigation(): string | null;
  syncAuthToken(token: string | null): void;
  syncNameRule(rule: string): void;
}

export interface RNQuickFloatEvents {
  /** Only emitted for changes that the app did not request. */
  quickfloat_state_changed: { enabled?: boolean; tempHidden?: boolean };
}

/** Called by the local phone's float ball, which the page renders. */
export interface FloatBallGestures {
  /** Resolves when the downloads have ended, even if they failed. */
  tap(): void;
  longPress(): void;
}
