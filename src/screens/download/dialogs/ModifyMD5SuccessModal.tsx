/*
 * Shows the new and the old MD5 of a saved file and leads to the place where it was saved. The
 * controller supplies the values, the names used in the title and button, and the key that picks
 * the opener.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { shrinkToFit, Text } from '@/components';
import {
  ANDROID_PUBLIC_DOWNLOAD_AUDIO_OPEN_DOCUMENT_ARG,
  openAlbum,
  openDocumentDir,
} from '@/media';
import { reportFailure } from '@/services/request';
import { colors, spacing } from '@/theme';
import { IMG_DOWNLOAD_NEW_MD5_TAG, IMG_MODAL_BANNER_MD5 } from '@/theme/pictures';
import { DownloadController } from '../manager/DownloadController';
import { DialogButton } from './DialogButton';
import { ResultDialog } from './ResultDialog';

/**
 * Keyed by the controller's md5SourceSaveTo, so each destination it can hold needs an entry here.
 */
const openers = {
  album: openAlbum,
  // Wrapped in a function because this opener needs an argument; both entries can then be called
  // alike, without any.
  document: () => openDocumentDir(ANDROID_PUBLIC_DOWNLOAD_AUDIO_OPEN_DOCUMENT_ARG),
};

export const ModifyMD5SuccessModal = observer(() => {
  const controller = DownloadController.shared();
  const { md5SourceTypeName, md5SourceSaveTo, md5SourceSaveToName } = controller;
  const close = () => controller.setMD5SuccessModalVisible(false);

  function open() {
    // Closing is requested first, and the opener starts right after it without waiting for the
    // hide.
    close();
    // A rejected opener is reported with its own message. By then the dialog has been told to
    // close, so the failure can't be shown inside it.
    openers[md5SourceSaveTo]().catch((error) => reportFailure(error, error.message));
  }

  return (
    <ResultDialog
      isVisible={controller.isMD5SuccessModalVisible}
      banner={IMG_MODAL_BANNER_MD5}
      title={`${md5SourceTypeName}MD5已修改 并已保存到${md5SourceSaveToName}`}
      onClose={close}
    >
      <View style={styles.values}>
        <View style={styles.newValue}>
          <Text
            {...shrinkToFit}
            text={controller.newMD5}
            size="12"
            weight="500"
            style={styles.newText}
          />
          <Image source={IMG_DOWNLOAD_NEW_MD5_TAG} style={styles.tag} />
        </View>
        <View style={styles.oldValue}>
          <Text {...shrinkToFit} text={controller.oldMD5} size="10" style={styles.oldText} />
        </View>
      </View>
      <DialogButton type="primary" text={`去${md5SourceSaveToName}查看`} onPress={open} />
    </ResultDialog>
  );
});

/**
 * Half the height of 40 as radius makes the new value a capsule, and the tag sticks out over its
 * top edge. The old value is rounded only at the bottom, so it seems to hang below the capsule.
 */
const styles = StyleSheet.create({
  values: { alignSelf: 'stretch', alignItems: 'center', paddingTop: spacing.$6 },
  newValue: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    height: 40,
    paddingHorizontal: spacing.$12,
    borderWidth: 1,
    borderColor: colors.tint,
    borderRadius: 20,
    backgroundColor: colors.white,
  },
  newText: { color: colors.tint },
  tag: { position: 'absolute', top: -10, left: 12, width: 44, height: 18 },
  oldValue: {
    maxWidth: '100%',
    paddingHorizontal: spacing.$16,
    paddingVertical: 4,
    borderBottomLeftRadius: 10,
    borderBottomRightRadius: 10,
    backgroundColor: colors.background,
  },
  oldText: { color: colors.palette.neutral500 },
});
