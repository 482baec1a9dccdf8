/*
 * Draws a rounded bar for a record, coloured by its status, with a spinner while the task is
 * pending and a failure mark once it has failed. The status picks the usual text and two colours
 * from one table; the caller can replace the text, add elements after it and override the bar's
 * style.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FailedMark, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { TASK_FAIL_KEFU_STANDARD_DESCRIPTION } from './TaskFailKefuModal';

export interface TaskStatusStripProps {
  status: 'pending' | 'failed';
  /**
   * Replaces the usual text of the status. An empty string counts as a text and leaves the line
   * blank.
   */
  text?: string;
  /** Shown at the right end. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

const looks = {
  pending: { text: '处理中...', color: colors.tint, backgroundColor: colors.tint10 },
  failed: {
    text: TASK_FAIL_KEFU_STANDARD_DESCRIPTION,
    color: colors.error,
    backgroundColor: colors.errorBackground,
  },
};

/** Status bar of a record: the task is running, or has failed. */
export function TaskStatusStrip({ status, text, children, style }: TaskStatusStripProps) {
  const { color, backgroundColor, text: usualText } = looks[status];
  return (
    <View style={[styles.strip, { backgroundColor }, style]}>
      {status === 'pending' ? <ActivityIndicator size={14} color={color} /> : <FailedMark />}
      <Text text={text ?? usualText} size="11" style={[styles.text, { color }]} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$6,
    minHeight: 34,
    paddingVertical: spacing.$8,
    paddingHorizontal: spacing.$10,
    borderRadius: radius.$8,
  },
  text: { flex: 1 },
});
