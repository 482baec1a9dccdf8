/*
 * Puts the `ListEmpty` placeholder above a retry button, and a tap on either one calls `onRetry`.
 * The tappable placeholder is kept out of accessibility and tab focus, since the button already
 * offers the same action there.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/theme';
import { Button } from '../buttons/Button';
import { ListEmpty } from './ListEmpty';

export interface LoadFailedProps {
  /**
   * The default applies only to undefined, so `PagedRows` can pass on its optional `failedText`
   * unchecked.
   */
  text?: string;
  retryText?: string;
  onRetry(): void;
}

/** An error with a retry button, for content that could not be loaded. */
export const LoadFailed = ({
  text = '加载失败，请重试',
  retryText = '重新加载',
  onRetry,
}: LoadFailedProps) => (
  <View style={styles.column}>
    <Pressable accessible={false} tabIndex={-1} onPress={() => onRetry()}>
      <ListEmpty text={text} />
    </Pressable>
    <Button
      type="secondary"
      text={retryText}
      textProps={{ size: '14', weight: '500' }}
      radius={radius.$18}
      style={styles.button}
      onPress={() => onRetry()}
    />
  </View>
);

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: spacing.$16 },
  button: { height: 36, paddingHorizontal: spacing.$24 },
});
