/*
 * Tests the controller against a small simulated ball, and the settings and notes without any
 * ball. openPage joins a controller to a mutable ball object, so a test can change the phone's
 * side and then refresh or send an event. Storage, the login and the modal mock are shared by all
 * tests and are reset before each one. Effects of the login arrive asynchronously, which is why
 * they are polled.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { DEFAULT_BEHAVIOR } from '@/platform/contracts/RNQuickFloat';
import { drawOverlaysWith } from '@/services/overlays';
import { clearStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import { buildQuickFloatNoticeBlock } from '../notes/notes';
import { BallSettings } from './BallSettings';
import { QuickFloatController } from './QuickFloatController';
import { behaviorConfigFromUnknown } from './settings';

const logIn = () => Session.shared().setUserInfo({ user_code: '1' });
const showConfirmModal = vi.fn();
drawOverlaysWith({ showConfirmModal });

/** Simulates a build with only the methods that all builds have. */
function openPage() {
  // The on method below replaces tell with the controller's own callback, so calling ball.tell
  // acts as a native event.
  const ball = { isOn: false, isAllowed: true, tell: (_: object) => {} };
  const controller = new QuickFloatController({
    isEnabled: async () => ball.isOn,
    checkPermission: async () => ball.isAllowed,
    enable: async () => Object.assign(ball, { isOn: true }),
    disable: async () => Object.assign(ball, { isOn: false }),
    on(_: string, tell: typeof ball.tell) {
      ball.tell = tell;
      return { remove() {} };
    },
  } as never);
  // Ends the listeners and reactions with the test. Otherwise an earlier controller would still
  // react to the login of the next test.
  onTestFinished(controller.setup());
  return { ball, controller };
}

beforeEach(() => {
  clearStorage();
  showConfirmModal.mockClear();
  logIn();
});

it('shows the ball again after the next login, but not if the user has closed it', async () => {
  const { ball, controller } = openPage();
  // Switching on also saves the preference, which the second login below depends on.
  await controller.didSwitchChange(true);
  Session.shared().clearUserInfo();
  await expect.poll(() => [ball.isOn, controller.isEnabled]).toEqual([false, false]);
  logIn();
  await expect.poll(() => controller.isEnabled).toBe(true);
  // The ball itself is set to off as well, because the event makes the controller ask it again.
  ball.isOn = false;
  ball.tell({ enabled: false });
  // Login and permission are both still there, so only the cleared preference keeps the ball off.
  await controller.refresh();
  expect(ball.isOn).toBe(false);
});

it('shows one message each time the permission is lost', async () => {
  const { ball, controller } = openPage();
  await controller.didSwitchChange(true);
  // Starting from a granted permission, the first false is a loss, the second is no change, true
  // ends it, and the last false is a new loss. That makes two messages.
  for (const isAllowed of [false, false, true, false]) {
    ball.isAllowed = isAllowed;
    await controller.refresh();
  }
  expect(showConfirmModal).toHaveBeenCalledTimes(2);
});

it('saves the settings without a ball, and keeps at least one type and weekday selected', async () => {
  const settings = new BallSettings();
  // Video can be cleared, but images is then the last type and stays on.
  for (const type of ['video', 'images'] as const) settings.toggleType(type);
  // Days 1 to 4 are removed one by one; removing 5 would empty the list, so it remains.
  for (const day of [1, 2, 3, 4, 5]) settings.toggleWeekday(day);
  settings.setTime('ExcludeEnd', { hour: 9, minute: 5 });
  // A second instance has only storage to read from, so matching values prove that the first one
  // saved them.
  const next = new BallSettings();
  await Promise.all([next.loadTypes(), next.loadBehavior()]);
  expect(next.types).toEqual({ video: false, images: true, cover: false });
  expect(next.behavior).toEqual({
    ...DEFAULT_BEHAVIOR,
    dndWeekdays: [5],
    dndExcludeEndHour: 9,
    dndExcludeEndMinute: 5,
  });
});

// In the first row, the text 'false' is no boolean, so autoDock gets its default. In the second,
// the days are no array and fall back, the hour 0 is kept although it is falsy, and the unknown
// field is dropped.
it.each([
  [{ dndWeekdays: [7, 3, 3, 9], autoDock: 'false' }, { dndWeekdays: [3, 7] }],
  [{ dndWeekdays: '7', dndEndHour: 0, other: 1 }, { dndEndHour: 0 }],
])('repairs the stored settings %j', (stored, kept) => {
  expect(behaviorConfigFromUnknown(stored)).toEqual({ ...DEFAULT_BEHAVIOR, ...kept });
});

it.each([
  [
    null,
    { brand: 'unknown', model: 'GENERIC' },
    /^暂未能读取.*若前台服务通知异常.*并关闭自动限制.*关于手机/,
  ],
  [
    null,
    { systemVersion: '12', manufacturer: 'Black Shark', apiLevel: 31 },
    /^Android 12.*媒体相关权限.*仅停留在后台.*小米系/,
  ],
  [
    null,
    { brand: 'samsung', model: 'S9', apiLevel: 28 },
    /^samsung S9\|.*允许存储访问.*解析与下载。\|三星/,
  ],
  ['悬浮窗权限检测失败；系统版本过低', {}, /自动再测。\|系统版本不满足.*\|设置里搜索[^|]*$/],
])('explains %s on %j', (reason, device, notes) => {
  const { deviceLine, sections } = buildQuickFloatNoticeBlock(reason, device);
  // The device line and all items are joined with "|", so a pattern can check their order and
  // where an item starts or ends.
  expect([deviceLine, ...sections.flatMap(({ items }) => items)].join('|')).toMatch(notes);
});
