/*
 * Turns drawn parts into complete SVG texts and keeps them as files. The colour constants are
 * either hex values or references to gradients defined here. Parts are placed with `at` and given
 * to `svg`, which searches their text for references and puts the matching definitions in front;
 * `write` then compares each result with the file on disk. Because the search is plain text, a
 * reference typed by hand works as well as a constant, provided it reads exactly `url(#name)`.
 */
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

export const ink = '#020711';
export const blue = '#2388FF';
export const grey = '#868686';
export const white = '#FFF';
/** What is written or printed on white things. */
export const faint = '#BFDCFF';

/** Two steps, lit from the top left. */
const gradients = {
  sky: ['#6BB6FF', '#2388FF'],
  mist: ['#D3E8FF', '#A9D0FF'],
  pale: ['#F7FBFF', '#DDECFF'],
  paper: ['#FFFFFF', '#EEF5FF'],
  stone: ['#DDE2EA', '#B9C1CE'],
  gold: ['#FFDC73', '#FF9F2E'],
  orange: ['#FFB070', '#FF8A3D'],
  red: ['#FF9270', '#FF5621'],
  green: ['#63E3AC', '#0FCA7B'],
  violet: ['#ABA0FF', '#7C6BFF'],
} as const;

/**
 * The key serves as constant name, gradient id and reference at once. Taking the type from the
 * table makes a misspelt name fail to compile.
 */
type Gradient = keyof typeof gradients;
const of = (name: Gradient) => `url(#${name})`;
export const sky = of('sky');
export const mist = of('mist');
export const pale = of('pale');
export const paper = of('paper');
export const stone = of('stone');
export const gold = of('gold');
export const orange = of('orange');
export const red = of('red');
export const green = of('green');
export const violet = of('violet');

/**
 * Give the steps in rising order of offset. Opacity is written only below 1, so a full stop stays
 * short and 0 is still written.
 */
const stops = (...steps: [at: number, color: string, opacity: number][]) =>
  steps
    .map(
      ([at, color, opacity]) =>
        `<stop offset="${at}" stop-color="${color}"${opacity < 1 ? ` stop-opacity="${opacity}"` : ''}/>`,
    )
    .join('');

/** What fades out: the stroke under titles, the shade and the light around things, the ground of a sheet's top. */
const faders = {
  mark: `<linearGradient id="mark">${stops([0, blue, 0.55], [1, blue, 0])}</linearGradient>`,
  shade: `<radialGradient id="shade">${stops([0, blue, 0.28], [1, blue, 0])}</radialGradient>`,
  glow: `<radialGradient id="glow">${stops([0, white, 0.95], [0.55, white, 0.55], [1, white, 0])}</radialGradient>`,
  /** Around 0, 0 and 100 points far. */
  sun: `<radialGradient id="sun" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="100">${stops([0.3, '#FFC53D', 1], [1, '#FFC53D', 0])}</radialGradient>`,
  dawn: `<linearGradient id="dawn" x2="0" y2="1">${stops([0, '#BCDAFF', 1], [0.6, '#E3EFFF', 1], [1, '#EAF3FF', 0])}</linearGradient>`,
};

/**
 * The direction is given in fractions of the painted shape's own box, so a small button and a tall
 * panel both show the whole run of colours. A perfectly straight level or upright stroke has a box
 * without height or width and gets no paint from such a gradient; use a plain colour there.
 */
const slanted = (name: Gradient) => {
  const [from, to] = gradients[name];
  return `<linearGradient id="${name}" x1=".15" y1="0" x2=".75" y2="1">${stops([0, from, 1], [1, to, 1])}</linearGradient>`;
};

/** Only what a picture uses gets into its file. */
function definitions(content: string): string {
  // The closing bracket makes the whole name count, so one name can't match as the start of a
  // longer one.
  const isUsed = (name: string) => content.includes(`url(#${name})`);
  // The order comes from the two tables and not from the content, which keeps the text the same
  // from run to run, as the comparison in `write` needs.
  const found = [
    ...(Object.keys(gradients) as Gradient[]).filter(isUsed).map(slanted),
    ...Object.entries(faders).flatMap(([name, fader]) => (isUsed(name) ? fader : [])),
  ];
  return found.length ? `  <defs>${found.join('')}</defs>\n` : '';
}

/**
 * All parts are joined once for the search, so a gradient used in several of them is defined a
 * single time. The view box equals the size, so one unit is one point.
 */
export const svg = (width: number, height: number, ...content: string[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">\n${definitions(content.join(''))}${content.map((part) => `  ${part}\n`).join('')}</svg>\n`;

/**
 * Rounds to two decimals and drops trailing zeros: 41.456 gives 41.46, and 168 stays 168.
 */
const short = (value: number) => `${Math.round(value * 100) / 100}`;

interface Place {
  size?: number;
  turn?: number;
  opacity?: number;
}

/** Puts what is drawn around 0, 0 to its place. */
export function at(x: number, y: number, content: string, { size = 1, turn, opacity }: Place = {}) {
  // SVG applies such a list from right to left: the content is scaled, then turned, then moved, so
  // x and y are affected by neither. With size 0.5 at 28, 30, a point drawn at 10, 0 lands at 33,
  // 30. Steps that would change nothing are falsy and filtered out.
  const steps = [
    (x || y) && `translate(${short(x)} ${short(y)})`,
    turn && `rotate(${short(turn)})`,
    size !== 1 && `scale(${short(size)})`,
  ].filter(Boolean);
  const transform = steps.length ? ` transform="${steps.join(' ')}"` : '';
  return `<g${transform}${opacity ? ` opacity="${opacity}"` : ''}>${content}</g>`;
}

export type Drawings = Record<string, string>;

/** Writes the drawings of one group that have changed, each named after its file. */
export function write(group: string, drawings: Drawings): void {
  for (const [name, drawing] of Object.entries(drawings)) {
    // Relative to the working directory, so the caller has to run from the folder that holds
    // `assets`.
    const file = `assets/drawings/images/${group}/${name}.svg`;
    // The existence check comes first because reading a missing file throws. An equal file is
    // skipped and keeps its modification time.
    if (existsSync(file) && readFileSync(file, 'utf8') === drawing) continue;
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, drawing);
  }
}
