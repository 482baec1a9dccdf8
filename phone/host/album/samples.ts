import { copyFile, mkdir, readFile, rm, utimes, writeFile } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';
import { type ClipName, clips } from '../../../scenes/clips.ts';
import { paint, type View } from '../../../scenes/paint.ts';
import { exists } from '../exists.ts';
import { mediaFault } from '../ffmpeg/check.ts';
import { missing } from '../ffmpeg/programs.ts';
import { runFFmpeg } from '../ffmpeg/run.ts';
import { folders, phoneDir, systemDir } from '../folder.ts';
import { writeAtomically } from '../writeAtomically.ts';
import { turnUpright } from './turnUpright.ts';

interface Sample {
  /** A painted picture that becomes FFmpeg's first input. */
  scene?: ClipName;
  view?: View;
  /** FFmpeg arguments, tried in order: the second works without the `drawtext` filter. */
  ways: string[][];
  isHeldUpright?: boolean;
}

const photo = (scene: ClipName, view: View): Sample => ({
  scene,
  view,
  ways: [['-frames:v', '1', '-q:v', '3']],
});

const sine = (pitch: number, seconds: number) => [
  ...['-f', 'lavfi', '-t', `${seconds}`],
  ...['-i', `sine=f=${pitch},tremolo=f=2:d=0.6,volume=0.4`],
];
const sound = (pitch: number, seconds: number, encoder: string): Sample => ({
  ways: [[...sine(pitch, seconds), '-c:a', encoder]],
});

/**
 * Burns the time into the picture, so that one sees where a clip was cut. Every font has these
 * characters.
 */
const time =
  "drawtext=fontfile=/system/fonts/NotoSansCJK-Regular.ttc:text='%{pts\\:hms}':fontsize=30:" +
  'fontcolor=white:box=1:boxcolor=black@0.4:boxborderw=8:x=w-tw-30:y=30';

const still = 'format=yuv420p,loop=-1:1,setpts=N/(25*TB)';

interface Shot {
  seconds: number;
  pitch?: number;
  /** Camera shake, in pixels. */
  tremble?: number;
  isHeldUpright?: boolean;
}

/** A clip that pans across a still scene, which is slightly larger than the picture. */
function video(scene: ClipName, { width, height }: View, shot: Shot): Sample {
  const { seconds, pitch, tremble = 0, isHeldUpright } = shot;
  const x = `(iw-ow)*(0.5+0.3*sin(t/3))+${tremble}*(sin(t*17)+sin(t*31))`;
  const y = `(ih-oh)*(0.5+0.3*sin(t/4))+${tremble}*(sin(t*23)+sin(t*29))`;
  const turn = isHeldUpright ? ['transpose=clock'] : [];
  const way = (...drawn: string[]) => [
    ...(pitch ? sine(pitch, seconds) : []),
    ...['-vf', [still, `crop=${width}:${height}:${x}:${y}`, ...drawn, ...turn].join()],
    ...['-t', `${seconds}`, '-c:v', 'h264_mediacodec', '-b:v', '2M', '-movflags', '+faststart'],
  ];
  const view = { width: width * 1.125, height: height * 1.125 };
  return { scene, view, ways: [way(time), way()], isHeldUpright };
}

const upright = { width: 720, height: 1280 };
const wide = { width: 1280, height: 720 };

/** Sample media for a new phone, newest first. */
const samples: Record<string, Sample> = {
  'DCIM/Camera/VID_20260103_073015.mp4': video('pottery', upright, { seconds: 6, pitch: 440 }),
  'DCIM/Camera/IMG_20260102_183511.jpg': photo('kitten', { width: 1080, height: 1440, zoom: 1.2 }),
  'DCIM/Camera/VID_20260102_181240.mp4': video('harbour', wide, {
    seconds: 8,
    pitch: 330,
    tremble: 5,
  }),
  'DCIM/Camera/IMG_20260102_120511.jpg': photo('lake', { width: 1440, height: 1080 }),
  'DCIM/Camera/VID_20260101_200102.mp4': video('beach', upright, {
    seconds: 5,
    pitch: 294,
    isHeldUpright: true,
  }),
  'Movies/无声短片.mp4': video('tram', wide, { seconds: 4 }),
  'Pictures/拿铁.png': photo('coffee', { width: 750, height: 1334 }),
  'Music/练习曲.mp3': sound(262, 20, 'libmp3lame'),
  'Music/语音备忘.m4a': sound(196, 10, 'aac'),
  // The audio tools' picker opens in this folder.
  'Download/铃声.mp3': sound(392, 12, 'libmp3lame'),
};

/** Samples are rendered once and shared by all phones that are started from this folder. */
const kept = join('node_modules', '.cache', 'phone-album');

async function draw({ scene, view }: Sample, path: string): Promise<string[]> {
  if (!scene || !view) return [];
  const head = `P6 ${view.width} ${view.height} 255\n`;
  await writeFile(path, Buffer.concat([Buffer.from(head), paint(clips[scene].scene, view)]));
  return ['-i', path];
}

async function make(name: string, sample: Sample): Promise<string | undefined> {
  const path = join(kept, basename(name));
  if (await exists(path)) return path;
  const draft = join(folders.cacheDir, basename(name));
  const drawing = `${draft}.ppm`;
  try {
    const input = await draw(sample, drawing);
    for (const way of sample.ways) {
      const args = [...input, ...way, '-y', draft];
      const { returnCode } = await runFFmpeg(name, args, { inBackground: true });
      if (returnCode) continue;
      if (sample.isHeldUpright) turnUpright(draft);
      await mkdir(kept, { recursive: true });
      await writeAtomically(path, (beside) => copyFile(draft, beside));
      return path;
    }
  } finally {
    for (const file of [draft, drawing]) await rm(file, { force: true });
  }
}

/**
 * Puts sample media on a new phone. Each sample is added only once, even if the user deletes it.
 */
export async function addSamples(): Promise<void> {
  if ((await mediaFault()) === missing) return;
  const list = join(systemDir, 'samples.json');
  const added: string[] = await readFile(list, 'utf8')
    .then(JSON.parse)
    .catch(() => []);
  for (const [age, [name, sample]] of Object.entries(samples).entries()) {
    const path = join(phoneDir, name);
    if (added.includes(name) || (await exists(path))) continue;
    const made = await make(name, sample);
    // Tried again at the next start, which may find another FFmpeg.
    if (!made) continue;
    await mkdir(dirname(path), { recursive: true });
    await writeAtomically(path, async (beside) => {
      await copyFile(made, beside);
      // Dated in the past, so that the user's own files are newer.
      const time = new Date(Date.now() - (age + 1) * 3_600_000);
      await utimes(beside, time, time);
    });
    added.push(name);
    await writeFile(list, JSON.stringify(added));
  }
}
