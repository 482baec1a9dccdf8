// Must be imported before any module of the app, so that those find the phone.
import './localPhone';

import { ffmpeg } from '../runner';
import { extractVideoFrames } from '../video/frames';
import { makeClip } from './clips';
import { cacheDir } from './localPhone';

const duration = 60;
const times = Array.from({ length: 8 }, (_, index) => ((index + 0.5) / 8) * duration);
const picture = ['-an', '-q:v', '10'];

/** One command that opens the clip eight times, once per frame. */
const eightInputs = (clip: string, ...threads: string[]) => [
  ...times.flatMap((time) => [...threads, '-ss', `${time}`, '-i', clip]),
  ...times.flatMap((_, index) => [
    ...[
      '-map',
      `${index}:v:0`,
      '-frames:v',
      '1',
      ...picture,
      '-y',
      `${cacheDir}/eight_${index}.jpg`,
    ],
  ]),
];

/** One command that reads the whole clip once. */
function onePass(clip: string): string[] {
  const wanted = times.map((time) => `eq(n,${Math.ceil(time * 30)})`).join('+');
  const select = ['-vf', `select='${wanted}'`, '-fps_mode', 'passthrough'];
  return ['-i', clip, ...select, ...picture, '-y', `${cacheDir}/pass_%d.jpg`];
}

async function timeOf(run: () => Promise<boolean>): Promise<number> {
  const start = performance.now();
  if (!(await run())) throw new Error('Not all frames were written');
  return performance.now() - start;
}

/**
 * Time to extract eight frames of a one-minute 1080p video, divided by that of the fastest single
 * FFmpeg command.
 */
export async function measureFrames(): Promise<number> {
  const source = { duration, size: '1920x1080', picture: 'testsrc2=r=30' };
  const inputPath = await makeClip('long.mp4', source);
  const commands = [
    eightInputs(inputPath),
    eightInputs(inputPath, '-threads', '1'),
    onePass(inputPath),
  ];
  const ours: number[] = [];
  const others: number[] = [];
  for (let round = 0; round < 3; round++) {
    const options = { inputPath, outputDir: cacheDir, duration };
    ours.push(await timeOf(async () => (await extractVideoFrames(options)).length === 8));
    for (const command of commands) {
      others.push(await timeOf(async () => (await ffmpeg.run(command)).succeeded));
    }
  }
  return Math.min(...ours) / Math.min(...others);
}
