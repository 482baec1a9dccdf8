import { beforeEach, expect, it, vi } from 'vitest';

const server = vi.hoisted(() => ({ answer: {} as object | Error }));
vi.mock('../request', () => ({
  request: async () => {
    if (server.answer instanceof Error) throw server.answer;
    return server.answer;
  },
}));

import { clearStorage, getStorage, setStorage, storage } from '../storage';
import { CommonConfigStore, LaunchImageStore, MainConfigStore } from '.';

const oss_info = { aliyun: { bucket: 'a' }, tencent: { bucket: 't' }, cdn_domain: '' };
const snapshot = { is_reviewing: true, oss_info, launch_images: ['https://a.png'] };

beforeEach(clearStorage);

it.each([
  ['a whole one', snapshot, true],
  ['one without review mode', { ...snapshot, is_reviewing: undefined }, false],
  ['one without a bucket', { ...snapshot, oss_info: { ...oss_info, aliyun: {} } }, false],
  ['one without a domain', { ...snapshot, oss_info: { ...oss_info, cdn_domain: null } }, false],
  ['a broken one', 'x', false],
])('restores the stored snapshot only if it is valid: %s', (_, stored, isValid) => {
  setStorage('main-config-snapshot', stored as never);
  const config = new MainConfigStore();
  expect(config.hasPersistedMainConfig()).toBe(isValid);
  expect(config.isReviewing).toBe(isValid);
  expect(config.ossConfig).toEqual(isValid ? oss_info : null);
});

it('keeps its values if the request fails, and stores the response for the next start', async () => {
  setStorage('main-config-snapshot', snapshot as never);
  const config = new MainConfigStore();
  server.answer = new Error('no network');
  await config.getConfig();
  expect(config.isReviewing).toBe(true);
  server.answer = { is_reviewing: false, oss_info };
  await config.getConfig();
  expect(config.isReviewing).toBe(false);
  const kept = { is_reviewing: false, oss_info, launch_images: [] };
  expect(getStorage('main-config-snapshot')).toEqual(kept);
});

it('missing switches get their defaults, and only the splash switch is stored', async () => {
  const config = new CommonConfigStore();
  server.answer = { common_info: { is_show_splash: true, is_show_app_scan_login: false } };
  await config.getConfig();
  expect([config.isShowAppScanLogin, config.isShowPcAuthCodeLogin]).toEqual([false, true]);
  const next = new CommonConfigStore();
  expect([next.isShowSplash, next.isShowAppScanLogin]).toEqual([true, true]);
});

it('shows one of the launch pictures, or the bundled one', () => {
  const images = new LaunchImageStore();
  expect(images.getImageSource()).not.toHaveProperty('uri', 'https://a.png');
  images.updateImages(['https://a.png']);
  expect(new LaunchImageStore().getImageSource()).toEqual({ uri: 'https://a.png' });
  storage.set('launch_images', '{broken');
  expect(new LaunchImageStore().getCachedUrls()).toEqual([]);
});
