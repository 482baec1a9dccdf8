/*
 * Makes the default covers that stand in for a picture, a video or a sound. Most are built by
 * cover, which lays soft rounds on a pale ground and puts one card in the middle, so an entry only
 * gives its size, its card and a scale. The other entries are composed by hand, some of them
 * without a ground.
 */
import { rounds } from './grounds';
import { ground, path } from './shapes';
import { at, blue, type Drawings, mist, pale, stone, svg, white } from './svg';
import { photo, song, sound, stack, video } from './things';

/** A default cover: one card on a pale ground, small enough for marks in the corners. */
export const cover = (width: number, height: number, card: string, size: number) =>
  svg(
    width,
    height,
    ground(width, height, pale),
    rounds(width, height, 0.6),
    at(width / 2, height / 2, card, { size }),
  );

/**
 * The inner poster has no ground and stays transparent around the stack, so it can lie on another
 * surface.
 */
export const poster: Drawings = {
  default_audio_poster: svg(
    240,
    240,
    ground(240, 240, mist),
    rounds(240, 240),
    at(115, 127, stack(song), { size: 1.9 }),
  ),
  default_audio_poster_inner: svg(120, 120, at(57, 65, stack(song), { size: 1.3 })),
};

/**
 * The three covers made by cover share one size and scale, so they can be swapped for each other.
 * In the last entry the nearer hills are painted second and darken the farther ones where they
 * overlap.
 */
export const textParsePosters: Drawings = {
  default_poster_image: cover(106, 60, photo(), 0.5),
  default_poster_video: cover(106, 60, video(), 0.5),
  default_poster_voice: cover(106, 60, sound(), 0.5),
  // Buttons stand in its middle: hills and a sun, nothing to read.
  source_poster_default: svg(
    106,
    60,
    ground(106, 60, mist),
    at(68, 17, `<circle r="7" fill="${white}" fill-opacity=".85"/>`),
    path(
      'M0 47l26-20a9 9 0 0 1 11 0l32 25 12-9a9 9 0 0 1 11 0l14 10v7H0z',
      blue,
      'fill-opacity=".3"',
    ),
    path(
      'M0 54l17-8a12 12 0 0 1 10 0l22 9 24-14a12 12 0 0 1 11 0l22 12v7H0z',
      blue,
      'fill-opacity=".35"',
    ),
  ),
};

/**
 * The scale is chosen for each format, since cover does not fit the card to the canvas by itself.
 * A new size needs its own scale.
 */
export const sourceParsePosters: Drawings = {
  audio_poster_multi: cover(111, 140, stack(song), 0.95),
  audio_poster_placeholder: cover(146, 88, stack(song), 0.75),
  audio_poster_sniff: cover(160, 160, stack(song), 1.15),
  image_placeholder: cover(146, 88, photo(), 0.62),
  default_poster: svg(37, 29, at(18.5, 14.5, photo(stone), { size: 0.5 })),
};
