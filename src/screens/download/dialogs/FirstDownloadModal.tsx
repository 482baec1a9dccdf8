/*
 * Shows one picture that explains the download manager, with a round close button below it. Both
 * close the modal, but only a press on the picture is reported to analytics.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { getDialogContentWidth, ImageButton, type OpenModal, PressableIcon } from '@/components';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { colors } from '@/theme';
import { IMG_DOWNLOAD_FIRST_DOWNLOAD_MODAL } from '@/theme/pictures';

/**
 * Design size of the picture, which serves both as the upper limit and as the source of its
 * proportions.
 */
const PICTURE = { width: 326, height: 375 };

/** Explains on the first download where files are saved. */
export function FirstDownloadModal({ modal }: { modal: OpenModal<'FirstDownloadModal'> }) {
  // Narrow windows shrink the picture and wide ones never enlarge it. At a width of 300, the
  // height becomes 300 * 375 / 326, about 345.
  const width = Math.min(PICTURE.width, getDialogContentWidth(useWindowDimensions().width));

  function pressPicture() {
    UmengHelper.onEvent(UmengEventId.EventClickDownloadDialogBackground);
    modal.closeModal();
  }

  return (
    <View style={styles.column}>
      <ImageButton
        source={IMG_DOWNLOAD_FIRST_DOWNLOAD_MODAL}
        width={width}
        height={(width * PICTURE.height) / PICTURE.width}
        accessibilityLabel="已加入下载，点右上角的下载管理查看进度"
        activeOpacity={1}
        onPress={pressPicture}
      />
      <PressableIcon
        icon="close_1"
        size={14}
        color={colors.white}
        accessibilityLabel="关闭"
        containerStyle={styles.close}
        onPress={() => modal.closeModal()}
      />
    </View>
  );
}

/**
 * With box-none, the column itself takes no touches, only the picture and the button do.
 */
const styles = StyleSheet.create({
  // Equal padding at the top and bottom keeps the image centred.
  column: { paddingVertical: 56, alignItems: 'center', pointerEvents: 'box-none' },
  close: {
    position: 'absolute',
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    width: 32,
    height: 32,
    borderRadius: 16,
    backgroundColor: '#FFFFFF36',
  },
});
