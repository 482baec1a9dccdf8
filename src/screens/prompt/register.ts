/*
 * Connects the floating window and account changes to the PromptStore. When the window asks for a
 * refresh, the words are loaded and turned into a new caption list around the current selection.
 * When the account changes, the store is reset and the window closed.
 */
import { onLifecycle } from '@/services/lifecycle';
import { quietly } from '@/services/quietly';
import { UserStore } from '@/services/user';
import { buildPromptFloatCaptionParams, isUnsaved, prompter, toCaption } from './store/captions';
import { PromptStore } from './store/PromptStore';

/**
 * Resolves to undefined if there is nothing to replace: for a logged-out user or a selection
 * without content.
 */
async function freshCaptionList() {
  if (!UserStore.shared().isLogin) return;
  const store = PromptStore.shared();
  await store.ensureAllWordsLoadedForFloatPrompt();
  // Asked for after loading, which can take a while, so the selection is a recent one.
  const current = await prompter?.getPromptFloatSelectedCaption?.();
  if (!current?.content) return;
  const caption = toCaption(current);
  const isListed = store.wordList.some((word) => toCaption(word).word_id === caption.word_id);
  // A saved word that isn't listed was deleted, or belongs to another account.
  const isGone = !isUnsaved(caption) && !isListed && !store.hasFailed;
  // If saved word 7 is selected and the list holds 1 and 2, an empty caption replaces it. After a
  // failed load the list proves nothing, so 7 stays selected.
  return buildPromptFloatCaptionParams(isGone ? toCaption({}) : caption, store.wordList);
}

/** The floating window waits for a response, so always send one. */
function registerPromptFloatCaptionRefreshListener(): void {
  prompter?.on('onPromptFloatCaptionRefresh', async () => {
    // A failure becomes undefined and takes the same path as having nothing to replace.
    const captions = await freshCaptionList().catch(() => {});
    if (captions) quietly(prompter?.replacePromptFloatCaptionList?.(captions));
    else quietly(prompter?.finishPromptCaptionListRefresh?.());
  });
}

export function register(): void {
  registerPromptFloatCaptionRefreshListener();
  onLifecycle('accountChanged', () => {
    PromptStore.shared().reset();
    quietly(prompter?.closePromptFloat?.());
  });
}
