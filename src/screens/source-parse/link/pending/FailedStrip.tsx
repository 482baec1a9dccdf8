/*
 * Shows that parsing failed and leads to the help centre when pressed. It takes no props, as
 * neither the text nor the target depends on the work. Being touchable itself, it handles its own
 * press instead of leaving it to the surrounding card.
 */
import { StyleSheet, TouchableOpacity } from 'react-native';
import { FailedMark, Icon, Text } from '@/components';
import { navigate } from '@/services/navigation';
import { colors, radius, spacing } from '@/theme';

/** Opens the help centre, which lists common reasons. */
export const FailedStrip = () => (
  <TouchableOpacity
    accessibilityRole="button"
    activeOpacity={0.8}
    style={styles.strip}
    onPress={() => navigate('HelpCenter')}
  >
    <FailedMark />
    <Text text="解析失败" size="12" weight="500" style={styles.failed} />
    <Text text="查看常见失败原因" size="11" numberOfLines={1} style={styles.reasons} />
    <Icon icon="arrow_black" size={10} color={colors.textDim} />
  </TouchableOpacity>
);

/**
 * `reasons` takes the free width, which pushes the arrow to the right edge.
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
  failed: { color: colors.error },
  reasons: { flex: 1, textAlign: 'right', color: colors.textDim },
});
