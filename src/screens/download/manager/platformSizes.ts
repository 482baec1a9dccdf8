/** Sizes that the input areas of link extraction share with the download list's bar. */
export const platformSizes = {
  sourceParsePrimaryActionHeight: 46,
  colorfulTabBarLabelSize: '14',
  sourceParseSingleInputArea: { fontSize: 14, lineHeight: 22 },
  sourceParseSingleEmptyTipRichSizeValue: '11',
  sourceParseInputFooter: { iconSize: 14, textSize: '11' },
} as const;
