import { decimal, drawtext, hexColor, ownColors } from '@/media';
import type { Size } from '@/tools/common/geometry';
import { chainJob, constantFrameRate } from '../common/chainJob';
import { cutIntoLines } from '../common/typedText';

export interface Cue {
  id: number;
  text: string;
  /** In seconds. */
  start: number;
  end: number;
}

/** Positions the lines of a subtitle, in pixels of a picture of that size. */
export function layOutCue(text: string, { width, height }: Size) {
  const size = Math.max(1, Math.round(Math.min(width, height) / 18));
  const lines = cutIntoLines(text, Math.floor((0.9 * width) / size));
  return lines.map((line, index) => ({
    line,
    size,
    outline: Math.ceil(size / 16),
    baseline: Math.round(0.92 * height - 1.3 * size * (lines.length - 1 - index)),
  }));
}

const isGrey = (color: string) => /^#(..)\1\1$/.test(color);

export const subtitleJob = (cues: Cue[], color: string) =>
  chainJob(
    'subtitled_video',
    (clip, input) => {
      const filters = cues.flatMap(({ text, start, end }) =>
        layOutCue(text, clip).map(({ line, size, outline, baseline }) =>
          drawtext(line, {
            fontsize: size,
            fontcolor: hexColor(color),
            borderw: outline,
            x: '(w-tw)/2',
            y: `${baseline}-ascent`,
            enable: `'gte(t,${decimal(start)})*lt(t,${decimal(end)})'`,
          }),
        ),
      );
      // Subtitles may change while a screen recording shows a still picture.
      const length = ['-t', decimal(clip.duration)];
      const colors = ownColors(input);
      if (!colors.filters.length || isGrey(color))
        return [[constantFrameRate(clip), ...filters].join(','), ...length];
      // Except in RGB, FFmpeg draws text with the colour matrix of SD video. Only greys are
      // unaffected.
      const chain = [constantFrameRate(clip), 'format=gbrp', ...filters, ...colors.filters];
      return [chain.join(','), ...colors.options, ...length];
    },
    { keepHdr: false },
  );
