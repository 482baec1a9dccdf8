import { expect, it, vi } from 'vitest';
import { goBack, navigate } from '@/services/navigation';
import { drawOverlaysWith } from '@/services/overlays';
import { request } from '@/services/request';
import { Session } from '@/services/user/session';
import { PromptEditController } from './PromptEditController';

vi.mock('@/services/request/request', () => ({ request: vi.fn() }));
vi.mock('@/services/navigation', () => ({ goBack: vi.fn(), navigate: vi.fn() }));

it('asks a guest to log in, stays open after an empty response, and saves once for a double tap', async () => {
  const toasts: string[] = [];
  drawOverlaysWith({ showToast: (text) => toasts.push(text) });
  const word = { word_id: 1, content: '旧' };
  const editor = new PromptEditController({ word });
  vi.mocked(request)
    .mockResolvedValueOnce(undefined)
    .mockResolvedValue({ ...word, content: '新' });

  await editor.submitWord();
  await vi.waitFor(() => expect(navigate).toHaveBeenCalledWith('Login'));
  expect(request).not.toHaveBeenCalled();
  Session.shared().setUserInfo({ user_code: 'A' });
  await editor.submitWord();
  await Promise.all([editor.submitWord(), editor.submitWord()]);
  await editor.submitWord();
  expect(toasts).toEqual(['保存失败，请重试', '修改成功']);
  expect(goBack).toHaveBeenCalledOnce();
  expect(new PromptEditController({ word }).inputContent).toBe('新');
});

it('asks before leaving only if something was typed', () => {
  const showConfirmModal = vi.fn();
  drawOverlaysWith({ showConfirmModal });
  const editor = new PromptEditController({ text: '从别处带来的文字' });
  expect(editor.beforeBack()).toBe(false);
  editor.setInputContent('改过的文字');
  expect(editor.beforeBack()).toBe(true);
  expect(showConfirmModal).toHaveBeenCalledOnce();
});

it('restores what was typed after the phone has ended the app, for its user only', () => {
  vi.useFakeTimers();
  const word = { word_id: 2, title: '标题', content: '存过的' };
  const open = () => new PromptEditController({ word });
  Session.shared().setUserInfo({ user_code: 'A' });
  const ended = open();
  ended.setInputContent('打了很久');
  vi.advanceTimersByTime(1000);
  Session.shared().setUserInfo({ user_code: 'B' });
  const others = open();
  expect(others.inputContent).toBe('存过的');
  others.unload();
  Session.shared().setUserInfo({ user_code: 'A' });
  const restored = open();
  expect([restored.inputContent, restored.beforeBack()]).toEqual(['打了很久', true]);
  restored.unload();
  expect(open().inputContent).toBe('存过的');
  vi.useRealTimers();
});
