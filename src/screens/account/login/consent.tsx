/*
 * Renders the row and the dialog in which the user accepts the terms, both tied to the state of
 * the login controller. Confirming records the consent and closing hides the dialog, but the
 * waiting action is settled only by `onModalHide`, through `didConsentDialogHide`.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Dialog, Radio } from '@/components';
import { toPrivacy, toUserAgreement } from '@/services/webPages';
import { colors, spacing } from '@/theme';
import { IMG_LOGIN_AGREEMENT_MODAL_BANNER } from '@/theme/pictures';
import type { LoginController } from './LoginController';

/**
 * Nested texts inherit size and colour from the text around them, so the links fit both the row
 * and the dialog and set only their own tint.
 */
const Links = () => (
  <Text>
    <Text style={styles.link} onPress={toUserAgreement}>
      《用户协议》
    </Text>
    和
    <Text style={styles.link} onPress={toPrivacy}>
      《隐私政策》
    </Text>
  </Text>
);

/**
 * Needs its own `observer`, as the parent passes the controller without reading `hasAgreed`.
 */
export const AgreementRow = observer(({ login }: { login: LoginController }) => (
  <View style={styles.row}>
    <Radio
      checked={login.hasAgreed}
      onChange={login.setAgreed}
      size={16}
      hitSlop={12}
      accessibilityLabel="同意用户协议和隐私政策"
    />
    <Text style={styles.text}>
      我已阅读并同意
      <Links />
    </Text>
  </View>
));

/**
 * Refusing or tapping the backdrop just closes the dialog. `hasAgreed` then stays false, which
 * makes the controller drop the action.
 */
export const ConsentDialog = observer(({ login }: { login: LoginController }) => (
  <Dialog
    isVisible={login.isAskingConsent}
    bannerImage={IMG_LOGIN_AGREEMENT_MODAL_BANNER}
    bannerImageStyle={styles.banner}
    title="请先阅读并同意用户协议和隐私政策"
    titleStyle={styles.title}
    extra={
      <Text style={styles.links}>
        <Links />
      </Text>
    }
    cancelButtonText="不同意"
    confirmButtonText="同意并继续"
    onConfirm={() => login.setAgreed(true)}
    closeAction={login.closeConsentDialog}
    onBackdropPress={login.closeConsentDialog}
    onModalHide={login.didConsentDialogHide}
  />
));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.$6 },
  text: { fontSize: 12, color: colors.textDim },
  link: { color: colors.tint },
  banner: { width: 240, height: 99 },
  title: { fontSize: 16 },
  links: { marginTop: -spacing.$12, fontSize: 14, textAlign: 'center', color: colors.textDim },
});
