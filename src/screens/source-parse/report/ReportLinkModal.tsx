/*
 * Draws the dialog for reporting a link from the state of the shared ReportLinkModalController.
 * showReportLinkModal changes that state, so it can be called from outside the component tree
 * while the dialog is rendered elsewhere. Both members of the hook's result are module-level
 * values, so a new render of the screen doesn't mount the dialog anew.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Dialog, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { IMG_MODAL_BANNER_REPORT } from '@/theme/pictures';
import { PasteBox } from '../frame/PasteBox';
import { ReportLinkModalController, showReportLinkModal } from './ReportLinkModalController';

/** Can only be closed with its buttons. */
const ReportLinkModal = observer(() => {
  // The methods can be taken off the controller because it binds them. Closing only hides the
  // dialog; the link is replaced by the next call of show.
  const { isVisible, link, model, setLink, setVisible, didConfirmButtonClicked } =
    ReportLinkModalController.shared();
  return (
    <Dialog
      isVisible={isVisible}
      bannerImage={IMG_MODAL_BANNER_REPORT}
      bannerImageStyle={{ width: 277, height: 96 }}
      title="请输入要上报的链接"
      description="上报结果可在「我的」—「上报反馈」里查看"
      extra={
        model === 'edit' ? (
          <PasteBox value={link} lines={3} placeholder="请输入链接" onChangeText={setLink} />
        ) : (
          <View style={styles.link}>
            <Text text={link} size="13" numberOfLines={3} />
          </View>
        )
      }
      confirmButtonText="上报"
      closeAction={() => setVisible(false)}
      onConfirm={didConfirmButtonClicked}
    />
  );
});

/** Returns the dialog, to be rendered once by the screen, and the function that opens it. */
export const useReportLink = () => ({ ReportLinkModal, showReportLinkModal });

const styles = StyleSheet.create({
  link: {
    padding: spacing.$10,
    borderRadius: radius.$8,
    backgroundColor: colors.background,
  },
});
