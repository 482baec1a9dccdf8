// @vitest-environment node
import './testing/phone';
import { expect, test, vi } from 'vitest';
import * as media from '.';
import { ffmpeg } from './runner';
import { cacheDir } from './testing/phone';

// Checks what callers of `produce` and `execute` get when FFmpeg is stopped or fails: the error,
// its message and the files left in the cache folder. The cancellation test keeps two endless
// encodes running side by side, so that aborting one also shows whether the other survives.
vi.setConfig({ testTimeout: 120_000 });

/**
 * `-re` reads the generated picture in real time and no duration is set, so only an abort ends the
 * run.
 */
const endless = ['-re', '-f', 'lavfi', '-i', 'testsrc2=s=320x240', '-c:v', 'h264_mediacodec'];
const files = async () => (await media.getDirectorySize(cacheDir)) > 0;
/** Resolves when the run has reported progress. */
const begun = (run: (onProgress: () => void) => Promise<unknown>) =>
  new Promise<{ ended: Promise<unknown> }>((resolve) => {
    // The `catch` turns a failure into the result, so nothing rejects unhandled while the test
    // waits elsewhere. The promise is wrapped in an object because resolving with it directly
    // would wait for the run's end.
    const ended = run(() => resolve({ ended })).catch((error) => error);
  });

test('a cancelled export leaves no file and is not reported as a failure', async () => {
  const aborter = new AbortController();
  const onCut = vi.fn();
  const write = (output: string) => [...endless, '-y', output];
  const { ended } = await begun((onProgress) =>
    media.produce(`${cacheDir}/half.mp4`, write, { onProgress, signal: aborter.signal }),
  );
  const others = new AbortController();
  const other = await begun((onStatistics) =>
    ffmpeg.run([...endless, '-f', 'null', '-'], { signal: others.signal, onStatistics }),
  );
  void other.ended.then(onCut);
  aborter.abort();
  const error = await ended;
  expect(media.isCancelled(error)).toBe(true);
  expect((error as Error).message).toMatch(/^FFmpeg execution failed \(state=\w+, code=255\)\n/);
  expect(await files()).toBe(false);

  // Gives the second run time to end, had the first abort reached it.
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(onCut).not.toHaveBeenCalled();
  others.abort();
  expect(await other.ended).toMatchObject({ cancelled: true });
});

test("the error message contains FFmpeg's log without the queries of URLs", async () => {
  const address = 'http://127.0.0.1:9/a.mp4?sign=secret';
  const error = await media.execute(['-i', address, '-y', `${cacheDir}/a.mp4`]).catch((e) => e);
  expect(error.message).toMatch(
    /^FFmpeg failed with state \w+ and code 1\n--- FFmpeg 日志\(尾部\) ---\n.*http:\/\/127.0.0.1:9\/a.mp4/s,
  );
  expect(error.message).not.toContain('secret');
  expect(media.isCancelled(error)).toBe(false);
});
