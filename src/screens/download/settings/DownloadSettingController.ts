/*
 * Holds three independent flags in memory, each changed by its own setter. Components that observe
 * a flag render again when it changes. The setters are bound, so they can be passed on as
 * callbacks. Showing one sheet does not hide another.
 */
import { makeAutoObservable } from 'mobx';
import { single } from '@/services/single';

/** Visibility of the sheets on the settings screen. */
export class DownloadSettingController {
  static readonly shared = single(() => new DownloadSettingController());

  isThreadModalVisible = false;
  isRecordRetentionModalVisible = false;
  isNameRuleModalVisible = false;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  setThreadModalVisible(isVisible: boolean): void {
    this.isThreadModalVisible = isVisible;
  }

  setRecordRetentionModalVisible(isVisible: boolean): void {
    this.isRecordRetentionModalVisible = isVisible;
  }

  setNameRuleModalVisible(isVisible: boolean): void {
    this.isNameRuleModalVisible = isVisible;
  }
}
