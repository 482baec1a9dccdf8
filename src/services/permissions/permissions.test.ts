/*
 * Tests the permission functions against a fake phone that records what is requested and gives one
 * answer to everything. Each test sets the statuses held, the phone's answer and whether a review
 * is running, then compares the results with the requests made and the explanations shown.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { MainConfigStore } from '../config';
import { drawOverlaysWith } from '../overlays';
import * as permissions from '.';
import { permissionSets } from './sets';

/**
 * `vi.mock` is moved above the imports, so the state its factory uses must be hoisted too.
 */
const phone = vi.hoisted(() => ({
  held: new Map<string, string>(),
  asked: [] as string[],
  answer: 'granted',
}));
vi.mock('@/platform/module', () => ({
  // Other modules are undefined, including the one that reports the API level; the sets then
  // assume level 33, hence the `READ_MEDIA_*` names in these tests.
  module: (name: string) =>
    name !== 'System'
      ? undefined
      : {
          constants: {},
          on: () => ({ remove() {} }),
          checkPermission: async (permission: string) => phone.held.get(permission) ?? 'denied',
          async requestPermissions(permissions: string[]) {
            phone.asked.push(...permissions.map((name) => name.replace('android.permission.', '')));
            // The answer is not written to `held`, so a later check still sees the old status.
            return Object.fromEntries(permissions.map((name) => [name, phone.answer]));
          },
        },
}));

const photos = ['READ_MEDIA_IMAGES', 'READ_MEDIA_VIDEO'];
const hold = (status: string, ...names: string[]) => {
  for (const name of names) phone.held.set(`android.permission.${name}`, status);
};

/** Titles of the explanations shown. All of them get the same response. */
let explained: (string | undefined)[] = [];
const review = (agrees: boolean) => {
  MainConfigStore.shared().isReviewing = true;
  drawOverlaysWith({
    showConfirmModal({ title, onConfirm, onClose } = {}) {
      explained.push(title);
      // Confirming must come before closing: the promise keeps its first result, so the
      // `resolve(false)` from `onClose` then has no effect.
      if (agrees) onConfirm?.();
      onClose?.();
      return () => {};
    },
  });
};

beforeEach(() => {
  phone.held.clear();
  // Changes the hoisted object in place, because the mock holds a reference to it.
  Object.assign(phone, { asked: [], answer: 'granted' });
  explained = [];
  MainConfigStore.shared().isReviewing = false;
});

it('accepts limited access for photos, but not for sounds', async () => {
  hold('limited', ...photos, 'READ_MEDIA_AUDIO', 'CAMERA', 'RECORD_AUDIO');
  expect(await permissions.checkPhotoLibraryPermission()).toBe(true);
  expect(await permissions.checkAudioLibraryPermission()).toBe(false);
  expect(await permissions.checkShootPromptPermission()).toBe(false);
});

it('requests only missing permissions, and all of them', async () => {
  // Maps to "blocked", which no set accepts.
  phone.answer = 'never_ask_again';
  expect(await permissions.checkAndRequestPhotoLibraryPermissionForSave()).toBe(false);
  expect(phone.asked).toEqual(photos);
  hold('granted', ...photos);
  expect(await permissions.checkAndRequestPhotoLibraryPermission()).toBe(true);
  // Unchanged, since the check now succeeds and nothing further is requested.
  expect(phone.asked).toEqual(photos);
  expect(explained).toEqual([]);
});

it('explains a permission first while an app store reviews the app', async () => {
  review(false);
  // True without access, a request or a dialog, so it adds no title to the list below.
  expect(await permissions.checkAndRequestPhotoLibraryPermission()).toBe(true);
  expect(await permissions.checkAndRequestPhotoLibraryPermissionWithAlert()).toBe(false);
  hold('granted', 'READ_MEDIA_AUDIO');
  // False although access is held, because the explanation comes before the check.
  expect(await permissions.checkAndRequestAudioLibraryPermission()).toBe(false);
  expect(phone.asked).toEqual([]);

  review(true);
  expect(await permissions.checkAndRequestAudioLibraryPermission()).toBe(true);
  expect(await permissions.checkAndRequestShootPromptPermission()).toBe(true);
  // The first two titles come from the declined dialogs, the last two from the accepted ones.
  expect(explained).toEqual(['相册权限申请', '音频库权限申请', '音频库权限申请', '拍摄权限申请']);
  // Audio is absent because it was already held when the user agreed.
  expect(phone.asked).toEqual(['CAMERA', 'RECORD_AUDIO', ...photos]);
});

// Level 32 is the last one below the split.
it('requests storage instead of media permissions before Android 13, and none for notifications', () => {
  const { photoLibrary, audioLibrary, notifications } = permissionSets(32);
  expect(photoLibrary.permissions).toEqual([
    'android.permission.READ_EXTERNAL_STORAGE',
    'android.permission.WRITE_EXTERNAL_STORAGE',
  ]);
  expect(audioLibrary.permissions).toEqual(photoLibrary.permissions);
  expect(notifications.permissions).toEqual([]);
});
