type Heading = 'h1' | 'h2' | 'h3' | 'h4';

export interface MarkdownBlock {
  type: Heading | 'paragraph' | 'codeBlock' | 'listItem' | 'orderedListItem' | 'hr' | 'blockquote';
  content: string;
  /** Number of an item in a numbered list. */
  index?: number;
}

function unnumberedBlock(line: string): MarkdownBlock {
  const level = /^(#{1,4}) /.exec(line)?.[1]?.length;
  if (level) return { type: `h${level}` as Heading, content: line.slice(level + 1) };
  if (/^[-*_]{3,}$/.test(line.trim())) return { type: 'hr', content: '' };
  if (line.startsWith('> ')) return { type: 'blockquote', content: line.slice(2) };
  if (/^[-*+]\s/.test(line)) return { type: 'listItem', content: line.slice(2) };
  return { type: 'paragraph', content: line };
}

/** Parses the line-based Markdown that AI models generate. Other syntax becomes paragraphs. */
export function parseBlocks(text: string): MarkdownBlock[] {
  const blocks: MarkdownBlock[] = [];
  let code: string[] | undefined;
  let index = 0;
  let isAfterBlank = false;

  function closeCode(lines: string[]) {
    blocks.push({ type: 'codeBlock', content: lines.join('\n').trim() });
    code = undefined;
  }

  for (const line of text.split('\n')) {
    const numbered = /^(\d+)\.\s/.exec(line);
    if (line.startsWith('```')) {
      if (code) closeCode(code);
      else code = [];
    } else if (code) code.push(line);
    else if (!line.trim()) isAfterBlank = true;
    else if (numbered) {
      // Generated lists often have blank lines between items. Only a number that does not continue
      // the list starts a new one.
      index = isAfterBlank && Number(numbered[1]) !== index + 1 ? 1 : index + 1;
      isAfterBlank = false;
      blocks.push({ type: 'orderedListItem', content: line.slice(numbered[0].length), index });
    } else blocks.push(unnumberedBlock(line));
  }
  if (code) closeCode(code);
  return blocks;
}
