/*
 * Renders a string with simple style tags as nested `Text` elements. `treeOf` parses the string,
 * `Span` draws the tree by calling itself for each inner node, and `spanStyle` gives each node its
 * style. Nested `Text` inherits from the one around it, so bold inside a colour shows both.
 */
import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { type RichTextNode, treeOf } from './RichTextNode';

export interface RichTextProps {
  /** Supports the tags size, color, b, i and u. */
  text?: string | null;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  numberOfLines?: number;
}

/**
 * A missing text becomes an empty string, so the view is still rendered.
 */
export const RichText = ({ text, style, textStyle, numberOfLines }: RichTextProps) => (
  <View style={style}>
    <Text allowFontScaling={false} numberOfLines={numberOfLines} style={textStyle}>
      <Span node={treeOf(String(text ?? ''))} />
    </Text>
  </View>
);

const Span = ({ node }: { node: RichTextNode }) => (
  <Text allowFontScaling={false} style={spanStyle(node)}>
    {node.textAndSubnodes.map((part, index) =>
      // biome-ignore lint/suspicious/noArrayIndexKey: a tree never changes
      typeof part === 'string' ? part : <Span key={index} node={part} />,
    )}
  </Text>
);

function spanStyle({ name, attributes }: RichTextNode): TextStyle {
  const { value, line, color, style } = attributes;
  if (name === 'size') {
    // `parseInt` reads the leading digits, so "15px" gives 15. Without a number the surrounding
    // size stays in force.
    const fontSize = Number.parseInt(value ?? '', 10);
    return Number.isNaN(fontSize) ? {} : { fontSize };
  }
  if (name === 'color') return value ? { color: value } : {};
  if (name === 'b') return { fontWeight: 'bold' };
  if (name === 'i') return { fontStyle: 'italic' };
  // The root node, named 'null', also ends here and adds no style.
  if (name !== 'u') return {};
  return {
    textDecorationLine: (line || 'underline') as TextStyle['textDecorationLine'],
    ...(color && { textDecorationColor: color }),
    ...(style && { textDecorationStyle: style as TextStyle['textDecorationStyle'] }),
  };
}

export default RichText;
