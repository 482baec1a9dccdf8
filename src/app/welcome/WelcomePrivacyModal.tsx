/*
 * Asks for consent to the two agreements in a dialog whose text scrolls between a fixed title and
 * two buttons. The component keeps no state of its own: `visible` opens it and `onAgree` reports
 * consent, so the owner has to hide it. Refusing only raises an alert on top, and the dialog is
 * still there once the alert is dismissed.
 */
import { Alert, Image, ScrollView, StyleSheet, Text, useWindowDimensions } from 'react-native';
import { Button, Modal, Text as Title } from '@/components';
import { Gradient } from '@/platform/views';
import { clamp } from '@/services/clamp';
import { toPrivacy, toUserAgreement } from '@/services/webPages';
import { colors, gradients, radius, spacing } from '@/theme';
import { IMG_LOGIN_AGREEMENT_MODAL_BANNER } from '@/theme/pictures';

/**
 * Continues the sentence that the link to the privacy policy ends, which is why it begins with a
 * comma.
 */
const permissions =
  '，您需要同意并接受全部条款后才能继续使用我们的服务。在使用时需要连接网络，产生的流量费用请咨询当地运营商。为了完成对照片和视频的编辑和保存服务，我们会向您申请相册权限。为了给您推送及时的应用信息，还会向您申请通知权限。';

/**
 * The alert's one button has no handler: it dismisses the alert and changes nothing else.
 */
const refuse = (): void =>
  Alert.alert('提示', '请阅读并同意《服务协议》和《隐私政策》后继续使用。', [{ text: '知道了' }]);

interface Props {
  visible: boolean;
  onAgree(): void;
}

/** Asks for consent to the agreements before the first use. Only agreeing closes it. */
export function WelcomePrivacyModal({ visible, onAgree }: Props) {
  const { height } = useWindowDimensions();
  // Limits the text, not the card, so that the buttons below stay on the screen. A window 800 high
  // gives 368; one of 400 gives 184, which is raised to 200, and one of 1100 gives 506, which is
  // cut to 480.
  const maxHeight = clamp(Math.round(height * 0.46), 200, 480);
  return (
    <Modal isVisible={visible}>
      <Gradient colors={gradients.dialog} style={styles.card}>
        <Image source={IMG_LOGIN_AGREEMENT_MODAL_BANNER} style={styles.banner} />
        <Title text="欢迎使用Tamble" size="20" weight="600" />
        <ScrollView style={{ maxHeight }} contentContainerStyle={styles.paragraphs}>
          <Text style={styles.text}>
            {'  感谢您信任并使用Tamble！在您开始使用前，请仔细阅读'}
            <Text style={styles.link} onPress={toUserAgreement}>
              《服务协议》
            </Text>
            和
            <Text style={styles.link} onPress={toPrivacy}>
              《隐私政策》
            </Text>
            {permissions}
          </Text>
          <Text style={styles.text}>
            {
              '  我们非常重视您的个人信息安全和隐私保护，承诺将尽全力保护您的个人信息及合法权益，感谢您的信任！'
            }
          </Text>
        </ScrollView>
        <Button type="primary" text="同意并继续" style={styles.agree} onPress={onAgree} />
        <Button
          type="text"
          text="不同意"
          textProps={{ size: '14', style: styles.refuse }}
          hitSlop={{ top: 12, bottom: 12, left: 20, right: 20 }}
          onPress={refuse}
        />
      </Gradient>
    </Modal>
  );
}

/**
 * The card centres its children at their own width, so `agree` needs `alignSelf` to span it.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: spacing.$12, padding: spacing.$20, borderRadius: radius.$16 },
  banner: { width: 240, height: 99, resizeMode: 'contain' },
  paragraphs: { gap: spacing.$8 },
  text: { fontSize: 14, lineHeight: 22, color: colors.textDim },
  link: { color: colors.link },
  agree: { alignSelf: 'stretch', height: 48, borderRadius: radius.$12 },
  refuse: { color: colors.textDim },
});
