import { makeAutoObservable } from 'mobx';
import { single } from '@/services/single';

export const tabOptions = ['全部', '素材提取', '下载设置', '转码设置'] as const;

export type SettingsModal = 'sourceLayout' | 'threads' | 'retention' | 'nameRule' | 'clipboardTips';

/** The visible tab and dialog. The settings themselves are in the features' stores. */
export class SettingsController {
  static readonly shared = single(() => new SettingsController());

  /** Kept when the screen closes, so that it reopens with the same tab. */
  tabIndex = 0;
  visibleModal: SettingsModal | undefined = undefined;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /**
   * Ignores everything but the index of a tab, because an action of the server may contain any
   * value.
   */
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
