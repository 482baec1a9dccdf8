/*
 * Opens the prompter board and its floating window, and passes caption lists between that window
 * and the app. The window's request stores the selected caption, emits a refresh event and waits;
 * the app then answers with a new list or with the one it cached earlier.
 */
import type {
  PromptCaption,
  PromptWindow,
  RNPrompt,
} from '../../src/platform/contracts/RNPrompt.ts';
import { ask, dismiss } from '../host/dialogs.ts';
import { requestPermission } from '../host/permissions.ts';
import { service } from '../host/services.ts';
import { emit } from '../host/socket.ts';

let cached: PromptCaption[] = [];
let selected: PromptCaption | null = null;
const waiting: ((captions: PromptCaption[]) => void)[] = [];

function answerRefresh(captions: PromptCaption[]): void {
  // Taking all resolvers out first ensures that each request is answered once. Every waiting
  // request gets the same list.
  for (const resolve of waiting.splice(0)) resolve(captions);
}

function openBoard(caption: PromptCaption, hasCamera: boolean): void {
  // Closes the board that may still be open, so that the new caption replaces it.
  dismiss('prompter');
  void ask('prompter', { caption, hasCamera });
}

export default service<RNPrompt & PromptWindow>({
  openPromptBoard: (caption) => openBoard(caption, false),
  async openPromptShoot(caption) {
    const isAllowed = (await requestPermission('android.permission.CAMERA')) === 'granted';
    if (isAllowed) openBoard(caption, true);
    else void ask('toast', { text: '需要相机权限才能拍摄提词' });
  },
  // Only the first caption is shown. An empty list just closes the window.
  openPromptFloat([caption]) {
    dismiss('promptWindow');
    if (caption) void ask('promptWindow', { caption });
  },
  closePromptFloat: () => dismiss('promptWindow'),
  syncPromptWordListCache(captions) {
    cached = captions;
  },
  getPromptFloatSelectedCaption: () => selected,
  replacePromptFloatCaptionList: answerRefresh,
  finishPromptCaptionListRefresh: () => answerRefresh(cached),
  listCaptions(caption) {
    selected = caption;
    emit('onPromptFloatCaptionRefresh', {});
    // Stays pending until the app calls one of the two methods that use answerRefresh.
    return new Promise((resolve) => waiting.push(resolve));
  },
});
