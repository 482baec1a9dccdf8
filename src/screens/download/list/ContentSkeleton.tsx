/*
 * Draws six grey rows in the shape of download cards. The box of 100 by 60 and the circle of 24
 * repeat the sizes of the real thumbnail and action icon, so they should change together.
 */
import { StyleSheet, View } from 'react-native';
import { Skeleton } from '@/components';
import { spacing } from '@/theme';

/**
 * The names, "row 0" to "row 5", are just React keys. Rows beyond the bottom are clipped.
 */
const rows = Array.from({ length: 6 }, (_, index) => `row ${index}`);

/** Placeholder for the list until the screen has opened. */
export const ContentSkeleton = () => (
  <View style={styles.rows}>
    {rows.map((row) => (
      <View key={row} style={styles.row}>
        <Skeleton width={100} height={60} borderRadius={10} />
        <View style={styles.middle}>
          <Skeleton width="70%" height={14} borderRadius={4} />
          <Skeleton width="45%" height={11} borderRadius={4} />
        </View>
        <Skeleton width={24} height={24} borderRadius={12} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  rows: { flex: 1, overflow: 'hidden' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$10,
    paddingHorizontal: spacing.$24,
    paddingVertical: spacing.$16,
  },
  middle: { flex: 1, gap: spacing.$10 },
});
