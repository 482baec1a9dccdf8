import { describeInput, ffmpeg, getFileName, type MediaInput, unlink } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { workFile } from '../model/workFolder';
import type { Track } from './fetchTracks';

/** Picture and sound that begin further apart than this do not count by the same clock. */
const MAX_OFFSET_SECONDS = 5;

const streamsOf = (soundInput: number) => ['-map', '0:v:0?', '-map', `${soundInput}:a:0?`];

const soundFormatOf = ({ sounds: [sound] }: MediaInput): string =>
  sound ? `${sound.codec} ${sound.sampleRate} ${sound.channels}` : '';

/** Seconds on the stream's clock at which a file begins; bare sound tells none. */
async function startOf(file: string): Promise<number> {
  const { format_name = '', start_time } = (await ffmpeg.mediaInformation(file))?.format ?? {};
  return /mpegts|mp4/.test(format_name) ? Number(start_time) : Number.NaN;
}

/** Makes one MP4 of downloaded tracks; the pictures are never encoded anew. Each step deletes its inputs. */
export class Remuxer {
  private count = 0;

  constructor(
    /** Begins the names of its files. */
    private readonly prefix: string,
    private readonly run: (args: string[]) => Promise<void>,
  ) {}

  async remux([main = [], sound]: Track[]): Promise<string> {
    // Stretch by stretch, so that the sound cannot drift away from the picture.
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
    if (!sound) return this.write(['-i', main, ...streamsOf(0), '-c', 'copy'], [main]);
    // FFmpeg lets each input begin at zero, which would lose the distance between them.
    const apart = (await startOf(sound)) - (await startOf(main));
    const delay = Math.abs(apart) < MAX_OFFSET_SECONDS ? apart : 0;
    const input = (file: string, by: number) => [
      ...(by > 0 ? ['-itsoffset', by.toFixed(3)] : []),
      ...['-i', file],
    ];
    const inputs = [...input(main, -delay), ...input(sound, delay)];
    return this.write([...inputs, ...streamsOf(1), '-c', 'copy'], [main, sound]);
  }

  /** An MP4 has one format for each track, and an inserted clip may bring another. */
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
      const codecs = ['-c:v', 'copy', '-c:a', 'aac', '-ar', '48000', '-ac', '2'];
      alike.push(await this.write(['-i', path, ...sound, ...codecs], [path]));
    }
    return alike;
  }

  private async write(args: string[], usedUp: string[]): Promise<string> {
    const output = workFile(`${this.prefix}${this.count++}.mp4`);
    // Parts can be put one after another only when they count time alike.
    await this.run([...args, '-video_track_timescale', '90000', '-y', output]);
    await Promise.all(usedUp.map(unlink));
    return output;
  }
}
