import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/components';
import { colors, radius, spacing } from '@/theme';

interface LoadingProps {
  text?: string;
  /** Hides the spinner, because the text is an error. */
  hasFailed?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Placeholder with the height of an audio player. */
export const Loading = ({ text = '音频加载中...', hasFailed, style }: LoadingProps) => (
  <View style={[styles.box, style]}>
    {!hasFailed && <ActivityIndicator size="large" color={colors.tint} />}
    <Text text={text} size="13" style={styles.text} />
  </View>
);

const styles = StyleSheet.create({
  box: {
    minHeight: 92,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$6,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  text: { color: colors.textDim },
});
