import { Linking } from 'react-native';
import type { AppVersionInfo } from './config';
import { showToast, showUpdateModal } from './overlays';

export const getAppUpdateTitle = (info: AppVersionInfo): string =>
  info.update_title?.trim() || `V${info.latest_version || info.min_version} 版本已发布`;

/** Opens the update's URL; returns whether the system accepted it. */
export async function startAppUpdate(info: AppVersionInfo): Promise<boolean> {
  const url = info.android_url?.trim();
  if (!url) {
    showToast('安卓更新地址未配置');
    return false;
  }
  try {
    // The URL comes from the server: allow only the browser and the app store.
    if (!/^(https?|market):/i.test(url)) throw new Error('Not a web or store address');
    await Linking.openURL(url);
    return true;
  } catch {
    showToast('打开更新地址失败');
    return false;
  }
}

/** A forced update has no close button, unless it has no URL to update from. */
export const offerAppUpdate = (info: AppVersionInfo): void =>
  void showUpdateModal({
    title: getAppUpdateTitle(info),
    description: info.update_description,
    hideCloseButton: info.is_force_update && !!info.android_url?.trim(),
    onConfirm: () => startAppUpdate(info),
  });

/** Compares dotted versions number by number; a missing part counts as 0. */
export function isVersionLower(version: string, than: string): boolean {
  const [mine, other] = [version, than].map((text) => text.split('.').map((n) => Number(n) || 0));
  const length = Math.max(mine!.length, other!.length);
  for (let i = 0; i < length; i++) {
    const difference = (mine![i] ?? 0) - (other![i] ?? 0);
    if (difference) return difference < 0;
  }
  return false;
}
