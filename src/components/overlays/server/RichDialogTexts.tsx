/*
 * Renders a title and a rich text description, leaving out whichever is blank after trimming, so
 * that no empty coloured box or gap remains.
 */
import { StyleSheet, View } from 'react-native';
import { colors, spacing } from '@/theme';
import { RichText } from '../../richText/RichText';
import { Text } from '../../Text';

interface RichDialogTextsProps {
  title?: string;
  description?: string;
  scale: number;
}

/**
 * The raw values stay in `texts`, so that the normalised constants can take the names `title` and
 * `description`.
 */
export function RichDialogTexts({ scale: s, ...texts }: RichDialogTextsProps) {
  // The server may send a text of digits as a number.
  const title = String(texts.title ?? '').trim();
  // Without `?? ''`, `String(undefined)` would show the word "undefined". A number such as 2024
  // becomes "2024" before `trim`, which numbers do not have.
  const description = String(texts.description ?? '').trim();
  return (
    <View style={[styles.column, { gap: spacing.$12 * s, marginBottom: spacing.$24 * s }]}>
      {!!title && (
        <Text
          text={title}
          weight="600"
          style={[styles.title, { fontSize: 20 * s, lineHeight: 28 * s }]}
        />
      )}
      {!!description && (
        <RichText
          text={description}
          style={[
            styles.description,
            { paddingVertical: spacing.$10 * s, paddingHorizontal: spacing.$8 * s },
            { borderRadius: 10 * s },
          ]}
          textStyle={[styles.descriptionText, { fontSize: 13 * s, lineHeight: 20 * s }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignSelf: 'stretch' },
  title: { color: colors.textStrong, textAlign: 'center' },
  description: { backgroundColor: '#ECF3FF' },
  descriptionText: { color: colors.link, textAlign: 'center' },
});
