/*
 * Renders a card with the picture, name and ID from the shared user store, and follows its changes
 * as an `observer`. A missing user or an empty image address leads to the default avatar.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { Card, Text } from '@/components';
import { UserStore } from '@/services/user';
import { colors, spacing } from '@/theme';
import { IMG_MINE_AVATAR } from '@/theme/pictures';

/** Avatar and name of the user. */
export const Profile = observer(() => {
  const user = UserStore.shared().userInfo;
  const avatar = user?.head_image_url ? { uri: user.head_image_url } : IMG_MINE_AVATAR;
  // `user &&` leaves the ID line without text when there is no user, instead of showing
  // "undefined" in it.
  return (
    <Card style={styles.card}>
      <Image source={avatar} style={styles.avatar} />
      <View style={styles.texts}>
        <Text text={user?.nick_name} size="18" weight="500" numberOfLines={1} />
        <Text text={user && `ID：${user.user_code}`} size="13" style={styles.id} />
      </View>
    </Card>
  );
});

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center' },
  avatar: { width: 56, height: 56, borderRadius: 28 },
  texts: { flex: 1, gap: spacing.$4 },
  id: { color: colors.textDim },
});
