/*
 * Shows the bulk actions above a homepage's works, together with the switch for automatic parsing
 * and its help icon. The actions work on the successfully parsed works, so their reach grows as
 * results come in. Covers and videos go through `save`, which needs at least one finished work;
 * the copy and export methods of the controller check for an empty list themselves.
 */
import { observer } from 'mobx-react-lite';
import type { GestureResponderEvent } from 'react-native';
import { PressableIcon, Switch, Text } from '@/components';
import { showToast } from '@/services/overlays';
import {
  type BulkHeaderProps,
  ResultHeader,
  SmallActions,
  WideAction,
} from '../../frame/ResultHeader';
import { afterDownloadAnimation, pointOf } from '../../saving/saveFromTap';
import type { SourceParseMixProfilePendingController } from './SourceParseMixProfilePendingController';
import type { SourceParsePendingItem } from './SourceParsePendingItem';

interface Props extends BulkHeaderProps {
  works: SourceParseMixProfilePendingController;
}

/** Can extract all works of a homepage automatically, and has actions for the finished ones. */
export const ContentProfilePendingHeader = observer(({ works, ...page }: Props) => {
  if (!works.sourceList.length) return null;
  // With 10 works listed and 3 parsed successfully, the wide button shows "保存视频（3）".
  const done = works.successSourceList;

  // The empty check comes before the animation, so nothing flies when there is nothing to save.
  // `run` is called without its controller, which relies on the controller's automatic binding.
  const save = (event: GestureResponderEvent, run: (items: SourceParsePendingItem[]) => void) => {
    if (!done.length) return showToast('请先解析要下载的素材');
    afterDownloadAnimation(pointOf(event), () => run(done), done.length);
  };
  return (
    <ResultHeader
      {...page}
      middle={
        <>
          <Text text="自动解析视频链接" size="12" numberOfLines={1} />
          <PressableIcon
            icon="help_3"
            size={14}
            accessibilityLabel="自动解析说明"
            hitSlop={8}
            onPress={() => works.setAutoParsingDescriptionModalVisible(true)}
          />
          <Switch
            size="small"
            value={works.isAutoParse}
            accessibilityLabel="自动解析视频链接"
            onValueChange={works.setAutoParse}
          />
        </>
      }
    >
      <SmallActions
        onLinks={() => works.didCopyLinkButtonClicked(done)}
        onTexts={() => works.didCopyTextButtonClicked(done)}
        onCovers={(event) => save(event, works.didDownloadPosterButtonClicked)}
        onExport={works.didExportExcelButtonClicked}
      />
      <WideAction
        flex={1}
        type="primary-linear-gradient"
        text={`保存视频（${done.length}）`}
        onPress={(event) => save(event, works.didDownloadVideoButtonClicked)}
      />
    </ResultHeader>
  );
});
