// What e2e/bench/download.bench.ts measures: the download list with 1,000 tasks, two of them on their way.
import { runInAction } from 'mobx';
import { AppRegistry } from 'react-native';
import { DownloadList } from '@/screens/download/list/DownloadList';
import { DownloadStore } from '@/screens/download/queue/DownloadStore';
import { DownloadSettingsStore } from '@/screens/download/settings/DownloadSettingsStore';
import { DownloadTaskStore } from '@/screens/download/task/DownloadTaskStore';
import '../frames';

/** The titles of the rows that were drawn. */
const drawn: string[] = [];

function makeTask(index: number): DownloadTaskStore {
  const title = `视频 ${index}`;
  const task = new DownloadTaskStore({
    ...{ title, type: 'video', uri: '', duration: 60, size: 5e6 },
    ...{ status: index < 2 ? 'downloading' : 'completed', createTime: index },
  });
  return Object.defineProperty(task, 'title', {
    get() {
      drawn.push(title);
      return title;
    },
  });
}

const tasks = Array.from({ length: 1000 }, (_, index) => makeTask(index));
runInAction(() => {
  DownloadSettingsStore.shared().maxCompletedFailedRecordCount = tasks.length;
  DownloadStore.shared().taskList = tasks;
});

const wait = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));
const nextFrame = () => new Promise((done) => requestAnimationFrame(done));

/** The title in the card that holds an element. */
const rowOf = (node: Node | null): string =>
  node ? (/视频 \d+/.exec(node.textContent ?? '')?.[0] ?? rowOf(node.parentElement)) : '';

const bench = {
  /** Which rows change on the screen, and which are drawn as a whole, while one task reports. */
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
  /** The page's time for each task that comes to its end, among so many. */
  async finish(count: number): Promise<number> {
    const batch = tasks.slice(0, count);
    runInAction(() => {
      DownloadStore.shared().taskList = batch;
    });
    await wait(1000);
    let milliseconds = 0;
    for (const task of batch.slice(0, 50)) {
      for (const end of [() => task.setStatus('downloading'), () => task.complete('/a.mp4', '')]) {
        const start = performance.now();
        end();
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
