import { platformSizes } from '@/screens/download';
import { colors } from '@/theme';
import type { SourceParseTabInfo } from '../model/configuration';

export const tinted = (text: string): string => `<color value="${colors.tint}">${text}</color>`;

/** Rich text for an empty input: the server's text, or `lines` by default. */
export const emptyTip = (tab: SourceParseTabInfo | undefined, ...lines: string[]): string =>
  tab?.extra?.empty_tip_rich?.trim() ||
  `<size value="${platformSizes.sourceParseSingleEmptyTipRichSizeValue}">${lines.join('\n')}</size>`;
