import type { NoticeBlock } from '../../model/parseResult';

export interface NoticeLine {
  block: NoticeBlock;
  /** Number of the line in its section. */
  lineNumber?: number;
  /** Adds a gap above, because a new section starts. */
  sectionTopGap: boolean;
}

const isTitle = ({ notice_style }: NoticeBlock) => notice_style === 'section_title';

export function numberLines(blocks: NoticeBlock[]): NoticeLine[] {
  const lines: NoticeLine[] = [];
  let isCounting = true;
  let count = 0;
  for (const block of blocks) {
    const before = lines.at(-1);
    let lineNumber: number | undefined;
    if (block.type === 'text' && block.skip_line_badge && isTitle(block)) {
      isCounting = true;
      count = 0;
    } else if (block.type !== 'text' || block.skip_line_badge) {
      isCounting = false;
    } else if (isCounting) {
      count++;
      lineNumber = count;
    }
    const sectionTopGap =
      block.type === 'text' && isTitle(block) && before?.lineNumber !== undefined;
    lines.push({ block, lineNumber, sectionTopGap });
  }
  return lines;
}

const isMedium = ({ type }: NoticeBlock) => type === 'image' || type === 'video';

/**
 * Splits off images and videos at the end, which are shown below the card, unless there is nothing
 * else.
 */
export function splitTrailingMedia(blocks: NoticeBlock[]): [NoticeBlock[], NoticeBlock[]] {
  const end = blocks.findLastIndex((block) => !isMedium(block)) + 1;
  return end ? [blocks.slice(0, end), blocks.slice(end)] : [blocks, []];
}
