import { shareText } from '@/media';
import { copy } from '@/services/clipboard';
import { emitter } from '@/services/emitter';
import { goBack } from '@/services/navigation';
import { showConfirmModal } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { colors } from '@/theme';
import { IMG_MODAL_BANNER_REMOVE } from '@/theme/pictures';
import { type SourceParseRecord, SourceParseRecordStore } from './SourceParseRecordStore';

/** What the user can do with the links that he had extracted. */
export class SourceParseRecordsController {
  static readonly shared = single(() => new SourceParseRecordsController());

  didClearButtonClicked = (): void => {
    const { recordList, clearAllRecords } = SourceParseRecordStore.shared();
    if (!recordList.length) return;
    showConfirmModal({
      bannerImage: IMG_MODAL_BANNER_REMOVE,
      bannerImageStyle: { width: 277, height: 96 },
      title: '温馨提示',
      description: '确定要清空全部链接提取记录吗？清空后不可恢复',
      confirmButtonText: '清空',
      confirmButtonStyle: { backgroundColor: colors.errorBackground },
      confirmButtonTextStyle: { color: colors.error },
      onConfirm: clearAllRecords,
    });
  };

  didItemDeleteButtonClicked = ({ uid }: SourceParseRecord): void =>
    SourceParseRecordStore.shared().removeRecord(uid);

  didItemCopyButtonClicked = ({ content }: SourceParseRecord): void => copy(content);

  didItemShareButtonClicked = ({ content }: SourceParseRecord): Promise<void> =>
    shareText({ title: '分享链接', text: content }).catch((error) =>
      reportFailure(error, '分享失败'),
    );

  didItemRedoButtonClicked = ({ content }: SourceParseRecord): void => {
    goBack();
    emitter.emit('clipboardLinkParseSingle', content);
  };
}
