/** Sizes shared by the link input and the toolbar of the download list. */
export const platformSizes = {
  sourceParsePrimaryActionHeight: 46,
  colorfulTabBarLabelSize: '14',
  sourceParseSingleInputArea: { fontSize: 14, lineHeight: 22 },
  sourceParseSingleEmptyTipRichSizeValue: '11',
  sourceParseInputFooter: { iconSize: 14, textSize: '11' },
} as const;
