// Measures the overhead of an FFmpeg run through the phone, compared with the same command run
// directly.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startPhone } from './testing/phone.ts';

const folder = mkdtempSync(join(tmpdir(), 'phone-'));
const phone = await startPhone(folder);
const at = (name: string) => join(phone.boot.constants.FileSystem!.cacheDir as string, name);
const run = (args: string[]) => phone.call<{ returnCode: number }>('FFmpeg', 'run', 'bench', args);
// Like the app, which only wants to hear of errors.
await phone.call('FFmpeg', 'setLogLevel', 'error');
// Makes the clip of 5 seconds that both sides read. This run isn't timed.
await run(['-f', 'lavfi', '-i', 'testsrc2=d=5', '-c:v', 'h264_mediacodec', at('clip.mp4')]);

/**
 * The height follows from the width of 160, rounded to an even number. `-y` is needed because each
 * run writes over the still picture of the one before.
 */
const args = ['-i', at('clip.mp4'), '-frames:v', '1', '-vf', 'scale=160:-2', '-y', at('still.jpg')];
const bare = async () => {
  const child = spawn(process.env.FFMPEG_PATH || 'ffmpeg', ['-nostdin', ...args], {
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  // Unread output could fill the pipe and block FFmpeg, and `close` only comes once both streams
  // have ended.
  child.stdout.resume();
  child.stderr.resume();
  // The code is `null` if a signal ended FFmpeg, which also counts as a failure below.
  return { returnCode: (await once(child, 'close'))[0] };
};

async function milliseconds(work: () => Promise<{ returnCode: number }>): Promise<number> {
  const start = performance.now();
  const { returnCode } = await work();
  if (returnCode !== 0) throw new Error('FFmpeg failed');
  return performance.now() - start;
}

const runs: { bare: number; phone: number }[] = [];
// Each turn runs both ways in succession, so a change in the machine's load affects both medians.
for (let turn = 0; turn < 40; turn++) {
  runs.push({ bare: await milliseconds(bare), phone: await milliseconds(() => run(args)) });
}
await phone.kill();
rmSync(folder, { recursive: true });

/**
 * With 40 values this is index 20, the upper of the two middle ones, so single slow runs hardly
 * count.
 */
const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1]!;
const [alone, through] = [median(runs.map((r) => r.bare)), median(runs.map((r) => r.phone))];
console.log(
  `A still picture by FFmpeg: ${through.toFixed(0)} ms through the phone, ${alone.toFixed(0)} ms bare: ` +
    `${(through - alone).toFixed(1)} ms more (at most 10)`,
);
// Ends the process even if something is still open that would keep Node running.
process.exit();
