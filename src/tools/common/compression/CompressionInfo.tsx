/*
 * Turns byte counts into readable text and shows them in columns of equal width. `CompressionInfo`
 * does no compression and no estimating; it formats the two sizes it is given with `sizeText` and
 * `reductionText`, which are exported for use elsewhere.
 */
import { StyleSheet, View } from 'react-native';
import { Divider, Text } from '@/components';
import { colors, spacing } from '@/theme';

/** Formats a size, for example "1.50KB" or "2KB". */
export function sizeText(bytes: number): string {
  // Covers negative sizes as well as zero.
  if (bytes <= 0) return '0B';
  const units = ['B', 'KB', 'MB', 'GB'];
  let size = bytes;
  let unit = 0;
  // Stops at the last unit, so 5 × 1024 GB reads "5120GB". 1536 bytes are divided once to 1.5 and
  // read "1.50KB".
  for (; size >= 1024 && unit < units.length - 1; unit++) size /= 1024;
  return `${Number.isInteger(size) ? size : size.toFixed(2)}${units[unit]}`;
}

/**
 * The share saved, not the share left: 1000 bytes reduced to 250 give "75%". An estimate above the
 * original gives "0%" instead of a negative number, and an original size of 0 is caught before the
 * division.
 */
export const reductionText = (originalSize: number, estimatedSize: number): string =>
  originalSize > 0 ? `${Math.max(0, Math.round((1 - estimatedSize / originalSize) * 100))}%` : '0%';

const Column = ({ label, value, color }: { label: string; value: string; color: string }) => (
  <View style={styles.column}>
    <Text text={label} size="12" style={styles.label} />
    <Text text={value} size="16" weight="600" style={{ color }} />
  </View>
);

interface CompressionInfoProps {
  /** Bytes. */
  originalSize: number;
  /**
   * Also in bytes. The reduction is computed from it even when its own column is hidden.
   */
  estimatedSize: number;
  /** Also shows the estimated size. */
  showsEstimate?: boolean;
}

/** Shows a file's size and the expected reduction. */
export const CompressionInfo = ({
  originalSize,
  estimatedSize,
  showsEstimate,
}: CompressionInfoProps) => (
  <View style={styles.panel}>
    <Divider />
    <View style={styles.row}>
      <Column label="原始大小" value={sizeText(originalSize)} color={colors.text} />
      <Column
        label="预计压缩"
        value={reductionText(originalSize, estimatedSize)}
        color={colors.tint}
      />
      {showsEstimate && (
        <Column label="压缩后" value={sizeText(estimatedSize)} color={colors.text} />
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  panel: { paddingHorizontal: spacing.$16 },
  row: { flexDirection: 'row', paddingVertical: spacing.$12 },
  column: { flex: 1, alignItems: 'center', gap: spacing.$4 },
  label: { color: colors.textDim },
});
