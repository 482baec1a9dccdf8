/*
 * Shows a section title in a row with tag images and, if there is a handler, a button at the right
 * edge.
 */
import { StyleSheet, View } from 'react-native';
import { colors, radius, spacing } from '@/theme';
import { Button } from '../buttons/Button';
import { TagImages } from '../images/TagImages';
import { Text, type TextWeight } from '../Text';

export interface SectionHeadingProps {
  title?: string;
  weight?: TextWeight;
  tags?: readonly string[];
  tagHeight?: number;
  moreText?: string;
  /** Adds a "more" button on the right. */
  onMorePress?(): void;
}

/**
 * The title is limited to one line and may shrink, so a long one is cut before it pushes the tags
 * and the button out. The button's automatic left margin takes up the free space. It is only 22
 * high, but `hitSlop` extends the touch area to 22 + 2 * 8 = 38.
 */
export function SectionHeading(props: SectionHeadingProps) {
  const { title, weight = '500', tags, tagHeight = 22, moreText = '查看全部', onMorePress } = props;
  return (
    <View style={styles.row}>
      <Text text={title} weight={weight} numberOfLines={1} style={styles.title} />
      <TagImages uris={tags} height={tagHeight} />
      {onMorePress && (
        <Button
          type="secondary"
          text={moreText}
          textProps={{ size: '12', weight: '500' }}
          rightIconProps={{ icon: 'arrow_black', size: 14, color: colors.tint }}
          gap={0}
          hitSlop={8}
          radius={radius.$8}
          style={styles.more}
          onPress={() => onMorePress()}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, marginHorizontal: spacing.page },
  title: { flexShrink: 1 },
  more: { height: 22, marginLeft: 'auto', paddingLeft: spacing.$8, paddingRight: spacing.$4 },
});
