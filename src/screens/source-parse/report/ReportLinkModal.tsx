import { observer } from 'mobx-react-lite';
import { StyleSheet, TextInput, View } from 'react-native';
import { Button, Dialog, Text } from '@/components';
import { paste } from '@/services/clipboard';
import { colors, radius, spacing } from '@/theme';
import { IMG_MODAL_BANNER_REPORT } from '@/theme/pictures';
import { ReportLinkModalController, showReportLinkModal } from './ReportLinkModalController';

const LinkBox = observer(() => {
  const { link, setLink } = ReportLinkModalController.shared();
  const pasteLink = async () => {
    const text = await paste();
    if (text) setLink(text);
  };
  return (
    <View style={styles.column}>
      <TextInput
        multiline
        value={link}
        placeholder="请输入链接"
        placeholderTextColor={colors.textDim}
        textAlignVertical="top"
        style={styles.box}
        onChangeText={setLink}
      />
      <Button
        type="secondary"
        text="粘贴"
        textProps={{ size: '12', weight: '500' }}
        radius={radius.$8}
        style={styles.paste}
        onPress={pasteLink}
      />
    </View>
  );
});

/** Closes by its own buttons only. */
const ReportLinkModal = observer(() => {
  const { isVisible, link, model, setVisible, didConfirmButtonClicked } =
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
          <LinkBox />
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

/** The dialog, which the screen draws once, and what opens it from anywhere. */
export const useReportLink = () => ({ ReportLinkModal, showReportLinkModal });

const styles = StyleSheet.create({
  column: { alignSelf: 'stretch', gap: spacing.$8 },
  box: {
    height: 80,
    padding: spacing.$10,
    borderRadius: radius.$8,
    backgroundColor: colors.background,
    fontSize: 14,
    lineHeight: 20,
    color: colors.text,
  },
  paste: { alignSelf: 'flex-end', height: 28, paddingHorizontal: spacing.$12 },
  link: {
    padding: spacing.$10,
    borderRadius: radius.$8,
    backgroundColor: colors.background,
  },
});
