/*
 * Carries out what the buttons of the history screen and its rows ask for. Changes to the list go
 * through SourceParseRecordStore; extracting again goes back and hands the content to the rest of
 * the app as an event. No handler uses "this", so each can be taken off the object and passed on
 * by itself.
 */
import { confirmRemoval } from '@/components';
import { shareText } from '@/media';
import { copy } from '@/services/clipboard';
import { emitter } from '@/services/emitter';
import { goBack } from '@/services/navigation';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { isSingleParseTab } from '../model/configuration';
import { SourceParseController } from '../stores/SourceParseController';
import { type SourceParseRecord, SourceParseRecordStore } from './SourceParseRecordStore';

/** Actions on the history of extracted links. */
export class SourceParseRecordsController {
  static readonly shared = single(() => new SourceParseRecordsController());

  didClearButtonClicked = (): void => {
    // clearAllRecords can be handed over by itself because the store binds its methods.
    const { recordList, clearAllRecords } = SourceParseRecordStore.shared();
    // An empty history asks for no confirmation.
    if (!recordList.length) return;
    confirmRemoval('确定要清空全部链接提取记录吗？清空后不可恢复', '清空', clearAllRecords);
  };

  /**
   * Removes the record at once, without the confirmation that clearing asks for.
   */
  didItemDeleteButtonClicked = ({ uid }: SourceParseRecord): void =>
    SourceParseRecordStore.shared().removeRecord(uid);

  didItemCopyButtonClicked = ({ content }: SourceParseRecord): void => copy(content);

  didItemShareButtonClicked = ({ content }: SourceParseRecord): Promise<void> =>
    shareText({ title: '分享链接', text: content }).catch((error) =>
      reportFailure(error, '分享失败'),
    );

  didItemRedoButtonClicked = ({ content }: SourceParseRecord): void => {
    goBack();
    // Switches to a tab that can show the result.
    const { activeTab, switchToTabByType } = SourceParseController.shared();
    if (!isSingleParseTab(activeTab)) switchToTabByType('source_parse_single');
    // Sent last, after going back and after any switch of tab. The record itself stays in the
    // history.
    emitter.emit('clipboardLinkParseSingle', content);
  };
}
