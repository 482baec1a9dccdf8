// Short imitations of the files that phones, cameras and screen recorders write, made from an
// ordinary clip.
import { appendFileSync, readFileSync, writeFileSync } from 'node:fs';
import { turnUpright } from '../../../phone/host/album/turnUpright.ts';
import { describeInput } from '../input/describeInput';
import { decoded, remake } from './clips';

const h264 = ['-c:v', 'h264_mediacodec', '-b:v', '1M'];
const toHlg =
  'setparams=colorspace=bt709:color_primaries=bt709:color_trc=bt709,zscale=t=linear:npl=203,' +
  'format=gbrpf32le,zscale=p=bt2020:t=arib-std-b67:m=bt2020nc:r=tv:npl=203';
const to720p = ['-vf', 'scale=1280:720:out_color_matrix=bt709', '-t', '0.3'];

/** The colour changes with every second field, so that the lines of each frame alternate. */
const toFields =
  "format=yuv420p,negate=enable='between(mod(n,4),1,2)',crop=96:52,tinterlace=interleave_top,setfield=tff";

const recipes = {
  'upright.mp4': ['-c', 'copy'],
  'upright, then larger.mp4': ['-c', 'copy'],
  'hdr.mp4': ['-vf', toHlg, ...h264, '-pix_fmt', 'yuv420p10le'],
  'hd colors.mp4': ['-vf', 'scale=out_color_matrix=bt709', ...h264, '-colorspace', 'bt709'],
  'tagged 720p.mp4': [...to720p, ...h264, '-colorspace', 'bt709'],
  'untagged 720p.mp4': h264,
  'wide pixels.mp4': ['-vf', 'scale=iw*3/4:ih,setsar=4/3', ...h264],
  'odd.webm': ['-vf', 'scale=iw+1:ih+1,setsar=1', '-c:v', 'libvpx'],
  'late sound.mp4': ['-c:v', 'copy', '-af', 'atrim=start=0.4'],
  'late picture.mp4': ['-vf', 'trim=start=0.4', '-fps_mode', 'vfr', ...h264],
  'late and silent.mp4': ['-an', '-vf', 'trim=start=0.4', '-fps_mode', 'vfr', ...h264],
  'late and silent.mkv': ['-an', '-vf', 'trim=start=0.4', '-fps_mode', 'vfr', ...h264],
  'slides.mp4': ['-vf', 'select=not(mod(n\\,10))', '-fps_mode', 'vfr', ...h264],
  'short picture.mp4': ['-vf', 'trim=end=1.5', ...h264],
  'spatial sound.mov': ['-map', '0', '-map', '0:a', '-c', 'copy', '-c:a:1', 'alac'],
  'camera.mov': ['-c:v', 'copy', '-c:a', 'pcm_s16le'],
  'broadcast.ts': [...h264, '-g', '10', '-c:a', 'aac'],
  'interlaced.mp4': [
    '-vf',
    toFields,
    '-c:v',
    'h264_mediacodec',
    '-b:v',
    '4M',
    '-flags',
    '+ildct+ilme',
  ],
  'old.wmv': ['-c:v', 'wmv2', '-c:a', 'wmav2'],
};
export type Recording = keyof typeof recipes;

/** Plays the clip twice; the second time, the picture is twice as wide. */
async function withChangeOfSize(clip: string): Promise<string> {
  const stream = ['-an', ...h264, '-bf', '0', '-muxdelay', '0'];
  const { duration } = await describeInput(clip);
  const wider = ['-vf', 'scale=2*iw:ih,setsar=1', '-output_ts_offset', `${duration}`, ...stream];
  const path = await remake(clip, 'changing.ts', stream);
  appendFileSync(path, readFileSync(await remake(clip, 'wider.ts', wider)));
  return path;
}

const sources: Partial<Record<Recording, (clip: string) => Promise<string>>> = {
  // Y4M cannot store the colour space.
  'untagged 720p.mp4': (clip) => remake(clip, 'untagged.y4m', to720p),
  'upright, then larger.mp4': withChangeOfSize,
};

async function make(clip: string, name: Recording): Promise<string> {
  const path = await remake((await sources[name]?.(clip)) ?? clip, name, recipes[name]);
  if (name.startsWith('upright')) turnUpright(path);
  if (name === 'spatial sound.mov') {
    // Rename the codec to one that FFmpeg does not know.
    writeFileSync(path, readFileSync(path, 'latin1').replaceAll('alac', 'apac'), 'latin1');
  }
  return path;
}

/** Returns a function that creates a recording from the clip on first use. */
export function recordingsOf(clip: Promise<string>): (name: Recording) => Promise<string> {
  const made = new Map<Recording, Promise<string>>();
  return (name) => {
    if (!made.has(name))
      made.set(
        name,
        clip.then((path) => make(path, name)),
      );
    return made.get(name)!;
  };
}

/** Average red, green and blue of the frame at this time, as an SDR screen shows it. */
export async function colorAt(path: string, seconds = 0): Promise<number[]> {
  const frame = ['-ss', `${seconds}`, '-frames:v', '1', '-vf', 'scale=1:1:flags=area'];
  return [...(await decoded(path, [...frame, '-pix_fmt', 'rgb24', '-f', 'rawvideo']))];
}
