import { tokenize } from './tokenize';

const names = ['size', 'color', 'b', 'i', 'u'] as const;
type RichTextTag = (typeof names)[number];

/** A run of text with one style, and the runs inside it. */
export interface RichTextNode {
  name: RichTextTag | 'null';
  attributes: Record<string, string>;
  textAndSubnodes: (string | RichTextNode)[];
}

export const nodeNameWithRawName = (name: string): RichTextTag | undefined =>
  names.find((known) => known === name);

interface OpenTag {
  name: string;
  /** Where the text inside the tag goes. */
  node: RichTextNode;
  /** What stood in the node before an unknown tag, whose own content is not shown. */
  kept?: number;
}

/** The tree of a marked-up text. A tag left open runs to the end of what holds it. */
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
      if (name) {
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

/** Lists repeat the server's texts many times over; each is read once while it is among the last hundred. */
export function treeOf(text: string): RichTextNode {
  const known = trees.get(text);
  if (known) return known;
  const tree = nodeWithString(text);
  if (text === '') return tree;
  if (trees.size >= maxTrees) trees.delete(trees.keys().next().value!);
  trees.set(text, tree);
  return tree;
}
