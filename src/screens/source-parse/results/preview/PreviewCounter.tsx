/*
 * Shows the position in the preview, such as 2/5 for index 1 of five items, and follows the index
 * of the shared controller.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { Text } from '@/components';
import { colors, spacing } from '@/theme';
import { SourcePreviewController } from './SourcePreviewController';

export const PreviewCounter = observer(() => {
  const { currentIndex, sourceList } = SourcePreviewController.shared();
  // A single item needs no counter, and an empty list would read 0/0.
  if (sourceList.length < 2) return null;
  return (
    <Text
      text={`${currentIndex + 1}/${sourceList.length}`}
      size="14"
      weight="600"
      style={styles.counter}
    />
  );
});

const styles = StyleSheet.create({
  counter: { marginTop: spacing.$16, textAlign: 'center', color: colors.white },
});
