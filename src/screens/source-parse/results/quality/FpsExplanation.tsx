/*
 * Draws a fixed list of explanation blocks as a column of cards and tips. The kind of a block
 * picks its component, and both use the same row with a dot for their points. Colours come from
 * the block where it has them and otherwise from the theme.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { type ExplanationBlock, explanation } from './explanation';

/**
 * Picks the variant of the union with the given kind, so each component receives just the fields
 * of its own blocks.
 */
type Block<Kind> = Extract<ExplanationBlock, { kind: Kind }>;

/** Explains why videos from overseas are silent or slow to save. */
export const FpsExplanation = () => (
  <View style={styles.list}>
    {explanation.map((block) =>
      block.kind === 'card' ? (
        <Card key={block.title} {...block} />
      ) : (
        <Tip key={block.title} {...block} />
      ),
    )}
  </View>
);

/**
 * The first point of a group is its key. A group therefore needs at least one point, and first
 * points must differ within a card. The dots take the colour of the badge; without a badge they
 * get undefined and so the default of the row.
 */
const Card = ({ title, badge, lead, isIntroduction, groups }: Block<'card'>) => (
  <View style={styles.card}>
    <View style={styles.head}>
      {badge && (
        <View style={[styles.badge, { backgroundColor: badge.color }]}>
          <Text text={badge.text} size="11" weight="600" style={styles.badgeText} />
        </View>
      )}
      <Text text={title} size="15" weight="600" style={styles.title} />
    </View>
    {lead && (
      <Text text={lead} size="13" weight={isIntroduction ? '400' : '600'} style={styles.text} />
    )}
    {groups.map(({ heading, points }) => (
      <View key={points[0]} style={styles.group}>
        {heading && <Text text={heading} size="13" weight="600" style={styles.text} />}
        {points.map((point) => (
          <Line key={point} text={point} dot={badge?.color} />
        ))}
      </View>
    ))}
  </View>
);

/**
 * Dots are matched to lines by position, so the third colour belongs to the third line. If there
 * are fewer colours than lines, the remaining dots get the default colour. Without dots the lines
 * are plain text. The background comes after the card style and so replaces its white.
 */
const Tip = ({ title, backgroundColor, lines, dots }: Block<'tip'>) => (
  <View style={[styles.card, { backgroundColor }]}>
    <Text text={title} size="14" weight="600" style={styles.title} />
    {lines.map((line, index) =>
      dots ? (
        <Line key={line} text={line} dot={dots[index]} />
      ) : (
        <Text key={line} text={line} size="13" style={styles.text} />
      ),
    )}
  </View>
);

/**
 * The default also applies when a caller passes undefined, which both callers rely on.
 */
const Line = ({ text, dot = colors.tint }: { text: string; dot?: string }) => (
  <View style={styles.line}>
    <View style={[styles.dot, { backgroundColor: dot }]} />
    <Text text={text} size="13" style={[styles.text, styles.lineText]} />
  </View>
);

/**
 * The dot sits in the middle of the first line of text: 7 above it plus its height of 6 leaves 7
 * of the line height of 20.
 */
const styles = StyleSheet.create({
  list: { gap: spacing.$10 },
  card: {
    gap: spacing.$8,
    padding: spacing.$12,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  badge: { paddingHorizontal: spacing.$6, paddingVertical: spacing.$2, borderRadius: radius.$4 },
  badgeText: { color: colors.white },
  title: { flexShrink: 1, color: colors.text },
  group: { gap: spacing.$6 },
  text: { lineHeight: 20, color: colors.palette.neutral700 },
  line: { flexDirection: 'row', gap: spacing.$8 },
  dot: { width: 6, height: 6, marginTop: 7, borderRadius: 3 },
  lineText: { flex: 1 },
});
