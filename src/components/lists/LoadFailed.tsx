import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/theme';
import { Button } from '../buttons/Button';
import { ListEmpty } from './ListEmpty';

export interface LoadFailedProps {
  text?: string;
  onRetry(): void;
}

/** Stands where content could not be loaded, so that it does not read as "nothing here". */
export const LoadFailed = ({ text = '加载失败，请重试', onRetry }: LoadFailedProps) => (
  <View style={styles.column}>
    <ListEmpty text={text} />
    <Button
      type="secondary"
      text="重新加载"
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
