/*
 * Shows the browser's settings in a bottom sheet, with a row that clears site data and a control
 * that picks the simulated device. The sheet holds no state of its own: visibility and the chosen
 * mode live in the shared SniffController, and the handlers go straight back to it, which
 * re-renders the sheet.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { Button, Modal, SegmentedControl, SelectionSheet, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { SniffController } from '../store/SniffController';
import { uaModeOptions } from '../store/uaModes';

export const SettingsModal = observer(() => {
  const controller = SniffController.shared();
  // Read here and not just in renderItem, so tracking doesn't depend on when SegmentedControl
  // calls that function. The index picks the active or inactive icon.
  const { uaModeIndex } = controller;
  // Shared by the backdrop and the sheet's own close button. The other controller methods below
  // are passed as bare references, so they must work without a receiver.
  const close = () => controller.setSettingsModalVisible(false);
  return (
    <Modal model="sheet" isVisible={controller.isSettingsModalVisible} onBackdropPress={close}>
      <SelectionSheet title="浏览器设置" onClose={close}>
        <Text text="常规" size="13" style={styles.section} />
        <Button
          text="清除所有网站数据和登录状态"
          textProps={{ size: '14', weight: '500' }}
          rightIconProps={{ icon: 'arrow_black', size: 12, color: colors.textDim }}
          style={styles.row}
          onPress={controller.didClearCacheButtonClicked}
        />
        <View style={styles.row}>
          <Text text="模拟浏览终端" size="14" weight="500" />
          <SegmentedControl
            values={uaModeOptions}
            selectedIndex={uaModeIndex}
            style={styles.devices}
            onChange={controller.setUAModeIndex}
            renderItem={({ item, index }) => (
              <Image
                source={index === uaModeIndex ? item.activeIcon : item.inactiveIcon}
                accessibilityLabel={item.label}
                style={styles.device}
              />
            )}
          />
        </View>
      </SelectionSheet>
    </Modal>
  );
});

/**
 * The 38 high control leaves 8 above and below it in a 54 high row.
 */
const styles = StyleSheet.create({
  section: { color: colors.textHint },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 54,
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$12,
    backgroundColor: colors.fill,
  },
  devices: { width: 156, height: 38, backgroundColor: colors.border },
  device: { width: 22, height: 22 },
});
