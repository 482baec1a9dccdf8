import encodeQR from 'qr';
import { type Clip, clips } from '../../scenes/clips.ts';
import { paint, type View } from '../../scenes/paint.ts';
import { chineseFont } from '../../scripts/font.mjs';
import { sampleSounds } from '../samples/materials.ts';

/** Without a Chinese font, all text would be rendered as boxes. */
export const font = chineseFont();

export interface Recipe {
  args: string[];
  /** Picture for FFmpeg's standard input. */
  input?(): Uint8Array;
}

const text = (words: string, size: number, place: string) =>
  `drawtext=fontfile='${font}':text='${words}':fontsize=${Math.round(size)}:fontcolor=white:box=1:boxcolor=black@0.4:boxborderw=${Math.round(size / 3)}:${place}`;

/** Below the centre, which has the play button in a player. */
const caption = (words: string, { wide }: Clip, side: number) =>
  text(words, side / 12, `x=(w-tw)/2:y=h*${wide ? 0.93 : 0.78}-th`);

/** Repeats four notes. */
const melody = (seconds: number) => [
  ...['-f', 'lavfi', '-t', String(seconds)],
  ...['-i', "aevalsrc='0.25*sin(2*PI*t*220*pow(1.1892,floor(mod(2*t,4))))':s=44100:c=stereo"],
];

export function frameOf({ wide }: Clip, side: number) {
  const long = Math.round((side * 16) / 9 / 2) * 2;
  return wide ? { width: long, height: side } : { width: side, height: long };
}

const rawInput = ({ width, height }: View) => [
  ...['-f', 'rawvideo', '-pixel_format', 'rgb24', '-video_size', `${width}x${height}`],
  ...['-framerate', '25', '-i', 'pipe:0'],
];

const mp4 = ['-c:v', 'libx264', '-preset', 'ultrafast', '-g', '50'];
const aac = ['-c:a', 'aac', '-b:a', '128k'];
const mp3 = ['-c:a', 'libmp3lame', '-b:a', '128k'];
const webm = [
  ...['-c:v', 'libvpx-vp9', '-deadline', 'realtime', '-cpu-used', '8', '-row-mt', '1'],
  ...['-threads', '4', '-b:v', '1M'],
];
const faststart = ['-movflags', '+faststart'];

function videoTitles(clip: Clip, side: number): string[] {
  const { title, subtitles = [title], seconds } = clip;
  const each = seconds / subtitles.length;
  return [
    ...subtitles.map(
      (words, index) => `${caption(words, clip, side)}:enable='eq(floor(t/${each}),${index})'`,
    ),
    // Makes it easy to see where a clip was cut.
    text('%{pts\\:hms}', side / 24, `x=w-tw-${side / 24}:y=${side / 24}`),
  ];
}

/** Renders the scene once, slightly too wide, and moves the camera across it. */
function video(clip: Clip, side: number, silent: boolean, format: string, titled: boolean): Recipe {
  const { width, height } = frameOf(clip, side);
  const view = { width: width + 2 * Math.round(side / 16), height };
  const filters = [
    `format=yuv420p,loop=${clip.seconds * 25 - 1}:1,setpts=N/(25*TB)`,
    `crop=${width}:${height}:(iw-ow)*t/${clip.seconds}:0`,
    ...(titled ? videoTitles(clip, side) : []),
  ];
  const sound = silent ? [] : melody(clip.seconds);
  const codecs = format === 'webm' ? [...webm, '-c:a', 'libopus'] : [...mp4, ...aac];
  const container = {
    hls: ['-f', 'hls', '-hls_time', '3', '-hls_playlist_type', 'vod'],
    mp4: faststart,
  }[format];
  return {
    args: [...rawInput(view), ...sound, '-vf', filters.join(), ...codecs, ...(container ?? [])],
    input: () => paint(clip.scene, view),
  };
}

/**
 * Number 0 is the cover, the others are close-ups of the same scene. Without text, because cards
 * add their own.
 */
function image(clip: Clip, number: number): Recipe {
  const frame = frameOf(clip, 1080);
  const view: View = number
    ? {
        ...frame,
        zoom: 1.35 + (number % 4) * 0.3,
        shift: [12 * Math.cos(number * 2.4), 10 * Math.sin(number * 2.4)],
      }
    : frame;
  return {
    args: [...rawInput(view), '-frames:v', '1', '-q:v', '4'],
    input: () => paint(clip.scene, view),
  };
}

/** QR code for adding the service's WeChat account. */
function qrCode(): Recipe {
  const rows = encodeQR('tamble_helper', 'raw', { scale: 16 });
  const pixels = rows.flat().flatMap((isDark) => Array<number>(3).fill(isDark ? 0 : 255));
  return {
    args: [...rawInput({ width: rows.length, height: rows.length }), '-frames:v', '1', '-q:v', '2'],
    input: () => Uint8Array.from(pixels),
  };
}

/**
 * Returns how FFmpeg creates the file with that name, e.g. noodles-720.mp4, tram-1080-silent.webm,
 * harbour-480.hls (a folder), radio.mp3, camping.jpg (a cover), camping-3.jpg, sound-3.mp3 or
 * qrcode.jpg. Returns null for all other names.
 */
export function recipe(name: string, titled = true): Recipe | null {
  if (name === 'qrcode.jpg') return qrCode();
  const sound = sampleSounds.find(({ id }) => name === `sound-${id}.mp3`);
  if (sound)
    return { args: ['-f', 'lavfi', '-i', `aevalsrc='${sound.wave}':s=22050:d=${sound.seconds}`] };
  const [, key = '', number, silent, format = ''] =
    /^([a-z]+)(?:-(\d+))?(-silent)?\.(mp4|webm|hls|mp3|m4a|jpg)$/.exec(name) ?? [];
  if (!Object.hasOwn(clips, key)) return null;
  const clip: Clip = clips[key as keyof typeof clips];
  if (format === 'jpg') return image(clip, Math.min(Number(number ?? 0), 99));
  if (format === 'mp3') return { args: [...melody(clip.seconds), ...mp3] };
  if (format === 'm4a') return { args: [...melody(clip.seconds), ...aac] };
  if (!['360', '480', '720', '1080'].includes(number ?? '')) return null;
  return video(clip, Number(number), !!silent, format, titled);
}
