import {
  type CloudCopy,
  type CloudText,
  findCopy,
  nextStep,
  sentAsNew,
  sentOver,
} from '@/services/cloudCopy';
import { Session } from '@/services/user/session';
import type { WordFields } from '../store/api';
import { PromptStore } from '../store/PromptStore';
import type { PromptWord } from '../store/words';

export const toCloudText = (word: PromptWord): CloudText & { word: PromptWord } => ({
  id: word.word_id,
  text: `${word.title ?? ''}\n${word.content ?? ''}`,
  word,
});

async function loadWords(): Promise<PromptWord[]> {
  const store = PromptStore.shared();
  const session = Session.shared();
  const { generation } = session;
  await store.ensureAllWordsLoadedForFloatPrompt();
  if (store.hasFailed) throw new Error('The texts could not be loaded');
  if (session.generation !== generation) throw new Error('The account has changed');
  return store.wordList;
}

/**
 * Saves the user's text. If somebody else has changed it on the server, it becomes a new one.
 * `store` is called before the text is sent. Returns false if the response is empty.
 */
export async function saveWord(
  word: WordFields,
  copy: CloudCopy,
  store: (copy: CloudCopy) => void,
): Promise<boolean> {
  const { text } = toCloudText(word);
  const words = (await loadWords()).map(toCloudText);
  const listed = findCopy(copy, words);
  const step = nextStep(copy, text, listed?.text);
  if (step === 'adopt') return true;
  const isUpdate = listed && step !== 'split';
  store(isUpdate ? sentOver(copy, text, listed) : sentAsNew(copy, text, words));
  return PromptStore.shared().createWord(
    {
      ...word,
      word_id: isUpdate ? listed.id : undefined,
      // It may have been moved elsewhere.
      folder_id: listed ? listed.word.folder_id : word.folder_id,
    },
    step === 'split' ? '原台词在别处已有修改，当前内容已另存为新台词' : undefined,
  );
}
