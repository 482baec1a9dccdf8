/*
 * Shows the credits of the logged-in user in a gradient pill that starts behind a round of icon
 * and text, all in one touch area. As an observer, it renders again when observable values it read
 * from `UserStore` change.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { Gradient } from '@/platform/views';
import { UserStore } from '@/services/user';
import { colors, radius } from '@/theme';
import { Icon } from '../Icon';
import { shrinkToFit, Text } from '../Text';

/** Shows the user's credits; renders nothing when logged out. */
export const CreditsCountButton = observer(({ onPress }: { onPress?: () => void }) => {
  // Read during render, which is what lets MobX track them. The user's data may be absent even
  // then; the count falls back to 0.
  const { isLogin, userInfo } = UserStore.shared();
  if (!isLogin) return null;
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.5}
      onPress={onPress}
      style={styles.row}
    >
      <Icon icon="credits_1" size={36} containerStyle={styles.icon} />
      <Gradient angle={93.67} colors={['#FF5018', '#FF975D']} style={styles.pill}>
        <Text
          {...shrinkToFit}
          text={`总积分：${userInfo?.credits ?? 0}`}
          size="13"
          weight="600"
          style={styles.text}
        />
      </Gradient>
    </TouchableOpacity>
  );
});

/**
 * The pill is pulled 18 under the icon, half the icon's width of 36, and `zIndex` keeps the icon
 * on top although the pill is drawn later. The border of 1 and the padding of 22 put the text 5
 * past the icon's edge. `flexShrink` lets a large number narrow the pill, so that the text
 * shrinks.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  icon: { zIndex: 1 },
  pill: {
    flexShrink: 1,
    height: 28,
    justifyContent: 'center',
    marginLeft: -18,
    paddingLeft: 22,
    paddingRight: 7,
    borderWidth: 1,
    borderColor: colors.white,
    borderRadius: radius.$8,
    overflow: 'hidden',
  },
  text: { color: colors.white },
});
