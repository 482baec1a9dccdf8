import { makeAutoObservable, observableRef } from 'mobx';
import { copy } from '@/services/clipboard';
import { latest } from '@/services/latest';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { UserStore } from '@/services/user';
import { fetchMaterialLibraryVipPackage } from '../model/api';
import { shareFinding } from '../model/share';
import type { MaterialPackageDetail } from '../model/types';

export class MaterialLibraryVipPackageController {
  static readonly shared = single(() => new MaterialLibraryVipPackageController());

  vipPackage: MaterialPackageDetail | null = null;
  hasFailed = false;
  isReceivedModalVisible = false;
  private cid = '';
  private readonly openings = latest();

  constructor() {
    makeAutoObservable<this, 'cid' | 'openings'>(
      this,
      { vipPackage: observableRef, cid: false, openings: false },
      { autoBind: true },
    );
  }

  setup(cid: string): void {
    this.cid = cid;
    void this.load();
  }

  async load(): Promise<void> {
    const isOpen = this.openings.current();
    this.hasFailed = false;
    await this.getVipPackage().catch(() => isOpen() && this.setVipPackage(null));
  }

  unload(): void {
    this.openings.drop();
    this.vipPackage = null;
    this.isReceivedModalVisible = false;
  }

  setReceivedModalVisible(isVisible: boolean): void {
    this.isReceivedModalVisible = isVisible;
  }

  shareVipPackage(): void {
    shareFinding(this.vipPackage?.title?.trim() || 'VIP 素材包', ' VIP 素材包');
  }

  /** The link is part of the details, so they are loaded first. */
  async didReceiveButtonClicked(): Promise<void> {
    if (!UserStore.shared().checkLogin()) return;
    const isOpen = this.openings.current();
    try {
      if (!this.vipPackage) await this.getVipPackage();
    } catch (error) {
      if (isOpen()) reportFailure(error, '领取失败，请重试');
      return;
    }
    if (!isOpen()) return;
    if (this.vipPackage) this.setReceivedModalVisible(true);
    else showToast('领取失败，请重试', { type: 'error' });
  }

  didCopyButtonClicked(): void {
    if (!this.vipPackage?.pan_text) return;
    this.isReceivedModalVisible = false;
    copy(this.vipPackage.pan_text);
  }

  private async getVipPackage(): Promise<void> {
    const isOpen = this.openings.current();
    const answer = await fetchMaterialLibraryVipPackage(this.cid);
    if (isOpen()) this.setVipPackage(answer?.vip_detail_info ?? null);
  }

  private setVipPackage(detail: MaterialPackageDetail | null): void {
    this.vipPackage = detail;
    this.hasFailed = !detail;
  }
}
