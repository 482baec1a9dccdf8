/** Times are the phone's own; a period whose end comes before its start runs past midnight. */
export interface QuickFloatBehaviorConfig {
  /** Half hidden at the screen's edge while it rests. */
  autoDock: boolean;
  doneAutoDock: boolean;
  /** The ball shows only on these weekdays, between start and end. */
  dndEnabled: boolean;
  dndStartHour: number;
  dndStartMinute: number;
  dndEndHour: number;
  dndEndMinute: number;
  /** 1 is Monday, 7 Sunday. */
  dndWeekdays: number[];
  /** A break in which it is hidden all the same. */
  dndExcludeEnabled: boolean;
  dndExcludeStartHour: number;
  dndExcludeStartMinute: number;
  dndExcludeEndHour: number;
  dndExcludeEndMinute: number;
}

export interface QuickFloatDownloadTypes {
  video: boolean;
  /** The pictures of a picture post. */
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

/** The float ball that lies over other apps. A build may lack any operation but the first four. */
export interface RNQuickFloat {
  isEnabled(): boolean;
  /** Whether it may be drawn over other apps. */
  checkPermission(): boolean;
  /** Rejects with the codes "DEVICE_NOT_SUPPORTED" and "PERMISSION_DENIED", among others. */
  enable(): void;
  disable(): void;
  /** Why this phone cannot have the ball; nothing when it can. */
  checkDeviceSupport(): string | null;
  /** Brings the user to the system's page for it. */
  requestPermission(): void;
  isTempHidden(): boolean | null;
  /** Hides it until the app returns to the foreground; false when it could not be hidden. */
  setTempHidden(isHidden: boolean): boolean | null;
  getBehaviorConfig(): Partial<QuickFloatBehaviorConfig> | null;
  setBehaviorConfig(config: QuickFloatBehaviorConfig): void;
  getDownloadTypeConfig(): Partial<QuickFloatDownloadTypes> | null;
  setDownloadTypeConfig(types: QuickFloatDownloadTypes & { audio: boolean }): void;
  /** "login" when the ball asks for a login; reported once. */
  getPendingNavigation(): string | null;
  syncAuthToken(token: string | null): void;
  syncNameRule(rule: string): void;
}

export interface RNQuickFloatEvents {
  /** Only for changes that the app has not asked for. */
  quickfloat_state_changed: { enabled?: boolean; tempHidden?: boolean };
}

/** What the local phone's ball, which is drawn in the page, asks of that phone. */
export interface FloatBallGestures {
  /** Answers when the downloads have ended, however they did. */
  tap(): void;
  longPress(): void;
}
