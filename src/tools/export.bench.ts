// Measures each tool's overhead in addition to its FFmpeg runs. Uses the exports of the tools' own
// tests, so that every tool is included. Their clips are tiny, so a limit of 10 % is strict.
import { spawnSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

interface Export {
  name: string;
  /** Milliseconds from the tap to the toast, and how many of them FFmpeg was running. */
  total: number;
  inFFmpeg: number;
}

const folder = mkdtempSync(join(tmpdir(), 'exports-'));
const file = join(folder, 'times.jsonl');
const tests = ['vitest', 'run', '--project', 'unit', '--maxWorkers=2', 'Job.test', 'Jobs.test'];
spawnSync('npx', tests, { env: { ...process.env, EXPORT_TIMES: file } });
const lines = readFileSync(file, 'utf8').trim().split('\n');
rmSync(folder, { recursive: true });

const excess = ({ total, inFFmpeg }: Export) => total - (1.1 * inFFmpeg + 100);
const exports = lines.map((line): Export => JSON.parse(line)).sort((a, b) => excess(b) - excess(a));
for (const name of new Set(exports.map((one) => one.name))) {
  const ofTool = exports.filter((one) => one.name === name);
  const median = ofTool[Math.floor(ofTool.length / 2)]!;
  const isSlow = excess(median) > 0;
  const times = `${median.total.toFixed(0)} ms, of which FFmpeg ${median.inFFmpeg.toFixed(0)} ms`;
  console.log(`export of ${name}: ${times}${isSlow ? ' (too slow)' : ''}`);
  if (isSlow) process.exitCode = 1;
}
