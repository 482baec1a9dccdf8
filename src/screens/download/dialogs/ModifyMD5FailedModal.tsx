/*
 * Tells that changing the MD5 has failed and offers support or a plain dismissal. Visibility lives
 * in the controller, so closing means setting it to false there.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useAfterHiding } from '@/components';
import { toKeFu } from '@/services/webPages';
import { spacing } from '@/theme';
import { IMG_MODAL_BANNER_QUESTION } from '@/theme/pictures';
import { DownloadController } from '../manager/DownloadController';
import { DialogButton } from './DialogButton';
import { ResultDialog } from './ResultDialog';

export const ModifyMD5FailedModal = observer(() => {
  const { isMD5FailedModalVisible, md5SourceTypeName, setMD5FailedModalVisible } =
    DownloadController.shared();
  // Holds what should happen once the dialog is hidden; its run is passed as the hide callback
  // below.
  const after = useAfterHiding();
  const close = () => setMD5FailedModalVisible(false);

  function askSupport() {
    // Remembered before closing, so that the support page opens after the dialog has gone and not
    // on top of it.
    after.remember(toKeFu);
    close();
  }

  return (
    <ResultDialog
      isVisible={isMD5FailedModalVisible}
      banner={IMG_MODAL_BANNER_QUESTION}
      title={`${md5SourceTypeName}MD5修改失败`}
      onClose={close}
      onModalHide={after.run}
    >
      <View style={styles.buttons}>
        <DialogButton type="assistant" text="联系客服" style={styles.half} onPress={askSupport} />
        <DialogButton type="primary" text="我知道了" style={styles.half} onPress={close} />
      </View>
    </ResultDialog>
  );
});

/**
 * Equal flex splits the row evenly between both buttons.
 */
const styles = StyleSheet.create({
  buttons: { alignSelf: 'stretch', flexDirection: 'row', gap: spacing.$16 },
  half: { flex: 1 },
});
