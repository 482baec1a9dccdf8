/*
 * Heads the page with the avatar, name and ID of the user, or with invitations to log in. Whether
 * `userInfo` is present decides between the two, for the texts as well as for both inner buttons.
 * The block as a whole and the account button run the same action, while the copy button inside
 * takes its own press and so doesn't open the account page.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Button, shrinkToFit, Text } from '@/components';
import { copy } from '@/services/clipboard';
import { navigate } from '@/services/navigation';
import { UserStore } from '@/services/user';
import { colors, radius, spacing } from '@/theme';
import { IMG_MINE_AVATAR } from '@/theme/pictures';

/**
 * The login check runs at the time of the tap, and a falsy result stops the navigation. This lets
 * the block use one handler whether or not somebody is logged in.
 */
const manageAccount = () => UserStore.shared().checkLogin() && navigate('AccountManage');

export const AccountInfo = observer(() => {
  // Read during render, so that the observer redraws the block when the user changes.
  const { userInfo: user } = UserStore.shared();
  return (
    <TouchableOpacity activeOpacity={0.8} style={styles.block} onPress={manageAccount}>
      <Image source={IMG_MINE_AVATAR} style={styles.avatar} />
      <View style={styles.texts}>
        <View style={styles.row}>
          <Text
            text={user ? user.nick_name : '登陆/注册'}
            size="18"
            weight="500"
            numberOfLines={1}
            style={styles.name}
          />
          {user && (
            <Button
              type="text"
              text="账号管理"
              textProps={{ size: '13' }}
              rightIconProps={{ icon: 'arrow_blue', size: 14 }}
              gap={0}
              onPress={manageAccount}
            />
          )}
        </View>
        <View style={styles.label}>
          <Text
            {...shrinkToFit}
            text={user ? `TambleID：${user.user_code ?? ''}` : '登录解锁更多功能'}
            size="12"
            style={styles.labelText}
          />
          {user && (
            <Button
              type="text"
              text="复制"
              textProps={{ size: '12' }}
              hitSlop={8}
              onPress={() => copy(String(user.user_code))}
            />
          )}
        </View>
      </View>
    </TouchableOpacity>
  );
});

/**
 * `name` takes the spare width and so pushes the account button to the right end. The label
 * instead hugs its content up to the full width, and `labelText` may shrink, which keeps the copy
 * button visible beside a long ID.
 */
const styles = StyleSheet.create({
  block: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$10,
    marginHorizontal: spacing.page,
  },
  avatar: { width: 66, height: 79 },
  texts: { flex: 1, gap: spacing.$6 },
  row: { flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1 },
  label: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    minHeight: 28,
    paddingVertical: spacing.$2,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$8,
    paddingHorizontal: spacing.$8,
    borderWidth: 1,
    borderColor: colors.white,
    borderRadius: radius.$8,
    backgroundColor: colors.tint10,
  },
  labelText: { flexShrink: 1, color: colors.textSecondary },
});
