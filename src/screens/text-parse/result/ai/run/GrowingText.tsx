import { memo } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { Text } from '@/components';

interface Props {
  text: string;
  /** Must be the same object on each render. */
  style: StyleProp<TextStyle>;
}

const LINES_A_BLOCK = 12;

const Block = memo(({ text, style }: Props) => <Text selectable text={text} style={style} />);

/** Splits the text into blocks, so that new text only changes the layout of the last one. */
export function GrowingText({ text, style }: Props) {
  // An empty line at the edge of a block would have no height.
  const lines = text.split('\n').map((line) => line || ' ');
  const blocks = [];
  for (let at = 0; at < lines.length; at += LINES_A_BLOCK) {
    blocks.push(
      <Block key={at} text={lines.slice(at, at + LINES_A_BLOCK).join('\n')} style={style} />,
    );
  }
  return blocks;
}

export const readText = (content: unknown): string | undefined =>
  (typeof content === 'string' && content) || undefined;
