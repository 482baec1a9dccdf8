import { makeAutoObservable } from 'mobx';
import { single } from '@/services/single';

export const tabOptions = ['全部', '素材提取', '下载设置', '转码设置'] as const;

export type SettingsModal = 'sourceLayout' | 'threads' | 'retention' | 'nameRule' | 'clipboardTips';

/** The visible tab and dialog. The settings themselves are in the features' stores. */
export class SettingsController {
  static readonly shared = single(() => new SettingsController());

  /** Outlives the screen: the next visit opens on it. */
  tabIndex = 0;
  visibleModal: SettingsModal | undefined = undefined;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /** Takes only the index of a tab; a server's action may carry anything. */
  setTabIndex(index: unknown): void {
    if (typeof index === 'number' && tabOptions[index]) this.tabIndex = index;
  }

  showModal(modal: SettingsModal): void {
    this.visibleModal = modal;
  }

  closeModal(): void {
    this.visibleModal = undefined;
  }
}
