/*
 * Shows a fixed Chinese sentence, which says that the content is AI-generated and for reference
 * only, centred unless `style` changes that.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { colors } from '@/theme';
import { Text } from '../Text';

/** A disclaimer for AI-generated content. */
export const AiNotice = ({ style }: { style?: StyleProp<TextStyle> }) => (
  <Text text="内容由 AI 生成，仅供参考" size="11" style={[styles.notice, style]} />
);

const styles = StyleSheet.create({ notice: { textAlign: 'center', color: colors.textDim } });
