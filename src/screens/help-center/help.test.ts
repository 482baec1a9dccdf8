/*
 * Both help center controllers are tested against a fake request whose answers are given by hand,
 * in any order. That makes late and overtaken responses reproducible.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { HelpCenterController } from './HelpCenterController';
import { HelpCenterSearchController } from './HelpCenterSearchController';

/**
 * Hoisted because vi.mock is moved above the imports and its factory needs these values.
 */
const { calls, reportFailure } = vi.hoisted(() => ({
  calls: [] as ((answer: Promise<unknown>) => void)[],
  reportFailure: vi.fn(),
}));
vi.mock('@/services/request', () => ({
  request: () => new Promise((settle) => calls.push(settle)),
  reportFailure,
}));

/** Without a list, the request fails. */
async function settle(call: number, list?: object[]) {
  calls[call]!(list ? Promise.resolve(list) : Promise.reject(new Error('请求超时')));
  // A timer runs after the pending promise callbacks, so the controller has handled the answer,
  // and sent any follow-up request, by then.
  await new Promise((resolve) => setTimeout(resolve));
}

beforeEach(() => void calls.splice(0));

it('shows only the questions of the selected tab, and can retry after a failure', async () => {
  const help = new HelpCenterController();
  const shown = () => [help.loading, help.hasFailed, help.questionList];
  help.setup();
  await settle(0);
  expect(shown()).toEqual([false, true, []]);
  void help.init();
  await settle(1, [{ cid: 1 }, { cid: 2 }]);
  help.setSelectedTabIndex(1);
  // Calls 0 and 1 asked for tabs, 2 and 3 for the questions of each tab. Answering 3 before 2
  // checks that the first tab's late list is ignored.
  await settle(3, [{ title: 'second' }]);
  await settle(2, [{ title: 'first' }]);
  expect(shown()).toEqual([false, false, [{ title: 'second' }]]);
  help.setSelectedTabIndex(0);
  help.unload();
  await settle(4, [{ title: 'first' }]);
  expect(shown()).toEqual([true, false, []]);
});

it('ignores failed searches and late responses', async () => {
  const help = new HelpCenterSearchController();
  for (const keyword of ['  ', 'old', 'new']) {
    help.setKeyword(keyword);
    void help.search();
  }
  // The blank keyword sends no request, leaving 'old' as call 0 and 'new' as call 1.
  expect(calls).toHaveLength(2);
  await settle(1);
  await settle(0, [{ title: 'old' }]);
  expect([help.loading, help.searched, help.results]).toEqual([false, false, []]);
  expect(reportFailure).toHaveBeenCalledOnce();
});
