import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Card, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { GrowingScrollView } from '../run/AiToolView';

/** A preview follows its last card; a result stays where the user puts it. */
export function CardColumn({ isPreview, children }: { isPreview: boolean; children: ReactNode }) {
  const Column = isPreview ? GrowingScrollView : ScrollView;
  return (
    <Column showsVerticalScrollIndicator={false} contentContainerStyle={styles.column}>
      {children}
    </Column>
  );
}

export const ResultCard = ({ title, children }: { title?: string; children: ReactNode }) => (
  <Card>
    {title && <Text text={title} weight="700" />}
    {children}
  </Card>
);

/** While the stream holds nothing readable yet. */
export const ParsingCard = ({ text }: { text: string }) => (
  <ResultCard title="生成中…">
    <Text text={text} size="14" style={styles.dim} />
  </ResultCard>
);

const styles = StyleSheet.create({
  column: { gap: spacing.$10 },

  dim: { color: colors.textDim },
});
