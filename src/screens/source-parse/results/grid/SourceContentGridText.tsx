/*
 * Shows a caption in a scrollable card with two copy buttons, one for the text without its tags
 * and one for the full text.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { Text } from '@/components';
import { spacing } from '@/theme';
import type { SourceItem } from '../../model/parseResult';
import { sliceTextTag } from '../../model/sources';
import { copyCaptions } from '../../saving/copySources';
import { CardActions, CardButton, SmallCard } from './GridCard';

interface Props {
  data: SourceItem;
  /** If missing, the card is as high as its row. */
  height?: number;
}

/**
 * A missing text becomes an empty string, so the tag slicing and both copy buttons can rely on a
 * string.
 */
export const SourceContentGridText = ({ data: { text = '' }, height }: Props) => (
  <SmallCard style={[styles.card, height !== undefined && { height }]}>
    <ScrollView nestedScrollEnabled style={styles.scroller}>
      <Text text={text} size="14" style={styles.text} />
    </ScrollView>
    <CardActions>
      <CardButton
        flex={145}
        text="复制(无标签)"
        onPress={() => copyCaptions([sliceTextTag(text)[0]])}
      />
      <CardButton flex={74} type="secondary" text="复制" onPress={() => copyCaptions([text])} />
    </CardActions>
  </SmallCard>
);

/**
 * A basis of 0 keeps the caption's length out of the card's height, so a long text scrolls and
 * does not stretch the row.
 */
const styles = StyleSheet.create({
  card: { flex: 1 },
  scroller: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  text: { padding: spacing.$6, lineHeight: 20 },
});
