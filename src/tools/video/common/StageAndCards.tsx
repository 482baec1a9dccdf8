import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { spacing } from '@/theme';
import { VideoStage, type VideoStageProps } from './VideoStage';

interface StageAndCardsProps extends VideoStageProps {
  /** Covers the stage. */
  notice?: ReactNode;
  /** Height of the stage in points; by default a third of the window. */
  height?: number;
}

const LOWEST = 220;

/** A fixed stage above scrolling children. */
export function StageAndCards({ children, notice, height, ...stage }: StageAndCardsProps) {
  const third = useWindowDimensions().height / 3;
  return (
    <>
      <View style={[styles.stage, { height: Math.max(LOWEST, height ?? third) + spacing.$12 }]}>
        <VideoStage {...stage}>{notice}</VideoStage>
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.cards}>
        {children}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  stage: { marginBottom: spacing.$10 },
  cards: { gap: spacing.$10, paddingHorizontal: spacing.page, paddingBottom: spacing.$24 },
});
