/*
 * Draws the covers, the background and the title pieces of the material library. Each entry is a
 * complete picture with its own fixed size, put together from back to front out of shared things.
 */
import { rounds } from './grounds';
import { ground, play, shade } from './shapes';
import { at, blue, type Drawings, mist, svg, white } from './svg';
import { folder, photo, song, stack, video } from './things';
import { letters } from './words';

/**
 * The two large grounds get their soft rounds before the cards, which would otherwise be veiled.
 * In title_icon the folder follows the photo and the video so that they seem to stick out of it,
 * and the play mark goes on the folder last.
 */
export const library: Drawings = {
  default_audio_poster: svg(
    174,
    174,
    ground(174, 174, mist),
    rounds(174, 174),
    at(83, 92, stack(song), { size: 1.35 }),
  ),
  default_bg: svg(
    375,
    314,
    ground(375, 314, mist),
    rounds(375, 314),
    at(70, 225, photo(white), { size: 1.5, turn: -14, opacity: 0.22 }),
    at(318, 110, video(white), { size: 1.4, turn: 12, opacity: 0.22 }),
  ),
  title_icon: svg(
    57,
    57,
    at(28.5, 52, shade(50)),
    at(19, 15, photo(), { size: 0.36, turn: -12, opacity: 0.55 }),
    at(39, 14, video('#FF8A3D'), { size: 0.34, turn: 12 }),
    at(28.5, 36, folder(), { size: 0.8 }),
    at(29, 38, play(13)),
  ),
  title_tip: svg(
    130,
    16,
    letters('热门素材库 每日上新', 13.5, { y: 13, weight: 900, anchor: 'start' }),
  ),
  title_today: svg(52, 14, letters('今日更新', 12.5, { x: 26, y: 11.5, color: blue })),
};
