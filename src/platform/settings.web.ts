/*
 * Takes the browser's settings from the boot data as they are.
 */
import { boot } from './boot.web';
import type { Settings } from './settingNames';

export const settings = boot.settings as Settings;
