/*
 * Draws the bar that applies bulk actions to the controller's selection. It observes the
 * selection, so the counter and the select-all state follow each toggle, and it hands the selected
 * records to the shared action functions unchanged.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components';
import { JoinedActions, JoinedMainAction, ToggleAction } from '@/screens/source-parse';
import { radius, spacing } from '@/theme';
import {
  didCopyLinkButtonClicked,
  didCopyTextButtonClicked,
  didDownloadPosterButtonClicked,
  didExportExcelButtonClicked,
  didSaveToAlbumButtonClicked,
} from '../store/actions';
import { WechatVideoContentController } from '../store/WechatVideoContentController';

/**
 * Each `act` takes the array of records, which lets one loop render all four buttons. Saving is
 * separate because its label carries the count.
 */
const ACTIONS = [
  { text: '链接', icon: 'link_1', act: didCopyLinkButtonClicked },
  { text: '文案', icon: 'copy_2', act: didCopyTextButtonClicked },
  { text: '封面', icon: 'image_download', act: didDownloadPosterButtonClicked },
  { text: '导出', icon: 'export_1', act: didExportExcelButtonClicked },
] as const;

/** Actions for the selected records. */
export const Toolbar = observer(() => {
  const { selected, isSelectedAll, didSelectAllButtonClicked } =
    WechatVideoContentController.shared();
  // Buttons stay enabled with nothing selected, because the actions answer an empty array with a
  // toast. The save label shows the number of records, not files: one selected post with five
  // pictures still counts as 1.
  return (
    <View style={styles.bar}>
      {ACTIONS.map(({ text, icon, act }) => (
        <Button
          key={text}
          text={text}
          textProps={{ size: '10' }}
          iconProps={{ icon, size: 17 }}
          vertical
          gap={1}
          enableHaptics
          style={styles.small}
          onPress={() => act(selected)}
        />
      ))}
      <JoinedActions flex={1}>
        <ToggleAction
          flex={1}
          text="全选"
          isOn={isSelectedAll}
          onPress={didSelectAllButtonClicked}
        />
        <JoinedMainAction
          flex={1.5}
          text={selected.length ? `保存（${selected.length}）` : '保存'}
          onPress={() => didSaveToAlbumButtonClicked(selected)}
        />
      </JoinedActions>
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: spacing.$4,
    paddingHorizontal: spacing.page,
    paddingBottom: spacing.$8,
  },
  small: { width: 40, height: 43, borderRadius: radius.$10 },
});
