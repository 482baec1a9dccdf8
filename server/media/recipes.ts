import { type Clip, clips } from '../samples/clips.ts';

const font = 'Noto Sans CJK SC';

const text = (words: string, size: string, y: string) =>
  `drawtext=font='${font}':text='${words}':fontsize=${size}:fontcolor=white:shadowx=2:shadowy=2:shadowcolor=black@0.3:x=(w-tw)/2:y=${y}`;

/** Four notes, over and over. */
const melody = (seconds: number) => [
  ...['-f', 'lavfi', '-t', String(seconds)],
  ...['-i', "aevalsrc='0.25*sin(2*PI*t*220*pow(1.1892,floor(mod(2*t,4))))':s=44100:c=stereo"],
];

function scene({ colours, wide }: Clip, side: number, seconds: number) {
  const long = Math.round((side * 16) / 9 / 2) * 2;
  const [width, height] = wide ? [long, side] : [side, long];
  const [from, to] = colours.map((colour) => colour.replace('#', '0x'));
  // Drawn small and enlarged, which looks the same and takes a tenth of the time.
  const source = `gradients=s=${width >> 3}x${height >> 3}:r=25:c0=${from}:c1=${to}:n=2:seed=7:speed=0.02`;
  const graph = `${source},scale=${width}:${height},format=yuv420p`;
  return ['-f', 'lavfi', '-t', String(seconds), '-i', graph];
}

const mp4 = ['-c:v', 'libx264', '-preset', 'ultrafast', '-g', '50'];
const aac = ['-c:a', 'aac', '-b:a', '128k'];
const webm = [
  ...['-c:v', 'libvpx-vp9', '-deadline', 'realtime', '-cpu-used', '8', '-row-mt', '1'],
  ...['-threads', '4', '-b:v', '1M'],
];
const faststart = ['-movflags', '+faststart'];

function video(clip: Clip, side: number, silent: boolean, format: string, titled: boolean) {
  const titles = `${text(clip.title, 'h/14', 'h*0.4')},${text('%{pts\\:hms}', 'h/28', 'h*0.4+h/9')}`;
  const sound = silent ? [] : melody(clip.seconds);
  const codecs = format === 'webm' ? [...webm, '-c:a', 'libopus'] : [...mp4, ...aac];
  const container = {
    hls: ['-f', 'hls', '-hls_time', '3', '-hls_playlist_type', 'vod'],
    mp4: faststart,
  }[format];
  return [
    ...[...scene(clip, side, clip.seconds), ...sound],
    ...(titled ? ['-vf', titles] : []),
    ...[...codecs, ...(container ?? [])],
  ];
}

function image(clip: Clip, number: number, titled: boolean) {
  const titles = `${text(clip.title, 'h/14', 'h*0.4')}${number ? `,${text(`${number}`, 'h/18', 'h*0.4+h/9')}` : ''}`;
  const looks = `hue=h=${number * 25}${titled ? `,${titles}` : ''}`;
  return [...scene(clip, 1080, 1), '-vf', looks, '-frames:v', '1', '-q:v', '4'];
}

/**
 * FFmpeg's arguments for a file, told by its name: noodles-720.mp4, tram-1080-silent.webm, harbour-480.hls (a folder),
 * radio.mp3, camping.jpg (a cover), camping-3.jpg. Null for all other names.
 */
export function recipe(name: string, titled = true): string[] | null {
  const [, key = '', number, silent, format = ''] =
    /^([a-z]+)(?:-(\d+))?(-silent)?\.(mp4|webm|hls|mp3|m4a|jpg)$/.exec(name) ?? [];
  if (!Object.hasOwn(clips, key)) return null;
  const clip: Clip = clips[key as keyof typeof clips];
  if (format === 'jpg') return image(clip, Math.min(Number(number ?? 0), 99), titled);
  if (format === 'mp3') return [...melody(clip.seconds), '-c:a', 'libmp3lame', '-b:a', '128k'];
  if (format === 'm4a') return [...melody(clip.seconds), ...aac];
  if (!['360', '480', '720', '1080'].includes(number ?? '')) return null;
  return video(clip, Number(number), !!silent, format, titled);
}
