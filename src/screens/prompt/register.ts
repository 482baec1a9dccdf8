import { onLifecycle } from '@/services/lifecycle';
import { quietly } from '@/services/quietly';
import { UserStore } from '@/services/user';
import { buildPromptFloatCaptionParams, prompter, toCaption } from './store/captions';
import { PromptStore } from './store/PromptStore';

async function freshCaptionList() {
  if (!UserStore.shared().isLogin) return;
  const store = PromptStore.shared();
  await store.ensureAllWordsLoadedForFloatPrompt();
  const current = await prompter?.getPromptFloatSelectedCaption?.();
  if (current?.content) return buildPromptFloatCaptionParams(toCaption(current), store.wordList);
}

/** The floating window waits for an answer, so it gets one whatever happens. */
function registerPromptFloatCaptionRefreshListener(): void {
  prompter?.on('onPromptFloatCaptionRefresh', async () => {
    const captions = await freshCaptionList().catch(() => {});
    if (captions) quietly(prompter?.replacePromptFloatCaptionList?.(captions));
    else quietly(prompter?.finishPromptCaptionListRefresh?.());
  });
}

export function register(): void {
  registerPromptFloatCaptionRefreshListener();
  onLifecycle('accountChanged', () => PromptStore.shared().reset());
}
