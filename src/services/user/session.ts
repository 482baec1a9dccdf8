import { makeAutoObservable } from 'mobx';
import { emitLifecycle } from '../lifecycle';
import { single } from '../single';
import {
  clearLegacyLoginStorage,
  getStorage,
  markLegacyLoginMigrationDone,
  removeStorage,
  setStorage,
  storage,
} from '../storage';
import { forgetExpiry, noteExpiry, restorePersonalData, stashPersonalData } from './personalData';

/**
 * The user's record from the server, stored with all its fields. Those listed are the ones the app
 * reads.
 */
export interface UserInfo {
  /** The account number, shown as the user's ID. */
  user_code: string;
  nick_name?: string;
  head_image_url?: string;
  credits?: number;
  bindings?: { platform: string; openid: string; display_name: string }[];
  [field: string]: unknown;
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    'user-info-cache': UserInfo;
  }
}

/** User whose data are on this phone; unset for a guest. Survives an expired login. */
const ownerKey = 'last-user-code';

/** The current login. The request layer updates it; everything else uses `UserStore`. */
export class Session {
  static readonly shared = single(() => new Session());

  userInfo: UserInfo | null = null;
  /**
   * Incremented on each login and logout, so that responses to an earlier login can be told apart.
   */
  generation = 0;

  constructor() {
    makeAutoObservable(this, { generation: false }, { autoBind: true });
    // Restores the user from the cache, so that he is logged in from the first render on.
    const cached = getStorage('user-info-cache');
    if (getStorage('token') && cached && typeof cached === 'object') this.setUserInfo(cached);
  }

  get isLogin(): boolean {
    return this.userInfo !== null;
  }

  /**
   * Stores the token and user of a response. A new login ends the previous one, even if its user is
   * not known yet.
   */
  take({
    token,
    user,
    isNewLogin,
  }: {
    token?: string;
    user?: UserInfo;
    isNewLogin?: boolean;
  }): void {
    if (token) {
      if (isNewLogin) {
        this.generation++;
        this.clearUserInfo();
      }
      setStorage('token', token);
    }
    if (user) this.setUserInfo(user);
  }

  setUserInfo(info: UserInfo): void {
    if (info.user_code) this.changeOwner(String(info.user_code));
    this.userInfo = info;
    setStorage('user-info-cache', info);
  }

  clearUserInfo(): void {
    this.userInfo = null;
    removeStorage('user-info-cache');
  }

  /** The user logs out: his data are put aside. */
  async logout(): Promise<void> {
    const isEnded = this.expire();
    this.changeOwner(undefined);
    await isEnded;
  }

  /**
   * The server has refused the token. The user's data stay, since he will probably log in again.
   */
  async expire(): Promise<void> {
    this.generation++;
    if (storage.getString(ownerKey)) noteExpiry();
    // Do not restore the login of an older build afterwards.
    markLegacyLoginMigrationDone();
    removeStorage('token');
    storage.delete('mine-info');
    this.clearUserInfo();
    await clearLegacyLoginStorage();
  }

  private changeOwner(next: string | undefined): void {
    const former = storage.getString(ownerKey);
    if (next === former) {
      forgetExpiry();
      return;
    }
    if (former) stashPersonalData(former, { isLogout: !next });
    if (next) {
      restorePersonalData(next);
      storage.set(ownerKey, next);
    } else storage.delete(ownerKey);
    if (former) emitLifecycle('accountChanged');
    if (next) emitLifecycle('accountEntered');
  }
}
