/*
 * Has the page record sound and turns the result into an M4A file in the cache folder. `isInUse`
 * ties the two calls together: starting sets it, while stopping, a failed start or the pages going
 * away clears it, so stopping works once per start.
 */
import { randomUUID } from 'node:crypto';
import { rm } from 'node:fs/promises';
import { join } from 'node:path';
import type { Recording } from '../../src/platform/contracts/AudioRecorder.ts';
import { ask } from './dialogs.ts';
import { fail } from './fail.ts';
import { runFFmpeg } from './ffmpeg/run.ts';
import { folders } from './folder.ts';
import { checkPermission } from './permissions.ts';
import { onPagesGone } from './socket.ts';

let isInUse = false;

// The page records, so closing it ends the recording.
onPagesGone(() => {
  isInUse = false;
});

export async function startRecording(): Promise<void> {
  if (checkPermission('android.permission.RECORD_AUDIO') !== 'granted') {
    throw fail('NO_MICROPHONE_PERMISSION', '没有麦克风权限');
  }
  if (isInUse) throw fail('BUSY', '麦克风正在使用中');
  // Set before the wait, so that a second start fails with BUSY while the page is still answering.
  isInUse = true;
  if ((await ask('microphone', { action: 'start' })) !== 'closed') return;
  isInUse = false;
  throw fail('NO_MICROPHONE', '无法使用麦克风');
}

/** Browsers record in various formats; converts the result to M4A, like a phone. */
export async function stopRecording(): Promise<Recording> {
  if (!isInUse) throw fail('NOT_RECORDING', '没有正在进行的录音');
  const asked = ask('microphone', { action: 'stop', folder: folders.cacheDir });
  // Cleared before the answer arrives, so a second stop fails with NOT_RECORDING and a failed
  // request leaves nothing busy.
  isInUse = false;
  const answer = await asked;
  const taken = answer === 'closed' ? undefined : answer.path;
  if (!taken) throw fail('NO_SOUND', '没有录到声音');

  const path = join(folders.cacheDir, `recording_${Date.now()}.m4a`);
  let durationMs = 0;
  const { returnCode } = await runFFmpeg(
    randomUUID(),
    ['-i', taken, '-vn', '-c:a', 'aac', '-ar', '44100', '-y', path],
    {
      onProgress({ time }) {
        // Each report overwrites the last; without one the duration stays 0.
        durationMs = Math.round(time);
      },
    },
  );
  await rm(taken, { force: true });
  if (returnCode === 0) return { path, durationMs };
  await rm(path, { force: true });
  throw fail('NO_SOUND', '没有录到声音');
}
