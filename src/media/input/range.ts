// How a part of a video is read, so that it shows what a player shows there.
import { clamp } from '@/services/clamp';
import { decimal } from '../decimal';
import { EmptyOutputError } from '../writeAtomically';
import type { MediaInput, MediaRange } from './describeInput';

/** The same input, of which only that range is read. */
export function inRange(input: MediaInput, range: MediaRange): MediaInput {
  // Its last frame is held as long as it takes, so FFmpeg would make a file even of nothing.
  if (input.duration > 0 && range.start >= input.duration)
    throw new EmptyOutputError('输出内容为空');
  const left = input.duration > 0 ? input.duration - range.start : range.length;
  return { ...input, range: { ...range, length: Math.min(range.length, left) } };
}

/** All of an input in even frames: what is laid over a screen recording goes on while that stands still. */
export const inEvenFrames = (input: MediaInput): MediaInput =>
  input.duration > 0 ? inRange(input, { start: 0, length: input.duration }) : input;

/**
 * The same for a chain that needs no even frames by itself. A screen recording without sound may end with a
 * frame that lasts, and a filter would drop all but the first moment of it.
 */
export const untilEnd = (input: MediaInput): MediaInput =>
  input.sounds.length ? input : inEvenFrames(input);

/**
 * Opens a file at a time, which becomes 0. An exact seek begins with the first frame from there on, while
 * a player still shows the one before: a screen recorder writes none as long as nothing moves. So all is
 * read from the keyframe before, or from `lead` seconds earlier, and what is too early has times below 0.
 */
export function openedAt(path: string, start: number, lead = 0): string[] {
  const early = Math.min(start, lead);
  return [
    ...(early > 0 ? ['-itsoffset', decimal(-early)] : []),
    ...(start > early ? ['-noaccurate_seek', '-ss', decimal(start - early)] : []),
    ...['-i', path],
  ];
}

/** Seconds. Behind a seek, a decoder loses its first piece of sound. */
const SOUND_LEAD = 0.5;

/** Opens an input at the start of its range; `normalizeVideoFilters` and `normalizeAudioChain` do the rest. */
export function openInput({ path, range, isSeekable }: MediaInput): string[] {
  const start = range?.start ?? 0;
  return openedAt(path, start, isSeekable ? SOUND_LEAD : start);
}

/** Of even frames that lose none. What a file of uneven frames calls its rate may be its clock's. */
const evenRate = ({ picture }: MediaInput): number =>
  picture?.hasConstantRate ? picture.fps : clamp(Math.round(picture?.fps || 30), 1, 60);

/**
 * Even frames from time 0 on. The last one is held without end, so something else has to end them. They are
 * first brought to the input's own rate: a lower one could leave out the last frame, and hold the one before.
 */
export function evenFrames(fps: number, ownRate = fps): string {
  const first = `fps=${decimal(Math.max(fps, ownRate))}:eof_action=pass`;
  // Held before the early ones go, or a range behind the last frame would have none. Where frames come
  // at no known rate, FFmpeg 7 would hold the last one for ever without getting on.
  return `${first},tpad=stop=-1:stop_mode=clone,fps=${decimal(fps)}:start_time=0`;
}

export function pictureOfRange(input: MediaInput, fps?: number): string[] {
  if (!input.range) return fps ? [`fps=${decimal(fps)}`] : [];
  const ownRate = evenRate(input);
  return [evenFrames(fps ?? ownRate, ownRate), `trim=duration=${decimal(input.range.length)}`];
}

/** Silence wherever the sound has a gap, also before it starts. */
export const FILL_SOUND = 'aresample=async=1:first_pts=0';

/** Made as long as the picture: a difference would move everything that is joined behind it. */
export const endOfSound = ({ range }: MediaInput): string[] =>
  range ? ['apad', `atrim=duration=${decimal(range.length)}`] : [];

/** Maps the sound that is heard, if there is one, and brings it to the input's range. */
export const heardSound = (input: MediaInput, ...filters: string[]): string[] =>
  input.sounds.slice(0, 1).flatMap(({ track }) => {
    const chain = [FILL_SOUND, ...endOfSound(input), ...filters].join(',');
    return ['-map', `0:a:${track}`, '-af', chain];
  });
