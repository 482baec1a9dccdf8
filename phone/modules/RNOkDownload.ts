import { join } from 'node:path';
import type {
  RNOkDownload,
  RNOkDownloadEvents,
} from '../../src/platform/contracts/RNOkDownload.ts';
import { forget, type Transfer, transfer } from '../host/download/transfer.ts';
import { explain } from '../host/download/trouble.ts';
import { every } from '../host/every.ts';
import { fail } from '../host/fail.ts';
import { confine } from '../host/folder.ts';
import { implement } from '../host/modules.ts';
import { emit, report } from '../host/socket.ts';

interface Task extends Pick<Transfer, 'url' | 'file' | 'headers'> {
  running?: AbortController;
}

/** A task goes by the uid that the app gave it. */
const tasks = new Map<string, Task>();
let folder = '';

type Report = RNOkDownloadEvents['okdownload_event'];
const tell = (report: Report) => emit('okdownload_event', report);

/** Bytes a second since the report before. */
function speedometer() {
  let [then, had] = [Date.now(), -1];
  return (received: number): number => {
    const seconds = (Date.now() - then) / 1000;
    const speed = had < 0 || seconds <= 0 ? 0 : Math.max(0, received - had) / seconds;
    [then, had] = [Date.now(), received];
    return Math.round(speed);
  };
}

async function run(uid: string, task: Task, running: AbortController): Promise<void> {
  const { signal } = running;
  const speedAt = speedometer();
  const onProgress = every(500, (received: number, fileSize: number) =>
    report('okdownload_event', {
      uid,
      type: 'progress',
      fileSize,
      // Without a length nobody knows how much is left.
      progress: fileSize ? received / fileSize : 0,
      speed: speedAt(received),
    } satisfies Report),
  );
  const onBegin = (fileSize: number) => tell({ uid, type: 'infoReady', fileSize });
  try {
    const fileSize = await transfer({ ...task, signal, onBegin, onProgress });
    tasks.delete(uid);
    tell({ uid, type: 'progress', fileSize, progress: 1, speed: 0 });
    tell({ uid, type: 'taskEnd', fileSize, causeName: 'COMPLETED' });
  } catch (error) {
    if (signal.aborted) tell({ uid, type: 'taskEnd', causeName: 'CANCELED' });
    else tell({ uid, type: 'taskEnd', causeName: explain(error) });
  } finally {
    if (task.running === running) task.running = undefined;
  }
}

function begin(uid: string): void {
  const task = tasks.get(uid);
  if (!task) throw fail('NO_TASK', `No download ${uid}`);
  if (task.running?.signal.aborted === false) return;
  task.running = new AbortController();
  void run(uid, task, task.running);
}

export default implement<RNOkDownload>({
  async register(path) {
    folder = await confine(path);
  },
  async start({ uid, url, fileName, headers }) {
    if (!folder) throw fail('NOT_REGISTERED', 'No folder for downloads');
    const file = await confine(join(folder, fileName));
    tasks.get(uid)?.running?.abort();
    tasks.set(uid, { url, file, headers });
    // The page must know the task before its first report.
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
