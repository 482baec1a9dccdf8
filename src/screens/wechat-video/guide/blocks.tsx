/*
 * Supplies the two interactive blocks of the binding guide: the customer service QR code and the
 * binding code with its status check. Both observe the authInfo of the shared controller, so a
 * refresh started from either block updates the two together. Where the QR code is missing, a
 * placeholder tells apart being logged out, a failed load and a load still running.
 */
import { observer } from 'mobx-react-lite';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { Button, type ButtonProps, Icon, Text } from '@/components';
import { saveToAlbum, withDownloaded } from '@/media';
import { copy } from '@/services/clipboard';
import { CryptoHelper } from '@/services/crypto';
import { doubleTapGuard } from '@/services/doubleTap';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { UserStore } from '@/services/user';
import { $styles, colors, radius, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { WechatVideoContentController } from '../store/WechatVideoContentController';

/**
 * Created once for the module, so that its state outlasts the renders of the block.
 */
const once = doubleTapGuard<unknown>();

async function onSaveQrCode(url: string): Promise<void> {
  try {
    // The hash turns the URL into a short name without characters that a file name cannot hold,
    // and the same URL gives the same name each time.
    const fileName = `wechat_qrcode_${CryptoHelper.md5(url)}.jpg`;
    await once(url, () =>
      withDownloaded(url, (path) => saveToAlbum({ path, type: 'photo' }), { fileName }),
    );
    // Reached only after the guarded call has resolved; a failed download or save goes to the
    // catch block and is reported there.
    showToast('已保存到相册', { type: 'success' });
  } catch (error) {
    reportFailure(error, '保存失败');
  }
}

/**
 * The props are spread first, so callers cannot override the text size, icon size or style set
 * here. Secondary buttons tint their icon, other types leave its colour unset, and without an icon
 * no icon props are passed.
 */
const Action = ({ icon, type = 'secondary', ...props }: ButtonProps & { icon?: IconKey }) => (
  <Button
    {...props}
    type={type}
    textProps={{ size: '13', weight: '500' }}
    iconProps={icon && { icon, size: 15, color: type === 'secondary' ? colors.tint : undefined }}
    style={styles.action}
  />
);

const MissingQrCode = observer(() => {
  const { authInfo, hasAuthFailed, refreshAuthInfoSilently } =
    WechatVideoContentController.shared();
  const user = UserStore.shared();
  const link = { type: 'text', textProps: { size: '14' }, hitSlop: 20 } as const;
  // Login is checked first, so a user who is logged out is offered the login and not a retry.
  if (!user.isLogin) {
    return <Button {...link} text="登录后查看客服二维码" onPress={() => user.checkLogin()} />;
  }
  // This component renders only when there is no picture URL. An authInfo that has arrived
  // therefore lacks the picture, which counts as a failure just like a failed request; otherwise
  // the spinner would turn forever.
  if (hasAuthFailed || authInfo) {
    return <Button {...link} text="加载失败，请重试" onPress={refreshAuthInfoSilently} />;
  }
  return (
    <>
      <ActivityIndicator color={colors.tint} />
      <Text text="正在加载客服二维码…" size="13" style={styles.dim} />
    </>
  );
});

export const QrBlock = observer(() => {
  // The fallback to an empty object covers both an authInfo that has not loaded and one without
  // WeChat details.
  const { wechat_icon: uri, wechat_id: id } =
    WechatVideoContentController.shared().authInfo?.wechat_info ?? {};
  return (
    <View style={[styles.row, styles.qr]}>
      {uri ? (
        <>
          <Image
            source={{ uri }}
            resizeMode="contain"
            accessibilityLabel="客服二维码"
            style={styles.picture}
          />
          <View style={styles.actions}>
            <Action icon="image_1" text="保存到相册" onPress={() => onSaveQrCode(uri)} />
            <Action icon="copy_1" text="复制微信号" onPress={() => id && copy(id)} />
          </View>
        </>
      ) : (
        <MissingQrCode />
      )}
    </View>
  );
});

export const BindBlock = observer(() => {
  const { authInfo, isBound, didCheckAuthButtonClicked } = WechatVideoContentController.shared();
  const { bind_code: code, user_wx_nickname: nickname } = authInfo?.bind_info ?? {};
  // Once bound, the nickname and a check mark replace the code and its buttons. Until then the
  // status button stays available even if there is no code to show.
  if (isBound) {
    return (
      <View style={[styles.row, styles.bound]}>
        <Text text={nickname} size="14" weight="500" numberOfLines={2} style={$styles.flex1} />
        <Icon icon="check_green" size={16} />
        <Text text="绑定成功" size="13" weight="500" style={styles.success} />
      </View>
    );
  }
  return (
    <View style={styles.row}>
      <View style={styles.code}>
        {code ? (
          <Text text={code} size="18" weight="600" numberOfLines={2} selectable />
        ) : (
          <Text text="暂无绑定码" size="13" style={styles.dim} />
        )}
      </View>
      <View style={styles.actions}>
        {authInfo?.is_available && <Action text="复制" onPress={() => code && copy(code)} />}
        <Action
          type="danger"
          icon="refresh_white"
          text="检查状态"
          onPress={didCheckAuthButtonClicked}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$10 },
  qr: { justifyContent: 'center', gap: spacing.$24, minHeight: 120 },
  picture: { width: 120, height: 120, backgroundColor: colors.fill },
  actions: { gap: spacing.$8 },
  action: { width: 116, height: 34, borderRadius: radius.$10 },
  dim: { color: colors.textDim },
  code: {
    flex: 1,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    padding: spacing.$8,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.tint,
    borderRadius: radius.$10,
  },
  bound: {
    gap: spacing.$6,
    padding: spacing.$12,
    borderRadius: radius.$10,
    backgroundColor: colors.fill,
  },
  success: { color: colors.success },
});
