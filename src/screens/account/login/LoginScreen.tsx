/*
 * Lays out the login page: the phone form with its terms row, the other ways to log in below, and
 * the consent dialog. Taps go to one `LoginController` that lives as long as the screen, and the
 * row and the dialog read that same controller. While its submission is busy, the login buttons
 * are disabled. The header comes after the scroll view and is positioned absolutely, so it lies
 * over the banner and stays in place while the page scrolls.
 */
import { observer } from 'mobx-react-lite';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { BackButton, Button, Header, Screen, Text, WideButton } from '@/components';
import { CommonConfigStore } from '@/services/config';
import { getLastLoginMethod, getLastLoginPhoneBubbleSlot } from '@/services/user';
import { colors, radius, scale, spacing } from '@/theme';
import { type IconKey, IMG_LOGIN_BANNER_DEFAULT } from '@/theme/pictures';
import { useController } from '../common/hooks';
import { PhoneCodeFields } from '../common/PhoneCodeFields';
import { AgreementRow, ConsentDialog } from './consent';
import { LoginController } from './LoginController';

interface WayProps {
  text: string;
  icon: IconKey;
  disabled: boolean;
  /**
   * Shows the bubble that marks the way used last time.
   */
  wasLast?: boolean;
  onPress(): void;
}

/**
 * `icon` and `wasLast` are taken out, so the spread passes just the text, `disabled` and `onPress`
 * to the button. The bubble ignores touches, so a tap on it reaches the button beneath.
 */
const OtherWay = ({ icon, wasLast, ...button }: WayProps) => (
  <View>
    <Button
      {...button}
      type="text"
      vertical
      gap={6}
      iconProps={{ icon, size: 26, containerStyle: styles.sign }}
      textProps={{ size: '12', style: styles.wayLabel }}
      style={styles.way}
    />
    {wasLast && (
      <View pointerEvents="none" style={styles.bubble}>
        <Text text="上次登录" size="10" style={styles.bubbleText} />
      </View>
    )}
  </View>
);

export const LoginScreen = observer(() => {
  const login = useController(() => new LoginController());
  // Read while rendering, so that the `observer` renders again when a request starts or ends.
  const { isBusy } = login.form.submission;
  return (
    <Screen safeAreaEdges={['bottom']}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <Image source={IMG_LOGIN_BANNER_DEFAULT} style={styles.banner} />
        <View style={styles.form}>
          <Text text="手机号登录" size="20" weight="600" />
          <PhoneCodeFields form={login.form} onSendCode={login.sendCode} />
          <WideButton text="登录" disabled={isBusy} onPress={login.logInByPhone} />
          <AgreementRow login={login} />
        </View>
        <Text text="其他登录方式" size="12" style={styles.caption} />
        <View style={styles.ways}>
          <OtherWay
            text="微信登录"
            icon="wechat_1"
            disabled={isBusy}
            wasLast={getLastLoginPhoneBubbleSlot(getLastLoginMethod()) === 'wechat'}
            onPress={login.logInByWechat}
          />
          {CommonConfigStore.shared().isShowAppScanLogin && (
            <OtherWay
              text="另一设备登录"
              icon="same_account_login"
              disabled={isBusy}
              onPress={login.logInByOtherDevice}
            />
          )}
        </View>
      </ScrollView>
      <Header LeftActionComponent={<BackButton />} containerStyle={styles.header} />
      <ConsentDialog login={login} />
    </Screen>
  );
});

/**
 * `flexGrow` on both the page and the form gives spare height to the form, which pushes the other
 * ways to the bottom of a tall screen; on a short one the page scrolls. The bubble starts at 50
 * and is 52 wide, so it ends 14 beyond the button's width of 88.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  header: { position: 'absolute' },
  banner: { width: '100%', height: 240 * scale },
  form: { flexGrow: 1, gap: spacing.$16, padding: spacing.$24 },
  caption: { textAlign: 'center', color: colors.textDim },
  ways: { flexDirection: 'row', justifyContent: 'center', gap: spacing.$24, padding: spacing.$24 },
  way: { width: 88 },
  sign: { padding: spacing.$10, borderRadius: 23, backgroundColor: colors.white },
  wayLabel: { color: colors.textSecondary },
  bubble: {
    position: 'absolute',
    top: -10,
    left: 50,
    width: 52,
    paddingVertical: spacing.$2,
    borderRadius: radius.$8,
    borderBottomLeftRadius: radius.$2,
    backgroundColor: colors.tint,
  },
  bubbleText: { textAlign: 'center', color: colors.white },
});
