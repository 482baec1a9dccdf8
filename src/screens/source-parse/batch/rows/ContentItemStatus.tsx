/*
 * Shows whether a link was extracted, as a small tinted chip. The success chip is plain, while the
 * failure chip is a link that opens the help centre.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { FailedMark, Icon, Text } from '@/components';
import { navigate } from '@/services/navigation';
import { colors, radius, spacing } from '@/theme';

const Success = () => (
  <View style={[styles.chip, styles.success]}>
    <Icon icon="check_green" size={14} />
    <Text text="提取成功" size="11" style={styles.green} />
  </View>
);

/**
 * The chip stretches over the full width so that the automatic left margin on the reason text can
 * push it and the arrow to the right edge.
 */
const Failure = () => (
  <Pressable
    accessibilityRole="link"
    onPress={() => navigate('HelpCenter')}
    style={[styles.chip, styles.failure]}
  >
    <FailedMark />
    <Text text="提取失败" size="11" style={styles.red} />
    <Text text="查看常见失败原因" size="11" style={[styles.red, styles.reasons]} />
    <Icon icon="arrow_black" size={10} color={colors.error} />
  </Pressable>
);

export const ContentItemStatus = ({ isSuccess }: { isSuccess: boolean }) =>
  isSuccess ? <Success /> : <Failure />;

/**
 * The suffix `1A` is the alpha byte of an eight-digit hex colour, 26 of 255 or about 10%, so the
 * theme colours used here must stay in the six-digit form.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$4,
    height: 22,
    paddingHorizontal: spacing.$6,
    borderRadius: radius.$6,
  },
  success: { alignSelf: 'flex-start', backgroundColor: `${colors.success}1A` },
  failure: { alignSelf: 'stretch', backgroundColor: `${colors.error}1A` },
  green: { color: colors.success },
  red: { color: colors.error },
  reasons: { marginLeft: 'auto' },
});
