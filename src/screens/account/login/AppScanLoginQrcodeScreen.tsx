/*
 * Draws the login code in a fixed square, with a spinner or a cover on top depending on the
 * controller's `stage`. `useController` requests the first code on mount and stops the polling on
 * unmount. The button on a cover calls `setup` again, which starts over with a new code.
 */
import { observer } from 'mobx-react-lite';
import encodeQR from 'qr';
import { memo } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Button, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { AccountPage, CentredCard, Note } from '../common/AccountPage';
import { useController } from '../common/hooks';
import { AppScanLoginQrcodeController } from './AppScanLoginQrcodeController';

const SIDE = 220;

/**
 * Memoised by `text`, so going from `shown` to `scanned` does not encode the same code again.
 */
const QrCode = memo(({ text }: { text: string }) => {
  // Scanners need a margin of four modules around the code.
  const rows = encodeQR(text, 'raw', { ecc: 'medium', border: 4 });
  // Each dark module becomes a unit square: the one at x 5, y 4 gives `M5 4h1v1h-1z`. Light ones
  // give an empty string, which vanishes in the join.
  const path = rows.flatMap((row, y) =>
    row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : '')),
  );
  // The view box counts modules, so 33 rows including the margin are scaled to 220, about 6.7 for
  // each module.
  return (
    <Svg width={SIDE} height={SIDE} viewBox={`0 0 ${rows.length} ${rows.length}`}>
      <Path d={path.join('')} fill={colors.black} />
    </Svg>
  );
});

/**
 * After expiry the old code stays beneath the nearly opaque white. After a failed request there is
 * none, because `loading` has cleared it.
 */
const Cover = (props: { text: string; action: string; onPress(): void }) => (
  <View style={styles.cover}>
    <Text text={props.text} weight="500" />
    <Button
      type="primary"
      text={props.action}
      textProps={{ size: '14' }}
      radius={radius.$18}
      style={styles.again}
      onPress={props.onPress}
    />
  </View>
);

export const AppScanLoginQrcodeScreen = observer(() => {
  // `setup` can be taken off the controller because `autoBind` ties it to its instance.
  const { stage, qrcode, setup } = useController(() => new AppScanLoginQrcodeController());
  return (
    <AccountPage title="另一设备登录">
      <CentredCard>
        <View testID="login-code" style={styles.code}>
          {!!qrcode && <QrCode text={qrcode} />}
          {stage === 'loading' && <ActivityIndicator color={colors.tint} />}
          {stage === 'failed' && (
            <Cover text="加载失败，请重试" action="重新加载" onPress={setup} />
          )}
          {stage === 'expired' && <Cover text="二维码已失效" action="点击刷新" onPress={setup} />}
        </View>
        <Note text="请用已登录的设备打开「我的 - 扫码登录」扫描" />
        {stage === 'scanned' && (
          <Text text="已扫描，请在另一台设备上确认" size="14" weight="500" style={styles.scanned} />
        )}
      </CentredCard>
    </AccountPage>
  );
});

const styles = StyleSheet.create({
  code: { width: SIDE, height: SIDE, justifyContent: 'center', backgroundColor: colors.white },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$12,
    backgroundColor: 'rgba(255, 255, 255, 0.95)',
  },
  again: { height: 36, paddingHorizontal: spacing.$24 },
  scanned: { color: colors.success },
});
