/*
 * Checks which extraction requests follow a pasted homepage link while the loading of its
 * categories is still open. The mocked category call hands its resolve and reject to server, so a
 * test can act between the paste and the answer.
 */
import { expect, it, vi } from 'vitest';

const server = vi.hoisted(() => ({
  answer: () => {},
  fail: (_: Error) => {},
  parse: vi.fn(async () => ({})),
}));
vi.mock('../model/api', () => ({
  fetchSourceParseMix: server.parse,
  fetchSourceParseProfileCateInfo: () =>
    new Promise((resolve, reject) => {
      const category_list = [{ category: 'post', title: '作品' }];
      server.answer = () => resolve({ category_info: { category_list, platform_type: 'A' } });
      server.fail = reject;
    }),
}));

import { Session } from '@/services/user/session';
import { SourceParseController } from '../stores/SourceParseController';
import { ProfileController } from './ProfileController';

const LINK = 'https://v.example.com/author';

it.each<[string, (controller: ProfileController) => void, (string | undefined)[]]>([
  ['with its category', () => {}, ['post']],
  ['once, if the user starts it himself', (controller) => controller.parse(), [undefined]],
  ['not after an edit', ({ mixController }) => mixController.setContent('https://v'), []],
  ['not after clearing', ({ mixController }) => mixController.setContent(''), []],
])('extracts a pasted link %s', async (_, act, categories) => {
  server.parse.mockClear();
  Session.shared().setUserInfo({ user_code: '1' });
  SourceParseController.shared().setConfig({ line_node_list: [{ line_node_name: '智能线路' }] });
  const controller = new ProfileController();
  const pasted = controller.takeText(LINK);
  // Kept before act runs, because a further category request would overwrite server.answer with
  // its own resolver.
  const { answer } = server;
  act(controller);
  answer();
  await pasted;
  const asked = server.parse.mock.calls as unknown as [{ category?: string }][];
  // An extraction the user starts himself goes out before the categories arrive, hence the
  // undefined category, and the waiting paste must not add a second one.
  expect(asked.map(([{ category }]) => category)).toEqual(categories);
});

it('does not report a failure to load the categories of a link that was cleared', async () => {
  const controller = new ProfileController();
  const pasted = controller.takeText(LINK);
  controller.mixController.setContent('');
  // The input is empty by now, so the text is no longer wanted and the rejection is swallowed.
  server.fail(new Error('timeout'));
  await expect(pasted).resolves.toBeUndefined();
});
