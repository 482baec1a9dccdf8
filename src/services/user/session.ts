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
import {
  bringBackPersonalData,
  forgetExpiry,
  noteExpiry,
  putAsidePersonalData,
} from './personalData';

/** The server's record, kept whole; these are the fields that the app reads. */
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

/** Whose data lie on this phone; a guest has no name. An expired login leaves them to its user. */
const ownerKey = 'last-user-code';

/** Who is logged in. The request layer feeds it; everybody else uses `UserStore`. */
export class Session {
  static readonly shared = single(() => new Session());

  userInfo: UserInfo | null = null;
  /** Counts logins and logouts, so that a late answer is known to belong to an earlier one. */
  generation = 0;

  constructor() {
    makeAutoObservable(this, { generation: false }, { autoBind: true });
    // Who was logged in counts as logged in from the first frame on.
    const cached = getStorage('user-info-cache');
    if (getStorage('token') && cached && typeof cached === 'object') this.setUserInfo(cached);
  }

  get isLogin(): boolean {
    return this.userInfo !== null;
  }

  /** What an answer brought. A new login ends the one before, even when its user is not known yet. */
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

  /** The user ends his login: what is his leaves with him. */
  async logout(): Promise<void> {
    const isEnded = this.expire();
    this.changeOwner(undefined);
    await isEnded;
  }

  /** The server no longer takes the login: its user will want to go on where he was. */
  async expire(): Promise<void> {
    this.generation++;
    if (storage.getString(ownerKey)) noteExpiry();
    // An older build's login must never come back after this.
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
    if (former) putAsidePersonalData(former, { isLogout: !next });
    if (next) {
      bringBackPersonalData(next);
      storage.set(ownerKey, next);
    } else storage.delete(ownerKey);
    if (former) emitLifecycle('accountChanged');
    if (next) emitLifecycle('accountEntered');
  }
}
