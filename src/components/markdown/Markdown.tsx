/*
 * Renders Markdown text as native views in two stages. `parseBlocks` splits the whole text into
 * blocks, then each `Block` splits its own line into styled runs with `renderInlineStyles`. Block
 * types and run styles double as keys of the style sheet at the end, which ties the parsers' names
 * to it.
 */
import { memo, useMemo } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { colors, radius, spacing } from '@/theme';
import { type MarkdownBlock, parseBlocks } from './blocks';
import { renderInlineStyles } from './inline';

export interface MarkdownProps {
  content?: string;
  style?: StyleProp<ViewStyle>;
  /**
   * Applied to the text of every block. Must be a stable reference, or every change of the text
   * renders all blocks again.
   */
  textStyle?: StyleProp<TextStyle>;
}

export function Markdown({ content, style, textStyle }: MarkdownProps) {
  // Missing content is parsed as an empty string, which gives no blocks, so nothing is rendered,
  // not even a view with the caller's `style`.
  const blocks = useMemo(() => parseBlocks(content ?? ''), [content]);
  if (!blocks.length) return null;
  return (
    <View style={style}>
      {blocks.map((block, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a block is known by its place in the text
        <Block key={index} {...block} textStyle={textStyle} />
      ))}
    </View>
  );
}

/**
 * Takes primitive props instead of a block object, so that `memo` skips unchanged blocks while text
 * is streaming in.
 */
const Block = memo(function Block(props: MarkdownBlock & Pick<MarkdownProps, 'textStyle'>) {
  const { type, content, index, textStyle } = props;
  // Runs without a style stay plain strings inside the outer `Text` and inherit its look; the
  // others get a nested `Text`. `textStyle` comes last, so it overrides the block's own size and
  // colour, while a run's style still wins inside its run.
  const line = (style: StyleProp<TextStyle>) => (
    <Text style={[styles.text, style, textStyle]}>
      {renderInlineStyles(content).map((run, at) =>
        run.style ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: a run is known by its place in the line
          <Text key={at} style={styles[run.style]}>
            {run.text}
          </Text>
        ) : (
          run.text
        ),
      )}
    </Text>
  );

  switch (type) {
    case 'hr':
      return <View style={styles.hr} />;
    // Code skips `renderInlineStyles`, so asterisks, underscores and backticks in it stay visible
    // as typed.
    case 'codeBlock':
      return (
        <View style={styles.codeBlock}>
          <Text style={[styles.text, styles.code, textStyle]}>{content}</Text>
        </View>
      );
    case 'blockquote':
      return <View style={styles.blockquote}>{line([styles.dim, styles.italic])}</View>;
    // Bullet items have no `index` and get a dot. `parseBlocks` numbers from 1, so the truthiness
    // check never mistakes a numbered item for a bullet.
    case 'listItem':
    case 'orderedListItem':
      return (
        <View style={styles.item}>
          <Text style={[styles.text, styles.dim, styles.marker, textStyle]}>
            {index ? `${index}.` : '•'}
          </Text>
          {line(styles.itemText)}
        </View>
      );
    // Headings and paragraphs end up here. A new block type without its own case needs a style of
    // the same name.
    default:
      return line(styles[type]);
  }
});

const { neutral150, neutral700 } = colors.palette;

/**
 * `h4` sets no line height and keeps the 22 of `text`. `bold`, `italic` and `code` are also looked
 * up by the style name of a run.
 */
const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 22, color: neutral700 },
  dim: { color: colors.textDim },
  h1: { fontSize: 22, lineHeight: 30, fontWeight: '700', marginTop: 8, marginBottom: 12 },
  h2: { fontSize: 20, lineHeight: 28, fontWeight: '600', marginTop: 6, marginBottom: 10 },
  h3: { fontSize: 18, lineHeight: 25, fontWeight: '600', marginTop: 4, marginBottom: 8 },
  h4: { fontSize: 16, fontWeight: '600', marginTop: 4, marginBottom: 6 },
  paragraph: { marginBottom: spacing.$8 },
  codeBlock: {
    marginVertical: spacing.$8,
    padding: spacing.$12,
    borderRadius: radius.$8,
    backgroundColor: neutral150,
  },
  item: { flexDirection: 'row', marginBottom: spacing.$4 },
  marker: { minWidth: 20 },
  itemText: { flex: 1 },
  hr: { height: 1, marginVertical: spacing.$12, backgroundColor: colors.border },
  blockquote: {
    marginVertical: spacing.$8,
    paddingLeft: spacing.$12,
    borderLeftWidth: 3,
    borderLeftColor: colors.border,
  },
  code: {
    fontFamily: 'monospace',
    fontSize: 13,
    borderRadius: radius.$4,
    backgroundColor: neutral150,
  },
  bold: { fontWeight: '700' },
  italic: { fontStyle: 'italic' },
});
