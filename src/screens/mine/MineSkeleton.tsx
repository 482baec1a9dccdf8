/*
 * Draws grey placeholders in the arrangement of the real page: account block, tools, platforms, a
 * text card, two banners and a short table. It takes no data, so it can be shown before anything
 * has loaded. Most sizes are fixed, while the banners are computed from the window's width.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Divider, Skeleton } from '@/components';
import { Gradient } from '@/platform/views';
import { $styles, colors, gradients, radius, spacing } from '@/theme';

/**
 * Half the side as radius makes the square round, so 66 gets a radius of 33.
 */
const Circle = ({ side }: { side: number }) => (
  <Skeleton width={side} height={side} borderRadius={side / 2} />
);

/**
 * Draws `count` cells of equal width, each with a square above a bar. `bar` is width, then height:
 * `[40, 12]` is a flat strip of 40 by 12.
 */
const Cells = ({ count, side, bar }: { count: number; side: number; bar: [number, number] }) => (
  <View style={$styles.row}>
    {Array.from({ length: count }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: placeholders have only their place
      <View key={index} style={styles.cell}>
        <Skeleton width={side} height={side} />
        <Skeleton width={bar[0]} height={bar[1]} />
      </View>
    ))}
  </View>
);

function Banner() {
  // Takes both page margins and the one gap between banners off the window's width, then halves
  // the rest. The gap must match the one in `styles.banners`, or the pair would no longer fill the
  // row exactly. The hook also makes the width follow a resized window.
  const width = (useWindowDimensions().width - 2 * spacing.page - spacing.$8) / 2;
  // Scales the inner sizes along with the banner. A width of 347 gives `s` = 2, hence a height of
  // 130 and tilted squares of 48.
  const s = width / 173.5;
  // Plain function and not a component: it only closes over `s` to draw the two squares with
  // opposite tilts.
  const tilted = (rotate: string) => (
    <Skeleton width={24 * s} height={24 * s} style={{ transform: [{ rotate }] }} />
  );
  return (
    <Gradient colors={gradients.dialog} style={[styles.banner, { width, height: 65 * s }]}>
      <View style={styles.bars}>
        <Skeleton width={70 * s} height={14 * s} />
        <Skeleton width={50 * s} height={10 * s} />
      </View>
      {tilted('-12deg')}
      {tilted('12deg')}
    </Gradient>
  );
}

/**
 * The automatic left margin of `atEnd` takes the free space and so moves the last square to the
 * right edge.
 */
const TableRow = () => (
  <View style={styles.row}>
    <Circle side={24} />
    <Skeleton width={80} height={16} />
    <Skeleton width={16} height={16} borderRadius={radius.$4} style={styles.atEnd} />
  </View>
);

/**
 * The minimum heights hold a card open when its content is lower. `justifyContent` in `card` then
 * centres that content vertically.
 */
export const MineSkeleton = () => (
  <View style={styles.column}>
    <View style={styles.row}>
      <Circle side={66} />
      <View style={styles.bars}>
        <Skeleton width={100} height={20} />
        <Skeleton width={140} height={28} />
      </View>
    </View>
    <View style={[styles.card, { minHeight: 122 }]}>
      <Cells count={4} side={48} bar={[40, 12]} />
    </View>
    <Gradient colors={gradients.dialog} style={[styles.card, { minHeight: 152 }]}>
      <View style={styles.row}>
        <Skeleton width={120} height={18} />
        <Skeleton width={60} height={24} borderRadius={12} style={styles.atEnd} />
      </View>
      <Cells count={5} side={40} bar={[35, 10]} />
    </Gradient>
    <View style={styles.card}>
      <View style={styles.row}>
        <Skeleton width={60} height={18} />
        <Skeleton width={60} height={18} borderRadius={9} />
        <Skeleton width={40} height={40} style={styles.atEnd} />
      </View>
      <Skeleton width={200} height={14} />
    </View>
    <View style={styles.banners}>
      <Banner />
      <Banner />
    </View>
    <View style={styles.card}>
      <TableRow />
      <Divider margin={0} height={StyleSheet.hairlineWidth} />
      <TableRow />
    </View>
  </View>
);

/**
 * `bars` has `flex: 1`, so in a banner it takes the spare width and pushes the tilted squares to
 * the right. `card` and `banner` clip whatever would reach past their rounded corners.
 */
const styles = StyleSheet.create({
  column: {
    gap: spacing.$16,
    paddingTop: spacing.$16,
    paddingHorizontal: spacing.page,
    paddingBottom: 80,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$12 },
  bars: { flex: 1, gap: spacing.$8 },
  atEnd: { marginLeft: 'auto' },
  card: {
    justifyContent: 'center',
    gap: spacing.$16,
    overflow: 'hidden',
    padding: spacing.$16,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  cell: { flex: 1, alignItems: 'center', gap: spacing.$8 },
  banners: { flexDirection: 'row', gap: spacing.$8 },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$12,
  },
});
