/*
 * Shows a strip that says the parsing failed and opens the help page when it is pressed. It takes
 * no props and looks the same for every failure; the reason itself isn't shown here.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon, Text } from '@/components';
import { navigate } from '@/services/navigation';
import { colors, radius, spacing } from '@/theme';

/** Leads to the usual reasons. */
export const Failed = () => (
  <TouchableOpacity
    accessibilityRole="button"
    activeOpacity={0.8}
    style={styles.strip}
    onPress={() => navigate('HelpCenter')}
  >
    <View style={styles.dot}>
      <Icon icon="close_1" size={6} color={colors.white} />
    </View>
    <Text text="解析失败" size="12" weight="500" style={styles.failed} />
    <Text text="查看常见失败原因" size="11" numberOfLines={1} style={styles.reasons} />
    <Icon icon="arrow_black" size={10} color={colors.textDim} />
  </TouchableOpacity>
);

/**
 * `reasons` takes the width left over, which keeps the arrow at the right edge and cuts a long
 * text to one line. The radius of `dot` is half its size, so changing one means changing the other
 * to keep a circle.
 */
const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$4,
    paddingVertical: spacing.$6,
    paddingHorizontal: spacing.$8,
    borderRadius: radius.$6,
    backgroundColor: colors.errorBackground,
  },
  dot: {
    width: 14,
    height: 14,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 7,
    backgroundColor: colors.error,
  },
  failed: { color: colors.error },
  reasons: { flex: 1, textAlign: 'right', color: colors.textDim },
});
