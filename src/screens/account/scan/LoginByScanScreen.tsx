import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button, Card, FastImageUrlAspect, Text, useContentScale } from '@/components';
import { CameraPreview } from '@/platform/views';
import { copy } from '@/services/clipboard';
import { openAppSettings } from '@/services/permissions';
import { $styles, colors, radius, spacing } from '@/theme';
import { AccountPage, Note } from '../common/AccountPage';
import { useController, useLoginRequired } from '../common/hooks';
import { LoginByScanController } from './LoginByScanController';

const Refused = () => (
  <View style={styles.refused}>
    <Text text="需要相机权限才能扫码" size="15" style={styles.refusedText} />
    <Button
      type="primary"
      text="去设置"
      textProps={{ size: '14' }}
      radius={radius.$18}
      style={styles.settings}
      onPress={openAppSettings}
    />
  </View>
);

export const LoginByScanScreen = observer(() => {
  useLoginRequired();
  const scan = useController(() => new LoginByScanController());
  const { banner, website } = scan.config ?? {};
  const { width } = useContentScale();
  return (
    <AccountPage title="扫码登录">
      <View style={styles.camera}>
        {scan.hasPermission && (
          <CameraPreview
            style={$styles.flex1}
            onScanned={scan.didScan}
            onError={scan.didCameraFail}
          />
        )}
        {scan.hasPermission === false && <Refused />}
      </View>
      <Note text="请扫描电脑端、网页端或另一台手机上的登录二维码" />
      {scan.hasCameraFailed && <Note text="相机不可用" isWarning />}
      {!!banner && <FastImageUrlAspect uri={banner} layoutWidth={width} />}
      {!!website && (
        <Card style={styles.website}>
          <Text text={website} size="14" numberOfLines={2} style={$styles.flex1} />
          <Button
            type="text"
            text="复制"
            textProps={{ size: '14' }}
            hitSlop={12}
            onPress={() => copy(website)}
          />
        </Card>
      )}
    </AccountPage>
  );
});

const styles = StyleSheet.create({
  camera: {
    aspectRatio: 1,
    overflow: 'hidden',
    borderRadius: radius.$16,
    backgroundColor: colors.videoBackground,
  },
  refused: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.$16 },
  refusedText: { color: colors.white },
  settings: { height: 36, paddingHorizontal: spacing.$24 },
  website: { flexDirection: 'row', alignItems: 'center' },
});
