/*
 * Shows the dialog with the link of a received package and lets the user copy it. Whether it is
 * visible and what it shows both come from the shared package controller, so it opens when that
 * controller has checked the login and has the details. Closing it leaves the details loaded, and
 * the next tap on the receive button can show them at once.
 */
import { observer } from 'mobx-react-lite';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { AutoImage, Button, DialogCard, Modal, PressableIcon, Text } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import { IMG_DECORATION_VIP_2, IMG_MODAL_BANNER_BAIDU_PAN } from '@/theme/pictures';
import { MaterialLibraryVipPackageController } from './MaterialLibraryVipPackageController';

export const ReceivedModal = observer(() => {
  const store = MaterialLibraryVipPackageController.shared();
  // Also used when the modal reports an error. Otherwise the flag would stay true, and setting it
  // to true again would change nothing.
  const hide = () => store.setReceivedModalVisible(false);
  const look = {
    textProps: { size: '15', weight: '500' },
    radius: radius.$12,
    style: $styles.flex1,
  };
  // The copy button doesn't call hide, because the controller closes the dialog itself once it has
  // a link to copy.
  return (
    <Modal isVisible={store.isReceivedModalVisible} onError={hide}>
      <DialogCard>
        <AutoImage source={IMG_DECORATION_VIP_2} maxHeight={80} style={styles.decoration} />
        <Image source={IMG_MODAL_BANNER_BAIDU_PAN} resizeMode="contain" style={styles.banner} />
        <Text text="素材包领取成功" size="18" weight="600" />
        <Text text="复制网盘链接，在百度网盘里提取素材吧" size="13" style={styles.hint} />
        {/* The code to open the folder comes last. */}
        <ScrollView style={styles.link} contentContainerStyle={styles.linkText}>
          <Text text={store.vipPackage?.pan_text} size="13" selectable />
        </ScrollView>
        <View style={styles.buttons}>
          <Button {...look} type="info" text="取消" onPress={hide} />
          <Button {...look} type="primary" text="复制链接" onPress={store.didCopyButtonClicked} />
        </View>
        <PressableIcon
          icon="close_1"
          size={12}
          accessibilityLabel="关闭"
          containerStyle={styles.close}
          onPress={hide}
        />
      </DialogCard>
    </Modal>
  );
});

/**
 * The link's box is as high as its text up to 160 and scrolls beyond that, so a long text doesn't
 * push the buttons away.
 */
const styles = StyleSheet.create({
  decoration: { position: 'absolute', top: 0, right: 0 },
  banner: { width: '100%', height: 96 },
  hint: { color: colors.textDim },
  link: {
    alignSelf: 'stretch',
    flexGrow: 0,
    maxHeight: 160,
    borderRadius: radius.$10,
    backgroundColor: colors.fill,
  },
  linkText: { padding: spacing.$12 },
  buttons: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    gap: 12,
    height: 44,
    marginTop: spacing.$8,
  },
  close: { position: 'absolute', top: spacing.$16, right: spacing.$16 },
});
