/*
 * Loads the full data of the logged-in user and derives the account bindings from it, for a screen
 * that calls `load` and reads the getters. Logging out is separate from this and starts from a
 * confirmation dialog.
 */
import { makeAutoObservable } from 'mobx';
import { goBack, isActiveRoute } from '@/services/navigation';
import { showConfirmModal } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { RemoteValue } from '@/services/RemoteValue';
import { fetchUserFullInfo, type UserInfo, UserStore } from '@/services/user';

type Bindings = NonNullable<UserInfo['bindings']>;

export class AccountManageController {
  /**
   * Stored here, because later responses replace the user's data in the store by a version without
   * the bindings.
   */
  private readonly user = new RemoteValue<UserInfo>({
    fetch: async () => (await fetchUserFullInfo())?.user_info,
  });

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get hasFailed(): boolean {
    return this.user.hasFailed;
  }

  /**
   * Undefined means still unknown or failed, even if an older value exists; an empty list means
   * loaded with nothing bound.
   */
  get bindings(): Bindings | undefined {
    const { value, hasFailed } = this.user;
    return hasFailed || !value ? undefined : (value.bindings ?? []);
  }

  /**
   * Also undefined while the list is unknown, so check `bindings` first to tell the cases apart.
   */
  bindingOf(platform: 'phone' | 'wechat'): Bindings[number] | undefined {
    return this.bindings?.find((binding) => binding.platform === platform);
  }

  async load(): Promise<void> {
    if (UserStore.shared().isLogin) await this.user.load();
  }

  unload(): void {
    this.user.reset();
  }

  askToLogOut(): void {
    showConfirmModal({
      title: '确定要退出登录吗？',
      cancelButtonText: '取消',
      confirmButtonText: '退出',
      onConfirm() {
        quietly(UserStore.shared().userLogout());
        // Does not wait for the logout, and goes back only from this screen, so no other one is
        // closed.
        if (isActiveRoute('AccountManage')) goBack();
      },
    });
  }
}
