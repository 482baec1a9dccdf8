import names from './settings.json';

/**
 * All external accounts, hosts and keys of the app. They are set at build or start time, never in
 * the source.
 */
export type Settings = Record<keyof typeof names, string>;
export const settingNames = Object.keys(names) as (keyof Settings)[];
