import { fileSystem } from '@/platform/fileSystem';

const MIN_FREE = 100 * 1024 ** 2;
const USUALLY_FREE = 500 * 1024 ** 2;
const CHECK_MS = 300;
/**
 * Minimum limit for the duration of the output, and maximum time without new output, both in
 * seconds.
 */
const LONGEST_OUTPUT = 600;
const LONGEST_SILENCE = 3600;

const freeSpace = () => fileSystem.freeSpace().catch(() => Infinity);

const secondsOf = (time = '') =>
  time.split(':').reduce((sum, part) => sum * 60 + Number(part), 0) || 0;

/**
 * Maximum output duration in seconds. A longer output means that the command never ends, e.g.
 * because it loops an image without "-t".
 */
function longestOutput(args: string[], expected: number): number {
  const asked = args.map((text, index) =>
    /^-(t|to)$/.test(text) ? secondsOf(args[index + 1]) : 0,
  );
  return Math.max(LONGEST_OUTPUT, 20 * expected, ...asked) + 1;
}

export interface Limits {
  /** Aborted by the caller's signal, or when a limit is reached. */
  signal: AbortSignal;
  /** Describes the limit that was reached. */
  reached?: string;
  /** Duration of the current output in seconds. */
  written: number;
  stop(): void;
}

/**
 * Cancels a run that would fill the storage or never end. `expected` is the duration of its media.
 */
export async function startLimits(
  args: string[],
  expected: number,
  cancelled: AbortSignal,
): Promise<Limits> {
  const controller = new AbortController();
  const abort = () => controller.abort();
  if (cancelled.aborted) abort();
  cancelled.addEventListener('abort', abort);

  const started = Date.now();
  const longest = longestOutput(args, expected);
  const keptFree = Math.max(MIN_FREE, Math.min(USUALLY_FREE, (await freeSpace()) / 2));
  const limits: Limits = {
    signal: controller.signal,
    written: 0,
    stop() {
      clearInterval(timer);
      cancelled.removeEventListener('abort', abort);
    },
  };
  const end = (reason: string) => {
    limits.reached ??= reason;
    abort();
  };
  const check = async () => {
    const isSilent = !limits.written && Date.now() - started > LONGEST_SILENCE * 1000;
    if (limits.written > longest || isSilent) end('The command has no end: limit it with -t');
    if ((await freeSpace()) < keptFree) end('No space left on the phone');
  };
  const timer = setInterval(check, CHECK_MS);
  await check();
  return limits;
}
