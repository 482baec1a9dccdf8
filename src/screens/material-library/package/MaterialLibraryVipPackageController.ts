/*
 * Loads the details of one package and guides the user from the receive button to the copied link.
 * The screen calls setup with an id when it opens and unload when it closes. As the controller is
 * shared, unload has to clear what the next package must not show.
 */
import { makeAutoObservable } from 'mobx';
import { copy } from '@/services/clipboard';
import { latest } from '@/services/latest';
import { showToast } from '@/services/overlays';
import { RemoteValue } from '@/services/RemoteValue';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { UserStore } from '@/services/user';
import { fetchMaterialLibraryVipPackage } from '../model/api';
import { shareFinding } from '../model/share';
import type { MaterialPackageDetail } from '../model/types';

export class MaterialLibraryVipPackageController {
  static readonly shared = single(() => new MaterialLibraryVipPackageController());

  isReceivedModalVisible = false;
  private cid = '';
  private readonly openings = latest();
  private readonly details = new RemoteValue({
    // Reads the id when the request starts, which is why setup stores it before loading.
    fetch: async () => (await fetchMaterialLibraryVipPackage(this.cid))?.vip_detail_info,
  });

  constructor() {
    makeAutoObservable<this, 'cid' | 'openings'>(
      this,
      { cid: false, openings: false },
      { autoBind: true },
    );
  }

  get vipPackage(): MaterialPackageDetail | undefined {
    return this.details.value;
  }

  get hasFailed(): boolean {
    return this.details.hasFailed;
  }

  setup(cid: string): void {
    this.cid = cid;
    void this.load();
  }

  load(): Promise<void> {
    return this.details.load();
  }

  unload(): void {
    this.openings.drop();
    this.details.reset();
    this.isReceivedModalVisible = false;
  }

  setReceivedModalVisible(isVisible: boolean): void {
    this.isReceivedModalVisible = isVisible;
  }

  shareVipPackage(): void {
    // A title made only of spaces is empty after trim, so it gets the general name too.
    shareFinding(this.vipPackage?.title?.trim() || 'VIP 素材包', ' VIP 素材包');
  }

  /** The link is part of the details, so they are loaded first. */
  async didReceiveButtonClicked(): Promise<void> {
    if (!UserStore.shared().checkLogin()) return;
    // Taken before the wait and asked after it, so that a page closed meanwhile gets neither the
    // dialog nor a message.
    const isOpen = this.openings.current();
    try {
      // Details that are already there are used without another request.
      if (!this.vipPackage) await this.details.fetch();
    } catch (error) {
      if (isOpen()) reportFailure(error, '领取失败，请重试');
      return;
    }
    if (!isOpen()) return;
    // The request can succeed without details, and then there is no link to show.
    if (this.vipPackage) this.setReceivedModalVisible(true);
    else showToast('领取失败，请重试', { type: 'error' });
  }

  didCopyButtonClicked(): void {
    // Without a link the dialog stays open and nothing is copied.
    if (!this.vipPackage?.pan_text) return;
    this.isReceivedModalVisible = false;
    copy(this.vipPackage.pan_text);
  }
}
