/*
 * Draws placeholder blocks in the arrangement of a library page: a card with two rows of five
 * icons, a short heading and two rows of two tiles. The "full" variant adds a title block and a
 * row of five pills above them.
 */
import { StyleSheet, View } from 'react-native';
import { Grid, PageIndicator, Skeleton, useContentScale } from '@/components';
import { colors, radius, spacing } from '@/theme';

export function MaterialSourceSkeleton({ variant }: { variant: 'full' | 'content' }) {
  const { s } = useContentScale();
  // Sizes are for a scale of 1, so a block of 40 becomes 48 at 1.2. Without a width the block gets
  // none and isn't centred.
  const blocks = (count: number, height: number, width?: number) =>
    Array.from({ length: count }, (_, index) => (
      <Skeleton
        // biome-ignore lint/suspicious/noArrayIndexKey: a block is its place
        key={index}
        width={width && width * s}
        height={height * s}
        borderRadius={12 * s}
        backgroundColor={colors.border}
        style={!!width && styles.centred}
      />
    ));
  return (
    <View style={[styles.page, { gap: 14 * s }]}>
      {variant === 'full' && blocks(1, 41)}
      {variant === 'full' && <Grid columns={5}>{blocks(5, 30)}</Grid>}
      {blocks(1, 65)}
      <View style={styles.card}>
        <Grid columns={5} gap={{ x: 0, y: 32 * s }}>
          {blocks(10, 40, 40)}
        </Grid>
        <PageIndicator count={2} index={0} scale={s} />
      </View>
      <Skeleton width={96 * s} height={22 * s} backgroundColor={colors.border} />
      <Grid columns={2}>{blocks(4, 173)}</Grid>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { marginHorizontal: spacing.page, paddingTop: spacing.$14, paddingBottom: 80 },
  card: { gap: 20, paddingVertical: 14, borderRadius: radius.$12, backgroundColor: colors.white },
  centred: { alignSelf: 'center' },
});
