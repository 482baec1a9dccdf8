import { tokenize } from './tokenize';

const names = ['size', 'color', 'b', 'i', 'u'] as const;
type RichTextTag = (typeof names)[number];

/** An element of the parsed text: its tag, attributes and content. */
export interface RichTextNode {
  name: RichTextTag | 'null';
  attributes: Record<string, string>;
  textAndSubnodes: (string | RichTextNode)[];
}

export const nodeNameWithRawName = (name: string): RichTextTag | undefined =>
  names.find((known) => known === name);

interface OpenTag {
  name: string;
  /** The node that receives the tag's content. */
  node: RichTextNode;
  /**
   * For an unknown tag: the number of children before it. The tag's content is removed when it
   * closes.
   */
  kept?: number;
}

/** Deeper tags have no effect, because hundreds of nested views would overflow the stack. */
const MAX_DEPTH = 100;

/** Parses rich text into a tree. An unclosed tag ends with its parent. */
export function nodeWithString(source: string): RichTextNode {
  const root: RichTextNode = { name: 'null', attributes: {}, textAndSubnodes: [] };
  const open: OpenTag[] = [];
  const current = () => open.at(-1)?.node ?? root;

  for (const token of tokenize(source)) {
    const { textAndSubnodes } = current();
    if (token.kind === 'text') textAndSubnodes.push(token.text);
    else if (token.kind === 'close') {
      const at = open.findLastIndex(({ name }) => name === token.name);
      if (at < 0) continue;
      const { node, kept } = open[at]!;
      open.length = at;
      if (kept !== undefined) node.textAndSubnodes.length = kept;
    } else if (token.name === 'br') textAndSubnodes.push('\n');
    else if (!token.closesItself) {
      const name = nodeNameWithRawName(token.name);
      if (name && open.length >= MAX_DEPTH) open.push({ name, node: current() });
      else if (name) {
        const node: RichTextNode = { name, attributes: token.attributes, textAndSubnodes: [] };
        textAndSubnodes.push(node);
        open.push({ name, node });
      } else open.push({ name: token.name, node: current(), kept: textAndSubnodes.length });
    }
  }
  return root;
}

const trees = new Map<string, RichTextNode>();
const maxTrees = 100;

/**
 * Parses rich text with a cache of 100 entries, because lists contain the same texts many times.
 */
export function treeOf(text: string): RichTextNode {
  const known = trees.get(text);
  if (known) return known;
  const tree = nodeWithString(text);
  if (text === '') return tree;
  if (trees.size >= maxTrees) trees.delete(trees.keys().next().value!);
  trees.set(text, tree);
  return tree;
}
