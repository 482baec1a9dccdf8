/*
 * Renders a centred, tinted strip with a small icon and one short text, kept inside the page's
 * margins.
 */
import { StyleSheet, View } from 'react-native';
import { Icon, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';

/** Advice below a screen's header. */
export const Tips = ({ text }: { text: string }) => (
  <View style={styles.bar}>
    <Icon icon="voice_1" size={16} color={colors.tint} />
    <Text text={text} size="12" weight="500" style={styles.text} />
  </View>
);

/**
 * `minHeight` together with the text's `flexShrink` lets a long tip wrap and make the bar taller.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: 33,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$4,
    marginHorizontal: spacing.page,
    paddingHorizontal: spacing.$4,
    borderRadius: radius.$10,
    backgroundColor: colors.tint10,
  },
  text: { flexShrink: 1, color: colors.tint },
});
