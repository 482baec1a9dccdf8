// Page for e2e/bench/download.bench.ts: the download list with 1,000 tasks, two of them in
// progress.
import { runInAction } from 'mobx';
import { AppRegistry } from 'react-native';
import { DownloadList } from '@/screens/download/list/DownloadList';
import type { DownloadStatus } from '@/screens/download/model/DownloadRecord';
import { DownloadStore } from '@/screens/download/queue/DownloadStore';
import { DownloadSettingsStore } from '@/screens/download/settings/DownloadSettingsStore';
import { DownloadTaskStore } from '@/screens/download/task/DownloadTaskStore';
import '../frames';

/** Titles of the rendered rows. */
const drawn: string[] = [];

function makeTask(index: number, status: DownloadStatus): DownloadTaskStore {
  const title = `视频 ${index}`;
  const task = new DownloadTaskStore({
    title,
    type: 'video',
    uri: '',
    duration: 60,
    size: 5e6,
    status,
    createTime: index,
  });
  return Object.defineProperty(task, 'title', {
    get() {
      drawn.push(title);
      return title;
    },
  });
}

function show(list: DownloadTaskStore[], limit: number): void {
  runInAction(() => {
    DownloadSettingsStore.shared().maxCompletedFailedRecordCount = limit;
    DownloadStore.shared().taskList = list;
  });
}

const tasks = Array.from({ length: 1000 }, (_, index) =>
  makeTask(index, index < 2 ? 'downloading' : 'completed'),
);
show(tasks, tasks.length);

const wait = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));
const nextFrame = () => new Promise((done) => requestAnimationFrame(done));

/** Returns the title in the card that contains a node. */
const rowOf = (node: Node | null): string =>
  node ? (/视频 \d+/.exec(node.textContent ?? '')?.[0] ?? rowOf(node.parentElement)) : '';

const bench = {
  /**
   * Returns which rows change on the screen, and which ones render completely, during a task's
   * progress events.
   */
  async report() {
    // The list fills itself in steps.
    for (let known = -1; known < drawn.length; await wait(500)) known = drawn.length;
    const changed = new Set<string>();
    const observer = new MutationObserver((changes) => {
      for (const { target } of changes) changed.add(rowOf(target));
    });
    observer.observe(document.body, { subtree: true, attributes: true, characterData: true });
    drawn.length = 0;
    let milliseconds = 0;
    for (let step = 1; step <= 100; step++) {
      const start = performance.now();
      tasks[0]!.setProgress(step / 100);
      tasks[0]!.setSpeed(step * 1e5);
      milliseconds += performance.now() - start;
      await nextFrame();
    }
    observer.disconnect();
    return { changed: [...changed], drawn: [...drawn], milliseconds: milliseconds / 100 };
  },
  /** The page's time for each task of a batch of so many, while the records of the earlier ones go. */
  async finish(count: number): Promise<number> {
    const batch = Array.from({ length: count }, (_, index) => makeTask(index, 'pending'));
    show(batch, 20);
    await wait(1000);
    let milliseconds = 0;
    for (const task of batch.slice(0, 50)) {
      for (const step of [() => task.setStatus('downloading'), () => task.complete('/a.mp4', '')]) {
        const start = performance.now();
        step();
        milliseconds += performance.now() - start;
        await nextFrame();
      }
    }
    return milliseconds / 50;
  },
};
declare global {
  var downloadBench: typeof bench;
}
globalThis.downloadBench = bench;
AppRegistry.registerComponent('Downloads', () => DownloadList);
AppRegistry.runApplication('Downloads', { rootTag: document.getElementById('root') });
