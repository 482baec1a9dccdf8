/*
 * Builds SVG text as strings: `label` is the base, `title` adds centring and weight, and
 * `numbered` combines both beside a circle.
 */
import { blue, ink } from './palette.ts';

/**
 * `y` is the baseline, not the top; `more` takes further attributes, such as an anchor.
 */
export const label = (text: string, x: number, y: number, size: number, fill = ink, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" ${more}>${text}</text>`;
export const centred = 'text-anchor="middle"';
export const bold = 'font-weight="600"';
export const title = (text: string, x: number, y: number, size: number, fill = '#fff') =>
  label(text, x, y, size, fill, `${centred} ${bold}`);

/** A step of a guide, with its number in a circle at (x, y). */
export const numbered = (step: number, text: string, x: number, y: number, radius: number) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${blue}"/>` +
  title(`${step}`, x, y + radius * 0.4, radius + 2) +
  label(text, x + radius * 1.8, y + radius * 0.4, radius + 2);
