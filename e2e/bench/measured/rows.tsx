// Page for e2e/bench/list.bench.ts: 5,000 rows like those of the download list.
import { makeAutoObservable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { AppRegistry, View } from 'react-native';
import { Button, Icon, ProgressBar, RowList, type RowProps, Text } from '@/components';
import '../frames';

/**
 * `makeAutoObservable` makes `progress` observable and `setProgress` an action, so a change
 * reaches just the observers that have read this task's progress.
 */
class Task {
  progress = 0;
  constructor(readonly id: number) {
    makeAutoObservable(this);
  }
  setProgress(progress: number) {
    this.progress = progress;
  }
}

const tasks = Array.from({ length: 5000 }, (_, id) => new Task(id));
const drawn: number[] = [];

const Row = observer(({ item }: RowProps<Task>) => {
  // The push runs with each render of the row's body, so a row that renders twice is listed twice.
  drawn.push(item.id);
  return (
    <View style={{ height: 72, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 }}>
      <Icon icon="video_1" size={32} />
      <View style={{ flex: 1, gap: 6 }}>
        <Text text={`视频 ${item.id}`} size="14" numberOfLines={1} />
        <ProgressBar progress={item.progress} />
      </View>
      <Button type="secondary" text="暂停" radius={8} style={{ padding: 8 }} />
    </View>
  );
});

const List = () => (
  <RowList
    items={tasks}
    keyOf={({ id }) => String(id)}
    Row={Row}
    getItemLayout={(_, index) => ({ length: 72, offset: 72 * index, index })}
  />
);

const bench = {
  /** Returns which rows render after a change. */
  changeRow(id: number): Promise<number[]> {
    // Drops the renders of the first display, so that what remains comes after the change.
    drawn.length = 0;
    tasks[id]!.setProgress(0.5);
    // The 100 ms give React time to render, and the copy keeps later renders out of the result. A
    // second call for the same id would not trigger its row, because its progress is 0.5 already.
    return new Promise((resolve) => setTimeout(() => resolve([...drawn]), 100));
  },
};
declare global {
  var listBench: typeof bench;
}
globalThis.listBench = bench;
AppRegistry.registerComponent('List', () => List);
AppRegistry.runApplication('List', { rootTag: document.getElementById('root') });
