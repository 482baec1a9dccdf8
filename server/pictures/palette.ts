export const blue = '#2388FF';
export const ink = '#1E2A3B';
export const dim = '#7A8699';

export const pairs: [string, string][] = [
  ['#5AA9FF', '#2F6BFF'],
  ['#FFB25E', '#FF7A3D'],
  ['#FF8FA3', '#F0546C'],
  ['#62D6B5', '#17A589'],
  ['#A99BFF', '#6E5BEF'],
  ['#6FD3F2', '#2196D6'],
  ['#FFCF5C', '#F5A623'],
];

/** Returns two colours for a text, which are always the same. */
export const tones = (text = '') =>
  pairs[[...text].reduce((sum, letter) => sum + letter.codePointAt(0)!, 0) % pairs.length]!;
