/*
 * Checks how the URL of a forced update decides whether the dialog can be closed and whether
 * confirming opens anything. `offerAppUpdate` draws on a fake overlay, and the options recorded
 * there let the test call `onConfirm` itself.
 */
import { Linking } from 'react-native';
import { expect, it, vi } from 'vitest';
import { offerAppUpdate } from './appUpdate';
import type { AppVersionInfo } from './config';
import { drawOverlaysWith, type UpdateModalOptions } from './overlays';

// The spaces in the first URL must not matter, and the last URL is empty once trimmed, so it
// counts as missing.
it.each([
  [' https://example.com/app ', { isLocked: true, opens: true }],
  ['market://details?id=app', { isLocked: true, opens: true }],
  ['javascript:alert(1)', { isLocked: true, opens: false }],
  ['  ', { isLocked: false, opens: false }],
])('a forced update with the URL %j', async (android_url, { isLocked, opens }) => {
  // The rows share this spy, so calls from an earlier row have to be dropped before counting.
  const openURL = vi.spyOn(Linking, 'openURL').mockReset().mockResolvedValue(undefined);
  const showUpdateModal = vi.fn((_options: UpdateModalOptions) => () => {});
  drawOverlaysWith({ showUpdateModal });
  offerAppUpdate({ android_url, is_force_update: true, min_version: '2.0' } as AppVersionInfo);
  const dialog = showUpdateModal.mock.lastCall![0];
  expect(dialog).toMatchObject({ title: 'V2.0 版本已发布', hideCloseButton: isLocked });
  expect([await dialog.onConfirm!(), openURL.mock.calls.length > 0]).toEqual([opens, opens]);
});
