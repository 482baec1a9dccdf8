// Functions for reading a part of a video, with the same frames that a player shows there.
import { evenFrames, spreadFrames } from '@/platform/videoFilters';
import { clamp } from '@/services/clamp';
import { decimal } from '../decimal';
import { EmptyOutputError } from '../outputErrors';
import type { MediaInput, MediaRange } from './describeInput';
import { steadyInput } from './pictureGraph';

/** Limits an input to a range. */
export function inRange(input: MediaInput, range: MediaRange): MediaInput {
  // Must fail here: since the last frame is repeated as long as needed, FFmpeg would produce a
  // video even for a range after the end, and an endless one for an empty range.
  if (range.length <= 0 || (input.duration > 0 && range.start >= input.duration))
    throw new EmptyOutputError('输出内容为空');
  const left = input.duration > 0 ? input.duration - range.start : range.length;
  return { ...input, range: { ...range, length: Math.min(range.length, left) } };
}

/**
 * Reads the whole input at a constant frame rate, so that an overlay on a screen recording keeps
 * moving while the recording stands still.
 */
export const inEvenFrames = (input: MediaInput): MediaInput =>
  input.duration > 0 ? inRange(input, { start: 0, length: input.duration }) : input;

/**
 * Like `inEvenFrames`, but only where it is needed: a screen recording without sound may end with a
 * long frame, of which a filter would drop all but the beginning.
 */
export const keepLastFrame = (input: MediaInput): MediaInput =>
  input.sounds.length ? input : inEvenFrames(input);

/** `TB` is wrong in FFmpeg 5 if the muxer has to change the time base, so set one that it keeps. */
const timeBases = [
  [/\.(mp4|m4v|mov|3gp)$/i, '1:90000'],
  [/\.(mkv|webm)$/i, '1:1000'],
] as const;

/**
 * Output options that show the first frame from time 0, and the last one until the end of the input.
 * Otherwise a screen recording without sound would end with the last movement.
 */
export function keepLength({ duration }: MediaInput, outputPath: string): string[] {
  const [, timeBase] = timeBases.find(([extension]) => extension.test(outputPath)) ?? [];
  // Other formats do not store how long a frame lasts.
  if (!timeBase) return [];
  const left = `max(1\\,round(${decimal(duration)}/TB-PTS))`;
  const expressions = [
    'pts=PTS-not(N)*max(PTS\\,0)',
    'dts=DTS-not(N)*max(PTS\\,0)',
    // FFmpeg 9 counts a long frame from the wrong time stamp, beyond the end.
    `duration=if(eq(NEXT_PTS\\,NOPTS)\\,max(DURATION\\,${left})\\,min(DURATION\\,${left}))`,
  ];
  return ['-time_base:v', timeBase, '-bsf:v', `setts=${expressions.join(':')}`];
}

/** Options for copying a video: one with sound keeps its length by that. */
export const keepSilentLength = (input: MediaInput, outputPath: string): string[] =>
  input.sounds.length ? [] : keepLength(input, outputPath);

/** A variable frame rate is stated as that of the file's clock, such as 1000. */
const HIGHEST_RATE = 240;

/** Has FFmpeg count the frames instead of reading their time stamps, if their rate is known. */
export const countFrames = ({ picture }: MediaInput): string[] =>
  picture?.fps && picture.fps <= HIGHEST_RATE ? ['-r', decimal(picture.fps)] : [];

/**
 * Opens a file at a position, which becomes time 0. Screen recorders write no frame while nothing
 * changes, so the frame shown there may be an earlier one, and an exact seek would skip it. So this
 * reads from the keyframe before, or from `lead` seconds earlier; earlier frames get negative
 * times.
 */
export function openedAt(input: MediaInput, start: number, lead = 0): string[] {
  const { path, delay = 0, isUntimed, picture } = input;
  // FFmpeg counts from the end of the delay.
  const earliest = start - delay - lead;
  // Before the first frame, it would seek ahead to that, and leave out the sound until then.
  const from = earliest < (picture?.start ?? 0) ? 0 : Math.max(0, earliest);
  const offset = Number((from + delay - start).toFixed(6));
  return [
    // With a given frame rate, FFmpeg ignores the offset.
    ...(isUntimed && !offset ? countFrames(input) : []),
    ...(offset ? ['-itsoffset', decimal(offset)] : []),
    ...(from > 0 ? ['-noaccurate_seek', '-ss', decimal(from)] : []),
    ...[...steadyInput(input), '-i', path],
  ];
}

/** Seconds to start earlier, because the decoder loses the first bit of sound after a seek. */
const SOUND_LEAD = 0.5;

/** Opens an input at the start of its range. `pictureOfRange` and `endOfSound` cut off the rest. */
export function openInput(input: MediaInput): string[] {
  const start = input.range?.start ?? 0;
  return openedAt(input, start, input.isSeekable ? SOUND_LEAD : start);
}

/** A cut is made at whole frames, and those of a slideshow last too long for that. */
const LOWEST_RATE_OF_CUT = 10;

/** For a variable frame rate, the file may state that of its clock, or the average. */
const HIGHEST_EVEN_RATE = 60;

/** The frame rate in whole frames per second, for a constant rate that drops as few as possible. */
export const wholeRate = ({ picture }: MediaInput): number =>
  picture?.isIrregular
    ? HIGHEST_EVEN_RATE
    : clamp(Math.round(picture?.fps || 30), 1, HIGHEST_EVEN_RATE);

/** The constant frame rate that the frames fit into. */
export const rateOf = (input: MediaInput): number =>
  input.picture?.hasConstantRate ? input.picture.fps : wholeRate(input);

/** Frame rate for a constant rate that drops no frames. */
function evenRate(input: MediaInput): number {
  const { range, duration } = input;
  const rate = rateOf(input);
  const isCut = !!range && (range.start > 0 || range.length < duration);
  return isCut ? rate * Math.ceil(LOWEST_RATE_OF_CUT / rate) : rate;
}

/**
 * Begins the chain of each picture: makes its frames alike, see `SteadyFrames`, and applies the
 * input's range.
 */
export function pictureOfRange(input: MediaInput, fps?: number): string[] {
  const { firstFilters = [], onBlack = [] } = input.picture ?? {};
  const whole = [...firstFilters, ...onBlack];
  if (!input.range) {
    return [...whole, ...(fps ? [`fps=${decimal(fps)}`] : [])];
  }
  const ownRate = evenRate(input);
  const rate = fps ?? ownRate;
  // `trim` counts whole frames, and takes none for no limit.
  const length = Math.max(input.range.length, 1 / rate);
  return [
    ...whole,
    ...(rate > ownRate ? [] : [spreadFrames(ownRate)]),
    evenFrames(rate, ownRate),
    `trim=duration=${decimal(length)}`,
  ];
}

/** Fills gaps in the sound with silence, even at the start. */
export const FILL_SOUND = 'aresample=async=1:first_pts=0';

/**
 * Makes the sound as long as the video; any difference would shift everything that is joined after
 * it.
 */
export const endOfSound = ({ range }: MediaInput): string[] =>
  range ? ['apad', `atrim=duration=${decimal(range.length)}`] : [];

/** Maps the track that players use, if there is one, and limits it to the input's range. */
export const mapDefaultSound = (input: MediaInput, ...filters: string[]): string[] =>
  input.sounds.slice(0, 1).flatMap(({ track }) => {
    const chain = [FILL_SOUND, ...endOfSound(input), ...filters].join(',');
    return ['-map', `0:a:${track}`, '-af', chain];
  });
