/*
 * Renders the header of the download screen in two forms: the normal one with the title and two
 * icons, and the one for selection mode with the number of selected tasks. The check icon sets
 * `isEditing` on the shared controller, which swaps the forms. The close button and the back key
 * clear it again, and with it the selection.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import {
  BackButton,
  CloseButton,
  Header as KitHeader,
  PressableIcon,
  useBackKey,
} from '@/components';
import { navigate } from '@/services/navigation';
import { spacing } from '@/theme';
import { IMG_DOWNLOAD_TITLE } from '@/theme/pictures';
import { DownloadController } from './DownloadController';

/** Index of the tab "下载设置" on the settings screen. */
const DOWNLOAD_SETTINGS_TAB = 2;

const startEditing = () => DownloadController.shared().setEditing(true);

/**
 * The result true reports the back action as handled, so that it ends selection mode instead of
 * leaving the screen.
 */
function stopEditing(): true {
  DownloadController.shared().setEditing(false);
  return true;
}

/**
 * A component of its own because it uses a hook: the back key is intercepted only while this
 * header is mounted, and a hook could not be called conditionally in `DownloadHeader`.
 */
const SelectionHeader = observer(() => {
  // `selected` is an observable set, so reading its size below keeps the title current while tasks
  // are toggled.
  const { selected, isSelectedAll, didSelectAllButtonClicked } = DownloadController.shared();
  useBackKey(stopEditing);
  return (
    <KitHeader
      title={`已选择 ${selected.size} 项`}
      LeftActionComponent={<CloseButton beforeBack={stopEditing} />}
      rightText={isSelectedAll ? '取消全选' : '全选'}
      onRightPress={didSelectAllButtonClicked}
    />
  );
});

export const DownloadHeader = observer(() => {
  if (DownloadController.shared().isEditing) return <SelectionHeader />;
  return (
    <KitHeader
      LeftActionComponent={
        <View style={styles.side}>
          <BackButton />
          <Image source={IMG_DOWNLOAD_TITLE} accessibilityLabel="下载管理" style={styles.title} />
        </View>
      }
      RightActionComponent={
        <View style={[styles.side, styles.actions]}>
          <PressableIcon
            icon="check_square"
            size={24}
            accessibilityLabel="选择"
            onPress={startEditing}
          />
          <PressableIcon
            icon="setting_1"
            size={24}
            accessibilityLabel="下载设置"
            onPress={() => navigate('Settings', { tabIndex: DOWNLOAD_SETTINGS_TAB })}
          />
        </View>
      }
    />
  );
});

const styles = StyleSheet.create({
  side: { flexDirection: 'row', alignItems: 'center' },
  title: { width: 75, height: 18 },
  actions: { gap: spacing.$14 },
});
