/**
 * The device's own keys that `getStorage` can read, grouped by feature. They stay at a change of
 * account, except for the login.
 */
// biome-ignore format: one key per line would hide the groups.
const deviceKeys = [
  'legacy-login-migration-done', 'recent-clipboard-urls',
  'custom-api-host', 'is-show-splash', 'main-config-snapshot',
  'last-login-method',
  'tab-bottom', 'ios-welcome-privacy-agreed', 'vip-switch-preferences',
  // Home and material library
  'favorite-tool-ids', 'favorite-tool-ids-v2', 'favorite-ai-tool-ids',
  'has-edited-favorites', 'home-recommend-config', 'home-ai-config',
  'home-anchor-config', 'home-search-config', 'tab-home',
  // Download manager
  'download-settings', 'download-records', 'transcoding-settings', 'download-records-ended',
  'has-shown-first-download-modal',
  // Link extraction
  'source-parse-config', 'source-parse-settings',
  'tab-source-parse', 'source-parse-float-guide-expanded',
  'source-parse-line-node-preference', 'source-parse-profile-platform-cate',
  'source-parse-profile-platform-cate-remember',
  'source-parse-mix-profile-pending-auto-parse',
  // Text extraction
  'text-parse-config', 'tab-text-parse',
  'float-to-text-platform-url-scheme', 'text-parse-result-footer-expanded',
  // Dubbing
  'tab-dubbing', 'dubbing-voice-emotion', 'dubbing-last-pause-ms',
  'dubbing-anchor-tab-cache', 'dubbing-anchor-recent-voices', 'tab-dubbing-anchor',
  // Teleprompter and AI tools
  'ai-tool-item-config-map', 'ai-image-tool-config-map',
  // Mine, settings and support
  'feedback-notification-permission-guide-shown', 'platform-support-config',
  // Link capture
  'has-shown-auto-sniff-when-failure-tips',
  'quick-float-download-types', 'quick-float-behavior-config',
  // Task center
  'watch_video_progress',
  // The login, which `Session` ends, and texts that name their users
  'token', 'user-info-cache', 'mine-info', 'typed-texts',
] as const;

/** Copies of what the server has for the account. Deleted at a change of account. */
export const serverCopies = [
  'prompt-data',
  'text-parse-records-cache',
  'dubbing-config',
  'dubbing-records-list-cache',
  'wechat-video-bound-cache',
  'wechat-video-list-cache',
] as const;

/** What the user has entered, which only this phone has. `personalData` keeps it for him. */
// biome-ignore format: like the device's keys.
const enteredKeys = [
  'source-parse-records', 'source-parse-batch', 'source-parse-sniff-history',
  'home-search-history', 'text-parse-recordings', 'text-parse-subtitle-edits',
  'ai-works', 'ai-works-latest', 'dubbing-unsaved-scripts', 'dubbing-clone-take',
] as const;

export type EnteredKey = (typeof enteredKeys)[number];

/** A new key needs a place in one of the three lists, before `getStorage` accepts it. */
const readableKeys = [...deviceKeys, ...serverCopies, ...enteredKeys];

type ReadableKey = (typeof readableKeys)[number];

/**
 * The type of each stored value. A key that holds a feature's own type is declared beside it, with
 * `declare module '@/services/storage/keys'`.
 */
export interface StoredValues {
  'legacy-login-migration-done': boolean;
  'is-show-splash': boolean;
  'ios-welcome-privacy-agreed': boolean;
  'has-edited-favorites': boolean;
  'has-shown-first-download-modal': boolean;
  'source-parse-float-guide-expanded': boolean;
  'source-parse-profile-platform-cate-remember': boolean;
  'source-parse-mix-profile-pending-auto-parse': boolean;
  'text-parse-result-footer-expanded': boolean;
  'feedback-notification-permission-guide-shown': boolean;
  'has-shown-auto-sniff-when-failure-tips': boolean;
  'custom-api-host': string;
  token: string;
  'tab-bottom': string;
  'last-login-method': string;
  'tab-source-parse': number;
  watch_video_progress: number;
  'recent-clipboard-urls': string[];
  'home-search-history': string[];
}

export type StorageKey = keyof StoredValues & ReadableKey;

const readable = new Set<string>(readableKeys);
export const isReadable = (key: string): boolean => readable.has(key);

/** Maximum lengths of stored lists. */
export const caps: Partial<Record<ReadableKey, number>> = {
  'recent-clipboard-urls': 50,
  'source-parse-records': 50,
  'home-search-history': 10,
  'source-parse-sniff-history': 20,
};
