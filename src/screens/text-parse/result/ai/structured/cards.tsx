import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Card, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { GrowingScrollView } from '../run/AiToolView';

/** A preview scrolls to its last card, while a result keeps its scroll position. */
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

/** Shown until the stream contains readable content. */
export const ParsingCard = ({ text }: { text: string }) => (
  <ResultCard title="生成中…">
    <Text text={text} size="14" style={styles.dim} />
  </ResultCard>
);

const styles = StyleSheet.create({
  column: { gap: spacing.$10 },

  dim: { color: colors.textDim },
});
