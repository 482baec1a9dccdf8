/*
 * Draws a round badge for a voice effect. The position of the id in `voiceEffectSigns` selects
 * both icon and colours, so inserting or moving an entry recolours those after it.
 */
import { pairs } from './palette.ts';
import { type Drawing, shadedBox } from './svg.ts';

/**
 * Half-unit strokes that the round line caps turn into dots.
 */
const eyes = 'M9.5 12v.5m5-.5v.5';
const face = `M5 13a7 7 0 1 0 14 0a7 7 0 1 0-14 0${eyes}M10 16q2 1.5 4 0`;

/** Icon paths of the voice effects, on a 24 × 24 grid. */
export const voiceEffectSigns: Record<string, string> = {
  original: 'M9 6a3 3 0 0 1 6 0v5a3 3 0 0 1-6 0zM6 11a6 6 0 0 0 12 0M12 17v4',
  male: 'M5 14a5 5 0 1 0 10 0a5 5 0 1 0-10 0M14 10l5-5m-5 0h5v5',
  female: 'M7 8a5 5 0 1 0 10 0a5 5 0 1 0-10 0M12 13v8m-3-3h6',
  child: `${face}M12 6q-2-3 1-3`,
  deep: 'M4 7h16M7 11h10M12 14v6m-3-3l3 3l3-3',
  robot: `M5 8h14v11H5zM12 8V4M2 12v3m20-3v3${eyes}M10 16h4`,
  monster: `M5 20V4l4 3h6l4-3v16l-3.5-2l-3.5 2l-3.5-2z${eyes}`,
  minion: 'M6 9a6 6 0 0 1 12 0v6a6 6 0 0 1-12 0zM10 16q2 1.5 4 0M8.5 10.5l2-1.5m5 1.5l-2-1.5',
  chipmunk: `${face}M6 9a2.5 2.5 0 1 1 3-3M18 9a2.5 2.5 0 1 0-3-3`,
  echo: 'M5 12v.1M9 8q3 4 0 8M13 6q4.5 6 0 12M17 4q6 8 0 16',
  reverb: 'M4 9l8-5l8 5zM7 12v5m5-5v5m5-5v5M4 20h16',
  cave: 'M3 19L8 7l3 2l3-4l7 14zM9 19v-2a3 3 0 0 1 6 0v2',
  underwater: 'M4 7q2-2 4 0t4 0t4 0t4 0M4 12q2-2 4 0t4 0t4 0t4 0M4 17q2-2 4 0t4 0t4 0t4 0',
  telephone: 'M5 4h4l2 5l-2 2q1 3 4 4l2-2l5 2v4q-14 2-15-15z',
  radio: 'M4 9h16v11H4zM7 9l10-5M7 14.5a2 2 0 1 0 4 0a2 2 0 1 0-4 0M14 13h3m-3 3h3',
};

export const voiceEffect: Drawing = {
  width: 40,
  height: 40,
  draw: ({ id = '' }) => {
    // An unknown id gives -1, which is raised to 0 and so shows `original`.
    const place = Math.max(0, Object.keys(voiceEffectSigns).indexOf(id));
    const lines =
      'fill="none" stroke="#fff" stroke-width="1.7" stroke-linecap="round" stroke-linejoin="round"';
    // The offset of 8 centres the 24-unit icon in 40.
    const sign = `<path d="${Object.values(voiceEffectSigns)[place]}" transform="translate(8 8)" ${lines}/>`;
    // Colours repeat after seven effects: `minion`, at index 7, shares the pair of `original`. The
    // radius of 20 makes the box a circle.
    return shadedBox(pairs[place % pairs.length]!, 40, 40, 20) + sign;
  },
};
