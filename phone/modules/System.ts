/*
 * Provides the phone's general services, such as opening URLs, sharing, the clipboard and
 * permissions. Things the user must see go to dialogs, and effects such as vibration go out as
 * events. The clipboard text is also kept here, as the fallback for reading.
 */
import { networkInterfaces } from 'node:os';
import type {
  LocalSystem,
  LocalSystemConstants,
  LocalSystemEvents,
} from '../../src/platform/contracts/System.ts';
import { ask } from '../host/dialogs.ts';
import { fail } from '../host/fail.ts';
import { implement } from '../host/modules.ts';
import {
  checkPermission,
  requestPermission,
  requestPermissions,
  reviewPermissions,
} from '../host/permissions.ts';
import { emit } from '../host/socket.ts';

const tell = <K extends keyof LocalSystemEvents>(event: K, data: LocalSystemEvents[K]) =>
  emit(event, data);
let clipboard = '';

/** The URL schemes for which the phone has an app. */
const canOpenUrl = (url: string) => /^(https?|tel|sms|mailto):/i.test(url);

export default implement<LocalSystem, LocalSystemConstants>(
  {
    canOpenUrl,
    openUrl(url) {
      if (!canOpenUrl(url)) throw fail('NO_APP', `No app opens ${url}`);
      // Every accepted scheme opens in the same web dialog, including tel and mailto.
      void ask('web', { url });
    },
    openSettings: reviewPermissions,
    async share(content) {
      const answer = await ask('share', content);
      // A closed dialog becomes dismissedAction; other answers already name the action.
      return { action: answer === 'closed' ? 'dismissedAction' : answer };
    },
    vibrate: (milliseconds) => tell('vibrate', { milliseconds }),
    toast: (text) => void ask('toast', { text }),
    exitApp: () => tell('exit', {}),
    /**
     * Reads the computer's clipboard if possible, so that the user can paste what he copied there.
     */
    async readClipboard() {
      const answer = await ask('clipboard', {});
      // If the dialog is closed, the text last written or read is returned instead.
      if (answer !== 'closed') clipboard = answer.text;
      return clipboard;
    },
    writeClipboard(text) {
      clipboard = text;
      tell('clipboard_changed', { text });
    },
    checkPermission,
    requestPermission,
    requestPermissions,
    localAddress() {
      const addresses = Object.values(networkInterfaces()).flatMap((found) => found ?? []);
      // Takes the first IPv4 address that other devices could reach, and the loopback address if
      // the computer has no network.
      return addresses.find((a) => a.family === 'IPv4' && !a.internal)?.address ?? '127.0.0.1';
    },
  },
  () => ({ fontScale: Number(process.env.PHONE_FONT_SCALE) || 1 }),
);
