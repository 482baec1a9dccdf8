import { drawtext } from './drawtext';

export const TEXT_CANVAS = { side: 720, fontSize: 64 };
const { side } = TEXT_CANVAS;

/** State of the text at one moment; `x` and `y` are offsets in pixels. */
interface Pose {
  x?: number;
  y?: number;
  opacity?: number;
  scale?: number;
  /** Fraction of the characters that are visible. */
  typed?: number;
}

/** `p` runs from 0 to 1 in the first half of the animation, `q` in the second. */
export interface TextAnimation {
  name: string;
  /** Used by the preview. */
  pose(p: number, q: number): Pose;
  /** The same as FFmpeg expressions. The zoom and typewriter animations are built separately. */
  motion?: { x?: string; y?: string; alpha?: string };
}

export const TEXT_ANIMATIONS = {
  fadeIn: { name: '渐显', pose: (p) => ({ opacity: p }), motion: { alpha: '{p}' } },
  fadeOut: { name: '渐隐', pose: (_, q) => ({ opacity: 1 - q }), motion: { alpha: '1-{q}' } },
  flyIn: { name: '飞入', pose: (p) => ({ x: -side * (1 - p) }), motion: { x: `-${side}*(1-{p})` } },
  flyOut: { name: '飞出', pose: (_, q) => ({ x: side * q }), motion: { x: `${side}*{q}` } },
  slideUp: { name: '上滑', pose: (p) => ({ y: side * (1 - p) }), motion: { y: `${side}*(1-{p})` } },
  slideDown: {
    name: '下滑',
    pose: (p) => ({ y: -side * (1 - p) }),
    motion: { y: `-${side}*(1-{p})` },
  },
  bounce: {
    name: '弹跳',
    pose: (p) => ({ y: -200 * Math.abs(Math.cos(2.5 * Math.PI * p)) * (1 - p) }),
    motion: { y: '-200*abs(cos(2.5*PI*{p}))*(1-{p})' },
  },
  typewriter: { name: '打字机', pose: (p) => ({ typed: p }) },
  zoom: { name: '缩放', pose: (p) => ({ scale: (1 + 2 * p) / 3 }) },
} satisfies Record<string, TextAnimation>;

export type TextAnimationId = keyof typeof TEXT_ANIMATIONS;

export const baselineOf = (line: number, lineCount: number): number =>
  384 + 84 * (line - (lineCount - 1) / 2);

/** Filters that animate the lines on the square canvas, for a clip of this duration. */
export function buildTextAnimationFilter(id: TextAnimationId, lines: string[], seconds: number) {
  const { motion: { x = '0', y = '0', alpha = '1' } = {} }: TextAnimation = TEXT_ANIMATIONS[id];
  const timed = (formula: string, time = 't') =>
    `'${formula.replaceAll('{p}', `min(1,${time}/${seconds / 2})`).replaceAll('{q}', `max(0,${time}/${seconds / 2}-1)`)}'`;
  const draw = (text: string, line: number, more = {}) =>
    drawtext(text, {
      fontsize: TEXT_CANVAS.fontSize,
      fontcolor: 'white',
      alpha: timed(alpha),
      x: timed(`(w-tw)/2+(${x})`),
      y: timed(`${baselineOf(line, lines.length)}-ascent+(${y})`),
      ...more,
    });

  if (id === 'typewriter') {
    const count = [...lines.join('')].length;
    let typed = 0;
    const steps = lines.flatMap((text, line) =>
      [...text].map((_, last, characters) => {
        // A complete line stays visible while the next one is typed.
        const test = last === characters.length - 1 ? 'gte' : 'eq';
        const enable = timed(`${test}(ceil(${count}*{p}),${++typed})`);
        return draw(characters.slice(0, last + 1).join(''), line, { enable });
      }),
    );
    return steps.join(',');
  }
  const drawn = lines.map((text, line) => draw(text, line)).join(',');
  if (id !== 'zoom') return drawn;
  // "zoompan" can only zoom in, so it starts from a canvas three times as large.
  const view = `z=${timed('1+2*{p}', 'it')}:x=(iw-iw/zoom)/2:y=(ih-ih/zoom)/2`;
  return `${drawn},pad=${3 * side}:${3 * side}:${side}:${side},zoompan=${view}:d=1:s=${side}x${side}:fps=30`;
}
