/*
 * Runs the floating download ball: its settings, its visibility, and what a tap or long press
 * does. Settings are stored on disk, while the token, the name rule and the temporary hiding last
 * only as long as the process. Changes that affect visibility go through draw, which compares the
 * wanted state with the current one and can be called at any time. The ball reaches the app
 * through events, after which the app asks for the pending page.
 */
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import type { RNDeviceConstants } from '../../src/platform/contracts/RNDevice.ts';
import {
  DEFAULT_BEHAVIOR,
  DEFAULT_DOWNLOAD_TYPES,
  type FloatBallGestures,
  type RNQuickFloat,
} from '../../src/platform/contracts/RNQuickFloat.ts';
import { ask, dismiss } from '../host/dialogs.ts';
import { fail } from '../host/fail.ts';
import { isScheduled } from '../host/floatBall/schedule.ts';
import { downloadCopiedLink, toast } from '../host/floatBall/tap.ts';
import { systemDir } from '../host/folder.ts';
import {
  checkPermission,
  OVER_OTHER_APPS,
  requestPermission,
  reviewPermissions,
} from '../host/permissions.ts';
import { service } from '../host/services.ts';
import { emit } from '../host/socket.ts';
import { openValues } from '../host/values.ts';
import device from './RNDevice.ts';

const folder = join(systemDir, 'float-ball');
// Runs before the values are opened, so the folder exists by then.
mkdirSync(folder, { recursive: true });
const values = openValues(folder);
const settings = { isEnabled: false, behavior: DEFAULT_BEHAVIOR, types: DEFAULT_DOWNLOAD_TYPES };
// Stored fields replace the defaults as a whole; nested objects are not merged. On the first start
// nothing is stored and the defaults remain.
Object.assign(settings, JSON.parse(values.all().settings ?? '{}'));

/** Not stored: the app passes the token at every start. */
let token: string | null = null;
let nameRule = 'original';
let isTempHidden = false;
let isDrawn = false;
let wantsLogin = false;

const hasPermission = () => checkPermission(OVER_OTHER_APPS) === 'granted';

function checkDeviceSupport(): string | null {
  const { apiLevel } = device.constants!() as unknown as RNDeviceConstants;
  // Level 22 gives the message and 34 gives null. A level of 0 or one that is not a number also
  // passes, because the first comparison is false.
  return apiLevel > 0 && apiLevel < 23 ? '系统版本过低，悬浮下载需要 Android 6.0 及以上' : null;
}

function draw(): void {
  const isWanted =
    settings.isEnabled && !isTempHidden && isScheduled(settings.behavior, new Date());
  if (!isWanted || !hasPermission()) dismiss('floatBall');
  else if (!isDrawn) {
    // Set before asking, because the timer calls draw every ten seconds and would otherwise
    // request another ball each time.
    isDrawn = true;
    void ask('floatBall', {}).then(() => {
      isDrawn = false;
    });
  }
}
// Show or hide the ball when its working hours begin or end.
setInterval(draw, 10_000).unref();

function change(changes: Partial<typeof settings>): Promise<void> {
  // Memory and screen change first; the returned promise settles with the write to disk.
  Object.assign(settings, changes);
  draw();
  return values.write('settings', JSON.stringify(settings));
}

function setTempHidden(isHidden: boolean): boolean {
  // A disabled ball cannot be hidden temporarily: setTempHidden(true) then stores false and
  // returns false.
  isTempHidden = isHidden && settings.isEnabled;
  draw();
  return isTempHidden === isHidden;
}

function askForLogin(): void {
  toast('请先登录，再使用悬浮下载');
  // Must be set before the event, which makes the app call getPendingNavigation and read it there.
  wantsLogin = true;
  emit('app_returned', {});
}

export default service<RNQuickFloat & FloatBallGestures>({
  checkDeviceSupport,
  checkPermission: hasPermission,
  async requestPermission() {
    // A permission that is never asked for again can only be changed in the permission overview.
    if (checkPermission(OVER_OTHER_APPS) === 'never_ask_again') await reviewPermissions();
    else await requestPermission(OVER_OTHER_APPS);
    // Imitates the return from the system's settings.
    emit('app_returned', {});
  },
  isEnabled: () => settings.isEnabled,
  enable() {
    const reason = checkDeviceSupport();
    if (reason) throw fail('DEVICE_NOT_SUPPORTED', reason);
    if (!hasPermission()) throw fail('PERMISSION_DENIED', '未获得悬浮窗权限');
    return change({ isEnabled: true });
  },
  disable: () => change({ isEnabled: false }),
  isTempHidden: () => isTempHidden,
  setTempHidden,
  getBehaviorConfig: () => settings.behavior,
  setBehaviorConfig: (behavior) => change({ behavior }),
  getDownloadTypeConfig: () => settings.types,
  setDownloadTypeConfig: (types) => change({ types }),
  /**
   * The app calls this at its start and on each return to the foreground, which ends the temporary
   * hiding.
   */
  getPendingNavigation() {
    if (isTempHidden) {
      setTempHidden(false);
      emit('quickfloat_state_changed', { tempHidden: false });
    }
    const page = wantsLogin ? 'login' : null;
    // Cleared on reading, so one tap leads to the login page once.
    wantsLogin = false;
    return page;
  },
  syncAuthToken(value) {
    token = value;
    // A new page calls this first, and it has no ball yet.
    draw();
  },
  syncNameRule(rule) {
    nameRule = rule;
  },
  async tap() {
    if (!token) return askForLogin();
    // Any failure of the download is answered with the request to log in.
    await downloadCopiedLink({ token, nameRule, types: settings.types }).catch(askForLogin);
  },
  longPress() {
    setTempHidden(true);
    toast('悬浮球已临时隐藏，可在「悬浮下载」页恢复');
    emit('quickfloat_state_changed', { tempHidden: true });
  },
});
