/*
 * Draws placeholders for two Home pages while their content isn't there. Both pages share a
 * scrolling column that starts with the top cards, and differ in the grids of blocks below them.
 * The sizes are fixed here, so a change to the real cards' layout has to be repeated by hand.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Grid, PageIndicator, Skeleton } from '@/components';
import { $styles, colors, radius, scale, spacing } from '@/theme';

/**
 * The key is needed when blocks builds an array; single blocks leave it out.
 */
const block = (height: number, key?: number) => (
  <Skeleton key={key} height={height} borderRadius={radius.$12} backgroundColor={colors.tintFill} />
);

/**
 * The grid wraps after the given columns: 8 blocks in 4 columns make two rows.
 */
const blocks = (count: number, columns: number, height: number) => (
  <Grid columns={columns} gap={12}>
    {Array.from({ length: count }, (_, index) => block(height, index))}
  </Grid>
);

/**
 * The right column is as high as the left block: 190 + 12 + 98 = 300, all multiplied by scale,
 * including the gap.
 */
const RecommendTopCardsSkeleton = () => (
  <View style={[$styles.row, styles.apart]}>
    <View style={$styles.flex1}>{block(300 * scale)}</View>
    <View style={[$styles.flex1, styles.apart]}>
      {block(190 * scale)}
      {block(98 * scale)}
    </View>
  </View>
);

const Page = ({ children }: { children: ReactNode }) => (
  <ScrollView
    showsVerticalScrollIndicator={false}
    style={styles.page}
    contentContainerStyle={styles.column}
  >
    <RecommendTopCardsSkeleton />
    {children}
  </ScrollView>
);

export const HomeRecommendSkeleton = () => (
  <Page>
    {blocks(8, 4, 85)}
    <View style={styles.card}>
      <Skeleton width={90} height={22} />
      {blocks(8, 4, 70)}
    </View>
    <PageIndicator count={3} index={0} />
  </Page>
);

export const HomeAnchorSkeleton = () => (
  <Page>
    <View style={styles.card}>
      <View style={styles.titles}>
        <Skeleton width={90} height={22} />
        <Skeleton width={50} height={18} />
      </View>
      {blocks(5, 5, 60)}
    </View>
    {blocks(12, 4, 60)}
  </Page>
);

const styles = StyleSheet.create({
  page: { backgroundColor: colors.white },
  column: { gap: spacing.$16, padding: spacing.page, paddingTop: spacing.$14, paddingBottom: 80 },
  apart: { gap: 12 * scale },
  card: { gap: spacing.$16, padding: spacing.$16 },
  titles: { flexDirection: 'row', justifyContent: 'space-between' },
});
