import { beforeEach, expect, it, vi } from 'vitest';
import { clearStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import { setPendingEditedOriginalText } from './editedText';
import { RewriteStore } from './RewriteStore';

beforeEach(clearStorage);

vi.mock('@/services/request', () => ({ request: async () => ({ text: '改写后' }) }));

it('keeps the input and the edited result when the tool is closed', async () => {
  const store = new RewriteStore('原文');
  await store.handleGenerate();
  setPendingEditedOriginalText('自己又改过');
  // The phone may end the app here.
  expect(new RewriteStore().work.result?.text).toBe('自己又改过');
  store.takeEditedText();

  expect(new RewriteStore('另一篇').work).toMatchObject({ input: '另一篇', result: undefined });
  expect(new RewriteStore().work).toMatchObject({ input: '原文', result: { text: '自己又改过' } });
  expect(new RewriteStore('原文').work.result?.text).toBe('自己又改过');
});

it('shows the result of a text that was still being rewritten when the tool was closed', async () => {
  const closed = new RewriteStore('新的原文');
  const generating = closed.handleGenerate();
  const reopened = new RewriteStore();
  const other = new RewriteStore('另一篇');
  expect(other.work.isPending).toBe(false);
  other.work.setInput('另一篇文章');
  await generating;
  expect(reopened.work.result?.originalText).toBe('新的原文');
  expect(new RewriteStore('新的原文').work.result?.originalText).toBe('新的原文');
  expect(new RewriteStore('另一篇').work).toMatchObject({ input: '另一篇文章', result: undefined });
});

it('keeps what was typed into the tool apart from texts that other screens hand over', async () => {
  new RewriteStore().work.setInput('自己写的');
  const given = new RewriteStore('脚本');
  given.work.setInput('脚本，改过');
  await given.handleGenerate();
  new RewriteStore().work.setInput('自己写的，还没写完');
  setPendingEditedOriginalText('不是这一篇的');
  expect(new RewriteStore().work).toMatchObject({ input: '自己写的，还没写完', result: undefined });
  const result = { originalText: '脚本，改过', text: '改写后' };
  expect(new RewriteStore('脚本').work).toMatchObject({ input: '脚本，改过', result });
  new RewriteStore('脚本').work.setInput('');
  expect(new RewriteStore('脚本').work.input).toBe('脚本');
  expect(new RewriteStore().work.input).toBe('自己写的，还没写完');
});

it('does not return to a text that was cleared', () => {
  for (const text of ['甲', '乙']) new RewriteStore(text).work.setInput(`${text}，改过`);
  const reopened = new RewriteStore().work;
  expect(reopened.input).toBe('乙，改过');
  reopened.setInput('');
  expect(new RewriteStore().work.input).toBe('');
});

it("shows the account's text and result in a tool that a guest has opened before logging in", async () => {
  const session = Session.shared();
  session.setUserInfo({ user_code: 'A' });
  await new RewriteStore('账号的').handleGenerate();
  await session.logout();
  const { work } = new RewriteStore();
  expect(work).toMatchObject({ input: '', result: undefined });
  session.setUserInfo({ user_code: 'A' });
  expect(work).toMatchObject({ input: '账号的', result: { text: '改写后' } });
});
