import names from './settings.json';

/** Every outside account, host and key of the app: given when it is built or started, never in its source. */
export type Settings = Record<keyof typeof names, string>;
export const settingNames = Object.keys(names) as (keyof Settings)[];
