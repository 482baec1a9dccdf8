import { expect, it, vi } from 'vitest';
import { setPendingEditedOriginalText } from './editedText';
import { RewriteStore } from './RewriteStore';

vi.mock('@/services/request', () => ({ request: async () => ({ text: '改写后' }) }));

it('keeps the input and the edited result when the tool is closed', async () => {
  const store = new RewriteStore();
  store.setInputText('原文');
  await store.handleGenerate();
  setPendingEditedOriginalText('自己又改过');
  // The phone may end the app here.
  expect(new RewriteStore().result?.text).toBe('自己又改过');
  store.takeEditedText();

  expect(new RewriteStore()).toMatchObject({ inputText: '原文', result: { text: '自己又改过' } });
  expect(new RewriteStore('另一篇')).toMatchObject({ inputText: '另一篇', result: undefined });
  expect(new RewriteStore('原文').result?.text).toBe('自己又改过');
});

it('shows the result of a text that was still being rewritten when the tool was closed', async () => {
  const closed = new RewriteStore('原文');
  const generating = closed.handleGenerate();
  const reopened = RewriteStore.open();
  expect(RewriteStore.open('另一篇')).not.toBe(reopened);
  await generating;
  expect(reopened.result?.text).toBe('改写后');
  expect(RewriteStore.open()).not.toBe(reopened);
});
