import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button, Screen, Text } from '@/components';
import { UserStore } from '@/services/user';
import { colors, spacing } from '@/theme';

/** Stands in for the screen of a tab that has none yet, and says so. */
export const comingScreen =
  (title: string, showsAccount = false) =>
  () => (
    <Screen safeAreaEdges={['top']}>
      <View style={styles.content}>
        <Text text={title} size="20" weight="600" />
        <Text text="该功能正在开发中" size="14" style={styles.note} />
        {showsAccount && <Account />}
      </View>
    </Screen>
  );

/** Who is logged in, and the way to log in. */
const Account = observer(() => {
  const { userInfo, checkLogin } = UserStore.shared();
  if (userInfo)
    return <Text text={`${userInfo.nick_name}（ID：${userInfo.user_code}）`} size="14" />;
  return <Button type="text" text="登录" onPress={checkLogin} />;
});

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.$8 },
  note: { color: colors.textDim },
});
