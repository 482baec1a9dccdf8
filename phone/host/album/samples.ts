import { copyFile, mkdir, rm, utimes, writeFile } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';
import { exists } from '../exists.ts';
import { runFFmpeg } from '../ffmpeg/run.ts';
import { folders, phoneDir, systemDir } from '../folder.ts';
import { writeWhole } from '../writeWhole.ts';

const white = 'drawtext=fontfile=/system/fonts/NotoSansCJK-Regular.ttc:fontcolor=white';
const title = (text: string) =>
  `${white}:text=${text}:fontsize=h/16:x=(w-tw)/2:y=h*0.42,` +
  `${white}@0.8:text='%{pts\\:hms}':fontsize=h/30:x=(w-tw)/2:y=h*0.56`;
/** Drawn small, since each pixel takes its time, and then enlarged. */
const colors = (width: number, height: number, ...[a, b, c]: string[]) =>
  `gradients=s=${width / 5}x${height / 5}:r=25:n=3:c0=0x${a}:c1=0x${b}:c2=0x${c}:speed=0.015,` +
  `scale=${width}:${height}`;

const picture = (source: string) => ['-f', 'lavfi', '-i', source, '-frames:v', '1', '-q:v', '3'];
const sound = (pitch: number, length: number) => [
  ...['-f', 'lavfi', '-t', `${length}`],
  ...['-i', `sine=f=${pitch},tremolo=f=2:d=0.6,volume=0.4`],
];
const video = (source: string, text: string, length: number, pitch?: number, last = 'null') => [
  ...['-f', 'lavfi', '-t', `${length}`, '-i', source],
  ...(pitch ? sound(pitch, length) : []),
  ...[
    '-vf',
    `${title(text)},${last}`,
    '-c:v',
    'h264_mediacodec',
    '-b:v',
    '2M',
    '-movflags',
    '+faststart',
  ],
];

const upright = colors(720, 1280, '2b6cff', '8b5cf6', 'ff7ab6');
const lying = colors(1280, 720, '0f766e', '38bdf8', 'fde68a');
const silent = colors(1280, 720, '111827', '7c3aed', 'f472b6');
const held = 'cache/held-upright.mp4';

/** What a phone that has been used for a while holds, the newest first; the second way serves older versions. */
const samples: [name: string, ...ways: string[][]][] = [
  ['DCIM/Camera/VID_20260103_073015.mp4', video(upright, '晨跑随拍', 6, 440)],
  ['DCIM/Camera/VID_20260102_181240.mp4', video(lying, '湖边日落', 8, 330)],
  [
    'DCIM/Camera/IMG_20260102_120511.jpg',
    picture(colors(1440, 1080, '0b1d51', 'ff8552', 'fff1d0')),
  ],
  [held, video(upright, '夜市小吃', 5, 294, 'transpose=clock')],
  [
    // Recorded with the phone held upright: stored lying, with a mark that tells players to turn it.
    'DCIM/Camera/VID_20260101_200102.mp4',
    ['-display_rotation:v', '90', '-i', join(phoneDir, held), '-c', 'copy'],
    ['-i', join(phoneDir, held), '-c', 'copy', '-metadata:s:v', 'rotate=90'],
  ],
  [
    'DCIM/Camera/IMG_20260101_093342.jpg',
    picture('mandelbrot=s=1080x1440:start_scale=0.04:start_x=-0.7436:start_y=-0.1318'),
  ],
  ['Movies/无声短片.mp4', video(silent, '无声短片', 4)],
  ['Pictures/截图.png', picture(colors(750, 1330, 'f8fafc', 'bfdbfe', '60a5fa'))],
  ['Music/练习曲.mp3', [...sound(262, 20), '-c:a', 'libmp3lame']],
  ['Music/语音备忘.m4a', [...sound(196, 10), '-c:a', 'aac']],
  // The audio tools' picker opens in this folder.
  ['Download/铃声.mp3', [...sound(392, 12), '-c:a', 'libmp3lame']],
];

/** Made once for all phones that are started from here. */
const kept = join('node_modules', '.cache', 'phone-samples');

async function make(name: string, ways: string[][]): Promise<string | undefined> {
  const path = join(kept, basename(name));
  if (await exists(path)) return path;
  const draft = join(folders.cacheDir, basename(name));
  for (const args of ways) {
    const { returnCode } = await runFFmpeg(name, [...args, '-y', draft], {
      inBackground: true,
    });
    if (returnCode) continue;
    await mkdir(kept, { recursive: true });
    await writeWhole(path, (beside) => copyFile(draft, beside));
    await rm(draft);
    return path;
  }
}

/** Fills a new phone, so that there is something to pick. */
export async function addSamples(): Promise<void> {
  const mark = join(systemDir, 'has-samples');
  if (await exists(mark)) return;
  for (const [age, [name, ...ways]] of samples.entries()) {
    const path = join(phoneDir, name);
    const made = await make(name, ways);
    if (!made || (await exists(path))) continue;
    await mkdir(dirname(path), { recursive: true });
    await writeWhole(path, async (beside) => {
      await copyFile(made, beside);
      // What the user adds is newer.
      const time = new Date(Date.now() - (age + 1) * 3_600_000);
      await utimes(beside, time, time);
    });
  }
  await writeFile(mark, '');
}
