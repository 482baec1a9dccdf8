import { disc, sparkle } from './shapes';
import { at, blue, white } from './svg';

/** Big soft rounds, so that a wide ground is not flat. */
export const rounds = (width: number, height: number, opacity = 0.35) =>
  `<g fill="${white}" fill-opacity="${opacity}"><circle cx="${width * 0.12}" cy="${height * 0.08}" r="${width * 0.3}"/><circle cx="${width * 0.96}" cy="${height * 0.78}" r="${width * 0.34}"/></g>`;

/** The small stars around a thing: x, y and size of each. */
export const stars = (...places: [x: number, y: number, size: number][]) =>
  places.map(([x, y, size]) => at(x, y, sparkle(size, blue), { opacity: 0.4 })).join('');

export const dots = (color: string, ...places: [x: number, y: number, radius: number][]) =>
  places.map(([x, y, radius]) => at(x, y, disc(radius, color))).join('');
