import { makeAutoObservable } from 'mobx';
import { navigate } from '../navigation';
import { getRejectCode, ResponseCode } from '../request';
import { single } from '../single';
import { getStorage } from '../storage';
import { waitAtMost } from '../waiting';
import * as api from './api';
import * as logins from './methodLogins';
import { syncMobPushChannelIdToServer } from './push';
import { Session, type UserInfo } from './session';

/** Error codes of the one-tap login page: the user closed it or chose another way to log in. */
const leftPage = new Set<unknown>(['700000', 'USER_SWITCH']);

/** The logged-in user, and all ways to log in and out. */
export class UserStore {
  static readonly shared = single(() => new UserStore());

  isOneKeyLoginSupported = false;
  isVerifyLoginSupported = false;
  private _presentLoginFlowLock = false;
  private _lockTimer: ReturnType<typeof setTimeout> | undefined;
  private readonly aliyunInitPromise: Promise<void>;

  constructor() {
    makeAutoObservable<UserStore, '_presentLoginFlowLock' | '_lockTimer' | 'aliyunInitPromise'>(
      this,
      { _presentLoginFlowLock: false, _lockTimer: false, aliyunInitPromise: false },
      { autoBind: true },
    );
    this.aliyunInitPromise = this.tryInitAliyunSdk();
  }

  get userInfo(): UserInfo | null {
    return Session.shared().userInfo;
  }

  get isLogin(): boolean {
    return Session.shared().isLogin;
  }

  setUserInfo(info: UserInfo): void {
    Session.shared().setUserInfo(info);
  }

  clearUserInfo(): void {
    Session.shared().clearUserInfo();
  }

  setOneKeyLoginSupported(supported: boolean): void {
    this.isOneKeyLoginSupported = supported;
  }

  setVerifyLoginSupported(supported: boolean): void {
    this.isVerifyLoginSupported = supported;
  }

  /** Does nothing: there is no one-tap login SDK on this platform. */
  async tryInitAliyunSdk(): Promise<void> {}

  /** Reloads the user's record; the request layer stores it in the session. */
  async getUserInfo(): Promise<void> {
    await api.fetchUserInfo();
  }

  /**
   * Call before anything that needs an account. Returns whether the user is logged in; if not,
   * opens the login.
   */
  checkLogin(): boolean {
    if (!this.isLogin) void this.presentLoginIfNeeded();
    return this.isLogin;
  }

  /** Opens the login. Calls are ignored while an earlier one is still opening it. */
  async presentLoginIfNeeded(): Promise<void> {
    if (this._presentLoginFlowLock) return;
    this._presentLoginFlowLock = true;
    this._lockTimer = setTimeout(() => {
      this.endPresenting();
      this.openLogin();
    }, 5000);
    try {
      await waitAtMost(2000, this.aliyunInitPromise);
      if (!this.isOneKeyLoginSupported) await waitAtMost(2000, this.tryInitAliyunSdk());
      if (!this.isLogin && this.isOneKeyLoginSupported) await this.presentOneKey();
      else this.openLogin();
    } catch {
      this.openLogin();
    } finally {
      this.endPresenting();
    }
  }

  async presentLoginPreferOneKey(): Promise<void> {
    await this.presentLoginIfNeeded();
  }

  private async presentOneKey(): Promise<void> {
    clearTimeout(this._lockTimer);
    try {
      await logins.userLoginByOneKey();
    } catch (error) {
      const isPending = getRejectCode(error) === ResponseCode.ACCOUNT_LOGOFF_PENDING;
      const code = (error as { code?: unknown } | null)?.code;
      if (!isPending && !leftPage.has(code)) this.openLogin();
    }
  }

  private openLogin(): void {
    if (!this.isLogin) navigate('Login');
  }

  private endPresenting(): void {
    this._presentLoginFlowLock = false;
    clearTimeout(this._lockTimer);
  }

  /**
   * Checks the stored token at the app's start. The request layer has told the user if it was
   * refused.
   */
  async userLoginByToken(): Promise<void> {
    if (!getStorage('token')) return;
    try {
      await api.userLoginByToken();
      // The user may have logged out meanwhile.
      if (!getStorage('token')) return;
      if (!this.isLogin) await api.fetchUserInfo();
      void syncMobPushChannelIdToServer();
    } catch {}
  }

  userLoginByWechat = logins.userLoginByWechat;
  userLoginByPhone = logins.userLoginByPhone;
  userLoginByOneKey = logins.userLoginByOneKey;
  userLoginByGuest = logins.userLoginByGuest;

  /**
   * Returns false if the number could not be verified; the caller then continues with an SMS code.
   */
  async userLoginByVerify(phone: string): Promise<boolean> {
    if (!this.isVerifyLoginSupported) throw new Error('verify login not supported');
    try {
      await logins.userLoginByVerify(phone);
      return true;
    } catch (error) {
      if (getRejectCode(error) === ResponseCode.ACCOUNT_LOGOFF_PENDING) throw error;
      return false;
    }
  }

  userLogout(): Promise<void> {
    return Session.shared().logout();
  }

  /** Deletes the account. */
  async userLogoff(): Promise<void> {
    await api.userLogoff();
    await this.userLogout();
  }
}
