import { join } from 'node:path';
import type { DownloadSource } from '../../../src/platform/contracts/FileSystem.ts';
import type { RNOkDownload } from '../../../src/platform/contracts/RNOkDownload.ts';
import { fail } from '../fail.ts';
import { resolvePhoneFile, resolvePhonePath } from '../folder.ts';
import { implement } from '../modules.ts';
import { emit, onPagesGone, report } from '../socket.ts';
import { throttle } from '../throttle.ts';
import { failureMessage } from './errors.ts';
import { forget, type Transfer, transfer } from './transfer.ts';

interface Task extends Pick<Transfer, 'url' | 'file' | 'headers'> {
  running?: AbortController;
  /** Resolves when the latest run has ended. */
  ended?: Promise<void>;
}

/** Returns the bytes per second since the previous call. */
function speedometer() {
  let [then, had] = [Date.now(), -1];
  return (received: number): number => {
    const seconds = (Date.now() - then) / 1000;
    const speed = had < 0 || seconds <= 0 ? 0 : Math.max(0, received - had) / seconds;
    [then, had] = [Date.now(), received];
    return Math.round(speed);
  };
}

/** Maps download events to the format of one engine. */
export interface Wording<Report> {
  event: string;
  begun(fileSize: number, source: DownloadSource): Report;
  /** `progress` runs from 0 to 1; it stays 0 while the file's size is unknown. */
  running(state: { fileSize: number; progress: number; speed: number }): Report;
  completed(fileSize: number): Report;
  failed(reason: string): Report;
  /** Emitted after a pause or removal; without it, nothing is. */
  cancelled?(): Report;
}

/** Shared downloader; `wording` maps its events to one engine's format. */
export function downloadEngine<Report extends object>(wording: Wording<Report>) {
  /** Tasks by the uid that the app gave them. */
  const tasks = new Map<string, Task>();
  let folder = '';
  // Downloads stop when the app closes, as on a phone; partial files are kept for the next start.
  onPagesGone(() => {
    for (const { running } of tasks.values()) running?.abort();
  });

  async function run(uid: string, task: Task, running: AbortController): Promise<void> {
    // A pause at the last bytes may come too late, so that the run before has still completed.
    await task.ended;
    if (tasks.get(uid) !== task) return;
    const { event } = wording;
    const { signal } = running;
    const speedAt = speedometer();
    const tell = (told: Report | undefined) => told && emit(event, { uid, ...told });
    const onProgress = throttle(500, (received: number, fileSize: number) => {
      const progress = fileSize ? received / fileSize : 0;
      report(event, { uid, ...wording.running({ fileSize, progress, speed: speedAt(received) }) });
    });
    const onBegin = (fileSize: number, source: DownloadSource) =>
      tell(wording.begun(fileSize, source));
    try {
      const fileSize = await transfer({ ...task, signal, onBegin, onProgress });
      tasks.delete(uid);
      tell(wording.running({ fileSize, progress: 1, speed: 0 }));
      tell(wording.completed(fileSize));
    } catch (error) {
      tell(signal.aborted ? wording.cancelled?.() : wording.failed(failureMessage(error)));
    } finally {
      if (task.running === running) task.running = undefined;
    }
  }

  function begin(uid: string): void {
    const task = tasks.get(uid);
    if (!task) throw fail('NO_TASK', `No download ${uid}`);
    if (task.running?.signal.aborted === false) return;
    task.running = new AbortController();
    task.ended = run(uid, task, task.running);
  }

  return implement<RNOkDownload>({
    async register(path) {
      folder = await resolvePhonePath(path);
    },
    async start({ uid, url, fileName, headers }) {
      if (!folder) throw fail('NOT_REGISTERED', 'No folder for downloads');
      const file = await resolvePhoneFile(join(folder, fileName));
      tasks.get(uid)?.running?.abort();
      tasks.set(uid, { url, file, headers });
      // Deferred, so that the app knows the task before its first event.
      setImmediate(begin, uid);
      return { taskId: uid };
    },
    pause: (taskId) => tasks.get(taskId)?.running?.abort(),
    resume: begin,
    async remove(taskId) {
      const task = tasks.get(taskId);
      if (!task) return;
      tasks.delete(taskId);
      task.running?.abort();
      await forget(task);
    },
  });
}
