import { makeAutoObservable, observableRef } from 'mobx';
import { latest } from '@/services/latest';
import { goBack, isActiveRoute } from '@/services/navigation';
import { showConfirmModal } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { fetchUserFullInfo, type UserInfo, UserStore } from '@/services/user';

type Bindings = NonNullable<UserInfo['bindings']>;

export class AccountManageController {
  /**
   * Stored here, because later responses replace the user's data in the store by a version without
   * them.
   */
  bindings: Bindings | undefined = undefined;
  hasFailed = false;
  private readonly requests = latest();

  constructor() {
    makeAutoObservable<this, 'requests'>(
      this,
      { bindings: observableRef, requests: false },
      { autoBind: true },
    );
  }

  bindingOf(platform: 'phone' | 'wechat'): Bindings[number] | undefined {
    return this.bindings?.find((binding) => binding.platform === platform);
  }

  async load(): Promise<void> {
    if (!UserStore.shared().isLogin) return;
    const isLatest = this.requests.begin();
    this.hasFailed = false;
    const answer = await fetchUserFullInfo().catch(() => undefined);
    if (isLatest()) this.take(answer?.user_info);
  }

  unload(): void {
    this.requests.drop();
  }

  askToLogOut(): void {
    showConfirmModal({
      title: '确定要退出登录吗？',
      cancelButtonText: '取消',
      confirmButtonText: '退出',
      onConfirm() {
        quietly(UserStore.shared().userLogout());
        if (isActiveRoute('AccountManage')) goBack();
      },
    });
  }

  private take(user: UserInfo | undefined): void {
    this.hasFailed = !user;
    this.bindings = user && (user.bindings ?? []);
  }
}
