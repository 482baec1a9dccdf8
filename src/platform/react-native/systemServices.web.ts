import type { Permission, PermissionStatus, ShareContent, ShareStatic } from 'react-native';
import { system } from './phone.web';

const show = (text: string) => void system?.toast(text);
export const ToastAndroid = {
  ...{ SHORT: 0, LONG: 1, TOP: 49, BOTTOM: 81, CENTER: 17 },
  show,
  showWithGravity: show,
  showWithGravityAndOffset: show,
};

const asStatus = (answer?: string): PermissionStatus =>
  answer === 'granted' || answer === 'never_ask_again' ? answer : 'denied';
export const PermissionsAndroid = {
  /** Named as in Android: CAMERA is "android.permission.CAMERA". */
  PERMISSIONS: new Proxy({} as Record<string, string>, {
    get: (_, name) => `android.permission.${String(name)}`,
  }),
  RESULTS: { GRANTED: 'granted', DENIED: 'denied', NEVER_ASK_AGAIN: 'never_ask_again' },
  check: async (permission: Permission) =>
    (await system?.checkPermission(permission)) === 'granted',
  request: async (permission: Permission) => asStatus(await system?.requestPermission(permission)),
  async requestMultiple(permissions: Permission[]) {
    const answers = await system?.requestPermissions(permissions);
    return Object.fromEntries(permissions.map((name) => [name, asStatus(answers?.[name])]));
  },
};

export const Share: ShareStatic = {
  sharedAction: 'sharedAction',
  dismissedAction: 'dismissedAction',
  share: async (content: ShareContent) =>
    (await system?.share(content)) ?? { action: 'dismissedAction' },
};

export const Vibration = {
  vibrate(pattern: number | number[] = 400) {
    // Of a list, every second number is a pause.
    const lengths = Array.isArray(pattern) ? pattern.filter((_, at) => at % 2) : [pattern];
    void system?.vibrate(lengths.reduce((sum, length) => sum + length, 0));
  },
  cancel: () => void system?.vibrate(0),
};

export const Clipboard = {
  getString: async () => (await system?.readClipboard()) ?? '',
  setString: (text: string) => void system?.writeClipboard(text),
};
