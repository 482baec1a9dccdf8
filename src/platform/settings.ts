import type { Settings } from './settingNames';

/** Inserted by the Android build. */
declare const __SETTINGS__: Settings;

export const settings = __SETTINGS__;
