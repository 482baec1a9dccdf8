import {
  describeInput,
  ffmpeg,
  getFileName,
  type MediaInput,
  playablePicture,
  playableSound,
  steadyInput,
  toStereo,
  unlink,
} from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { workFile } from '../model/workFolder';
import type { Track } from './recording';

/**
 * If the start times of picture and sound differ by more than this, their timestamps are unrelated.
 */
const MAX_OFFSET_SECONDS = 5;

const PICTURE = ['-map', '0:v:0?'];
const soundOf = (input: number) => ['-map', `${input}:a:0?`];
const streamsOf = (soundInput: number) => [...PICTURE, ...soundOf(soundInput)];

const soundFormatOf = ({ sounds: [sound] }: MediaInput): string =>
  sound ? `${sound.codec} ${sound.sampleRate} ${sound.channels}` : '';

/** Start time of a file in seconds; NaN for raw audio, which has no timestamps. */
async function startOf(file: string): Promise<number> {
  const { format_name = '', start_time } = (await ffmpeg.mediaInformation(file))?.format ?? {};
  return /mpegts|mp4/.test(format_name) ? Number(start_time) : Number.NaN;
}

/**
 * Combines downloaded tracks into one MP4, and only encodes what players do not support there. Each
 * step deletes its input files, as far as they are temporary.
 */
export class Remuxer {
  private count = 0;

  constructor(
    /** Prefix of all temporary files. */
    private readonly prefix: string,
    private readonly run: (args: string[]) => Promise<void>,
  ) {}

  async remux([main = [], sound]: Track[]): Promise<string> {
    // Combines sound and picture section by section, to keep them in sync.
    if (!sound || sound.length === main.length) return this.joinStretches(main, sound);
    return this.mux(await this.joinStretches(main), await this.joinStretches(sound));
  }

  private async joinStretches(main: Track, sound: Track = []): Promise<string> {
    const parts: string[] = [];
    for (const [at, file] of main.entries()) parts.push(await this.mux(file, sound[at]));
    if (parts.length === 1) return parts[0]!;
    const alike = await this.makeAlike(parts);
    const list = workFile(`${this.prefix}parts.txt`);
    await fileSystem.writeText(list, alike.map((part) => `file '${getFileName(part)}'\n`).join(''));
    return this.write(['-f', 'concat', '-i', list, ...streamsOf(0), '-c', 'copy'], alike);
  }

  private async mux(main: string, sound?: string): Promise<string> {
    const video = await describeInput(main);
    const streams = [
      ...(video.picture ? playablePicture('a.mp4', video) : [...PICTURE, '-c:v', 'copy']),
      ...soundOf(sound ? 1 : 0),
      ...playableSound('a.mp4', sound ? await describeInput(sound) : video),
    ];
    if (!sound) return this.write([...steadyInput(video), '-i', main, ...streams], [main]);
    // By default, FFmpeg shifts every input to start at zero, which would lose the offset between
    // them.
    const apart = (await startOf(sound)) - (await startOf(main));
    const delay = Math.abs(apart) < MAX_OFFSET_SECONDS ? apart : 0;
    const input = (file: string, by: number) => [
      ...(by > 0 ? ['-itsoffset', by.toFixed(3)] : []),
      ...['-i', file],
    ];
    const inputs = [...steadyInput(video), ...input(main, -delay), ...input(sound, delay)];
    return this.write([...inputs, ...streams], [main, sound]);
  }

  /**
   * Converts the sound to a common format, because a track of an MP4 can only have one, and
   * inserted clips may differ.
   */
  private async makeAlike(parts: string[]): Promise<string[]> {
    const inputs: MediaInput[] = [];
    for (const part of parts) inputs.push(await describeInput(part));
    if (new Set(inputs.map(({ picture }) => picture?.codec)).size > 1) {
      throw new Error('视频分片的格式不一致，无法合并');
    }
    if (new Set(inputs.map(soundFormatOf)).size === 1) return parts;
    const alike: string[] = [];
    for (const { path, sounds, duration } of inputs) {
      const silence = ['-f', 'lavfi', '-t', `${duration}`, '-i', 'anullsrc'];
      const sound = sounds.length ? streamsOf(0) : [...silence, ...streamsOf(1)];
      const stereo = ['-af', toStereo(sounds[0]).join(','), '-ar', '48000'];
      const codecs = ['-c:v', 'copy', '-c:a', 'aac', ...stereo];
      alike.push(await this.write(['-i', path, ...sound, ...codecs], [path]));
    }
    return alike;
  }

  private async write(args: string[], usedUp: string[]): Promise<string> {
    const output = workFile(`${this.prefix}${this.count++}.mp4`);
    // Files can only be concatenated if they have the same timescale.
    await this.run([...args, '-video_track_timescale', '90000', '-y', output]);
    const temporary = usedUp.filter((file) => getFileName(file).startsWith(this.prefix));
    await Promise.all(temporary.map(unlink));
    return output;
  }
}
