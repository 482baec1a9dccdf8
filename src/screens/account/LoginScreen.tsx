/*
 * Shows the login form and leaves its state and rules to a `LoginController`. Typed text goes
 * through the controller's setters, which keep only digits, and comes back as the value of the
 * fields. Both buttons are disabled while a request runs, and the one for the code also during the
 * countdown.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackButton, Button, Header, Screen, Text } from '@/components';
import { spacing } from '@/theme';
import { AgreementRow } from './components/AgreementRow';
import { LoginField } from './components/LoginField';
import { LoginController } from './LoginController';

export const LoginScreen = observer(() => {
  // The initializer runs only for the first render, so the same controller keeps the input and the
  // countdown through all later ones.
  const [form] = useState(() => new LoginController());
  // `unload` becomes the effect's cleanup and stops the countdown's interval. It can be passed
  // without its object because the controller binds its methods.
  useEffect(() => form.unload, []);
  // Reading this inside `observer` renders the screen again at each second of the countdown.
  const { secondsToWait } = form;

  return (
    <Screen keyboardDismissOnBackgroundPress>
      <Header LeftActionComponent={<BackButton />} />
      <View style={styles.content}>
        <Text text="手机号登录" size="20" weight="600" style={styles.title} />
        <LoginField
          placeholder="请输入手机号"
          value={form.phone}
          maxLength={11}
          autoComplete="tel"
          onChangeText={form.setPhone}
        />
        <LoginField
          placeholder="请输入验证码"
          value={form.code}
          maxLength={6}
          autoComplete="sms-otp"
          onChangeText={form.setCode}
        >
          <Button
            type="text"
            text={secondsToWait ? `${secondsToWait}s 后重新获取` : '获取验证码'}
            textProps={{ size: '14' }}
            disabled={form.isBusy || secondsToWait > 0}
            onPress={form.sendCode}
          />
        </LoginField>
        <Button
          type="primary-linear-gradient"
          text="登录"
          textProps={{ weight: '600' }}
          radius={24}
          disabled={form.isBusy}
          onPress={form.logIn}
          style={styles.submit}
        />
        <AgreementRow hasAgreed={form.hasAgreed} onChange={form.setAgreed} />
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  content: { paddingHorizontal: spacing.$24, paddingTop: spacing.$24, gap: spacing.$16 },
  title: { marginBottom: spacing.$16 },
  submit: { height: 48, marginTop: spacing.$8 },
});
