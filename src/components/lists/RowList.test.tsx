/*
 * Checks that `RowList` redraws as few rows as possible when an observable array changes in place.
 * Each row logs its name while rendering, and `change` returns the names logged during one
 * mutation.
 */
import { act, cleanup, render } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { afterEach, expect, it } from 'vitest';
import { Text } from '../Text';
import { RowList, type RowProps } from './RowList';

afterEach(cleanup);

it('renders only changed and added rows', () => {
  const tasks = observable([{ name: '一' }, { name: '二' }, { name: '三' }]);
  const drawn: string[] = [];
  const Row = observer(({ item }: RowProps<{ name: string }>) => {
    drawn.push(item.name);
    return <Text text={item.name} />;
  });
  const { getByText, unmount } = render(
    <RowList items={tasks} keyOf={(_, index) => `${index}`} Row={Row} />,
  );
  const change = (action: () => void) => {
    // Drops the names from the first render and from earlier changes.
    drawn.length = 0;
    act(() => runInAction(action));
    return drawn;
  };
  // The array itself stays the same here, so only the row that read this name renders.
  expect(change(() => Object.assign(tasks[1]!, { name: '二二' }))).toEqual(['二二']);
  expect(change(() => void tasks.push({ name: '四' }))).toEqual(['四']);
  getByText('四');
  // The list has pending timers, which must not outlive the test.
  unmount();
});
