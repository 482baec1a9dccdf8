import { Transformer } from 'markmap-lib/no-plugins';
import { renderInlineStyles } from '@/components/markdown/inline';

export interface Branch {
  /** HTML. */
  content: string;
  children: Branch[];
}

interface Token {
  type: string;
  tag: string;
  /** Number of an item in a numbered list. */
  info: string;
  markup: string;
  content: string;
}

const { md } = new Transformer();
// The outline is untrusted text, so it must not contain HTML or links.
md.set({ html: false, linkify: false });
md.inline.ruler.enableOnly(['text', 'newline', 'escape']);

const tags = { bold: 'strong', italic: 'em', code: 'code' };

md.renderer.rules.text = (tokens: Token[], at: number): string =>
  renderInlineStyles(tokens[at]!.content)
    .map(({ text, style }) => {
      const html: string = md.utils.escapeHtml(text);
      return style ? `<${tags[style]}>${html}</${tags[style]}>` : html;
    })
    .join('');

/**
 * Creates a branch for every heading, list item, paragraph, table and code block. The library's own
 * parser only keeps one type of children below a heading, and would lose items in front of a
 * subheading or a table.
 */
export function outlineOf(text: string): Branch {
  const tokens: Token[] = md.parse(text, {});
  const root: Branch = { content: '', children: [] };
  const headings: { level: number; branch: Branch }[] = [];
  const items: Branch[] = [];

  const render = (from: number, to: number): string =>
    md.renderer.render(tokens.slice(from, to), md.options, {});

  function add(content: string): Branch {
    const branch = { content, children: [] };
    (items.at(-1) ?? headings.at(-1)?.branch ?? root).children.push(branch);
    return branch;
  }

  function addHeading(level: number, content: string): void {
    while (headings.length && headings.at(-1)!.level >= level) headings.pop();
    headings.push({ level, branch: add(content) });
  }

  for (let at = 0; at < tokens.length; at++) {
    const { type, info, markup } = tokens[at]!;
    const [holder, opening] = [tokens[at - 2]?.type, tokens[at - 1]];
    if (type === 'list_item_open') items.push(add(info && `${info}${markup} `));
    else if (type === 'list_item_close') items.pop();
    else if (type === 'table_open') {
      const end = tokens.findIndex((token, index) => index > at && token.type === 'table_close');
      add(render(at, end + 1));
      at = end;
    } else if (type === 'fence' || type === 'code_block') add(render(at, at + 1));
    else if (type !== 'inline') continue;
    else if (holder === 'list_item_open') items.at(-1)!.content += render(at, at + 1);
    else if (opening!.type === 'heading_open' && !items.length) {
      addHeading(Number(opening!.tag[1]), render(at, at + 1));
    } else add(render(at, at + 1));
  }
  return root.children.length === 1 ? root.children[0]! : root;
}
