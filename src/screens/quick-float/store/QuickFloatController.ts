/*
 * Keeps the page's observable picture of the float ball in step with the native module, the login
 * and the saved preference. Focus, a return to the foreground, native events and login changes all
 * end in refresh, which asks the module for the facts and may switch the ball on or off. Actions
 * by the user call the module first and change the fields only after it succeeds. State changes
 * mostly pass through set, which also clears the hidden state when the ball is off.
 */
import { makeAutoObservable, reaction } from 'mobx';
import { Alert, AppState } from 'react-native';
import type { RNQuickFloatEvents } from '@/platform/contracts/RNQuickFloat';
import { module } from '@/platform/module';
import { getVipSwitchPreferences, mergeVipSwitchPreferences } from '@/services/features';
import { showConfirmModal, showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { UserStore } from '@/services/user';
import { BallSettings } from './BallSettings';

const PERMISSION_TEXTS = {
  need: '需要开启【悬浮窗权限】，才能使用悬浮下载。请在接下来的设置页中打开「显示在其他应用上层」。',
  revoked:
    '检测到【悬浮窗权限】已关闭，桌面将无法显示悬浮球。请在系统设置中为本应用打开「显示在其他应用上层」。',
};

export const SWITCH_ON_FIRST = '请先开启上方「悬浮下载」总开关';

/** While this is set, a ball that is found switched off is switched on again. */
const prefer = (isOn: boolean) => mergeVipSwitchPreferences({ source_parse_quick_float: isOn });

type State = Pick<
  QuickFloatController,
  'isEnabled' | 'hasPermission' | 'isTempHidden' | 'unsupportedReason'
>;

/** Mirrors the state of the float ball, which the native module owns. */
export class QuickFloatController {
  isEnabled = false;
  hasPermission = false;
  isTempHidden = false;
  unsupportedReason: string | null = null;
  readonly settings: BallSettings;

  /**
   * The same module instance serves the settings. The parameter lets a test pass its own object.
   */
  constructor(private readonly native = module('RNQuickFloat')) {
    this.settings = new BallSettings(native);
    makeAutoObservable<this, 'native'>(
      this,
      { native: false, settings: false },
      { autoBind: true },
    );
  }

  /**
   * A ball that is off never counts as lacking permission, so a user who doesn't use it isn't
   * bothered with the message.
   */
  get lacksPermission(): boolean {
    return this.isEnabled && !this.hasPermission;
  }

  /** Returns a function that removes the listeners. The ball's state isn't changed. */
  setup(): () => void {
    const subscriptions = [
      AppState.addEventListener('change', (state) => state === 'active' && this.load()),
      this.native?.on('quickfloat_state_changed', this.onStateChanged),
    ];
    // Reactions skip the initial value and run on changes only. The second one therefore shows its
    // message when lacksPermission turns true, and not again until it has been false in between.
    const reactions = [
      reaction(
        () => UserStore.shared().isLogin,
        () => quietly(this.refresh()),
      ),
      reaction(
        () => this.lacksPermission,
        (lacks) => lacks && this.openQuickFloatOverlayPermissionModal('revoked'),
      ),
    ];
    return () => {
      for (const subscription of subscriptions) subscription?.remove();
      for (const stop of reactions) stop();
    };
  }

  /**
   * Starts four reads without waiting for them, so a slow one doesn't hold up the others.
   */
  load(): void {
    quietly(this.refresh());
    void this.readHidden();
    void this.settings.loadTypes();
    void this.settings.loadBehavior();
  }

  async refresh(): Promise<void> {
    const { native } = this;
    if (!native) return;
    // A missing method or an empty answer becomes null, which means that the device is supported.
    const unsupportedReason = (await native.checkDeviceSupport?.()) || null;
    this.set({ unsupportedReason });
    // The remaining calls are skipped on an unsupported device, so nothing below can switch the
    // ball on.
    if (unsupportedReason) return this.set({ isEnabled: false, hasPermission: false });
    let isEnabled = await native.isEnabled();
    const hasPermission = await native.checkPermission();
    // Without a login the ball must not run, so one that is found on is switched off. With a
    // login, it is switched on only if the permission and the saved preference both allow it.
    if (!UserStore.shared().isLogin) {
      if (isEnabled) await native.disable().catch(() => {});
      isEnabled = false;
    } else if (!isEnabled && hasPermission && getVipSwitchPreferences().source_parse_quick_float) {
      isEnabled = await native.enable().then(
        () => true,
        () => false,
      );
    }
    // Both values go in one action. If isEnabled were set alone first, lacksPermission could turn
    // true for a moment and open the message.
    this.set({ isEnabled, hasPermission });
  }

  async didSwitchChange(isOn: boolean): Promise<void> {
    const { native } = this;
    // A login is demanded only for switching on; switching off works without one.
    if (!native || (isOn && !UserStore.shared().checkLogin())) return;
    try {
      if (isOn && !(await native.checkPermission())) {
        return void this.openQuickFloatOverlayPermissionModal('need');
      }
      await (isOn ? native.enable() : native.disable());
      // The permission was checked just above, so it is set along with isEnabled. The preference
      // follows last, so a refused call doesn't change it.
      this.set(isOn ? { isEnabled: true, hasPermission: true } : { isEnabled: false });
      prefer(isOn);
    } catch (error) {
      // Object turns a thrown null or undefined into an empty object, which reportRefusal can take
      // apart.
      this.reportRefusal(Object(error));
    }
  }

  openQuickFloatOverlayPermissionModal(kind: keyof typeof PERMISSION_TEXTS): void {
    showConfirmModal({
      title: '权限未开启',
      description: PERMISSION_TEXTS[kind],
      confirmButtonText: '开启悬浮窗',
      cancelButtonText: '取消',
      // The outcome isn't used here; a later refresh reads the permission anew.
      onConfirm: () => quietly(this.native?.requestPermission?.()),
    });
  }

  async setTempHidden(isHidden: boolean): Promise<void> {
    if (!this.isEnabled) return void showToast(SWITCH_ON_FIRST);
    if (!this.native?.setTempHidden) return;
    try {
      // Only an explicit false counts as a refusal, so a call that resolves with undefined is
      // taken as done. Hiding that is refused leaves isTempHidden false.
      const isDone = (await this.native.setTempHidden(isHidden)) !== false;
      this.set({ isTempHidden: isHidden && isDone });
    } catch {
      Alert.alert('提示', '操作失败，请重试');
    }
  }

  explainTempHidden(): void {
    if (!this.isEnabled) showToast(SWITCH_ON_FIRST);
    else if (this.isTempHidden)
      showToast('悬浮球已隐藏，关闭右侧开关或点击下方「点击恢复」可重新显示');
    else showToast('开启后桌面将隐藏悬浮球，回到本页关闭开关即可恢复；也可长按悬浮球快捷隐藏');
  }

  /**
   * A missing permission leads to the permission message, and other codes to an alert. An
   * unsupported device also sets the reason, which the page shows until a refresh replaces it.
   */
  private reportRefusal({ code, message }: { code?: string; message?: string }): void {
    if (code === 'PERMISSION_DENIED') return void this.openQuickFloatOverlayPermissionModal('need');
    const text = message || '操作失败';
    if (code !== 'DEVICE_NOT_SUPPORTED') return void Alert.alert('提示', text);
    this.unsupportedReason = text;
    Alert.alert('设备不支持', text);
  }

  private onStateChanged({ enabled, tempHidden }: RNQuickFloatEvents['quickfloat_state_changed']) {
    // Must precede the refresh below, which would otherwise find the ball off with the preference
    // still set and switch it on again.
    if (enabled === false) prefer(false);
    // An event may carry only one of the two values; an undefined one must not overwrite the
    // field.
    if (enabled !== undefined) this.set({ isEnabled: enabled });
    if (tempHidden) this.isTempHidden = true;
    quietly(this.refresh());
    void this.readHidden();
  }

  private async readHidden(): Promise<void> {
    this.set({ isTempHidden: !!(await this.native?.isTempHidden?.().catch(() => false)) });
  }

  /** A ball that was switched off must not be hidden when it is switched on again. */
  private set(state: Partial<State>): void {
    // Only an explicit false goes on to the reset. A partial state without isEnabled, such as {
    // isTempHidden: true }, stops at the next line.
    Object.assign(this, state);
    if (state.isEnabled !== false) return;
    this.isTempHidden = false;
    quietly(this.native?.setTempHidden?.(false));
  }
}
