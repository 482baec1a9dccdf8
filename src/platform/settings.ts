import type { Settings } from './settingNames';

/** Put in by the phone's build. */
declare const __SETTINGS__: Settings;

export const settings = __SETTINGS__;
