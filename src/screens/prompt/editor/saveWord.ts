import {
  beginCreation,
  beginUpdate,
  type CloudCopy,
  type CloudText,
  findCopy,
  nextStep,
  readCloudList,
} from '@/services/cloudCopy';
import type { Page } from '@/services/PagedList';
import { Session } from '@/services/user/session';
import { fetchWordList, PROMPT_WORD_PAGE_SIZE, type WordFields } from '../store/api';
import { PromptStore } from '../store/PromptStore';
import { normalise, type PromptWord } from '../store/words';

interface ListedWord extends CloudText {
  word: PromptWord;
}

export const toCloudText = (word: PromptWord): ListedWord => ({
  id: word.word_id,
  text: `${word.title ?? ''}\n${word.content ?? ''}`,
  time: word.create_time || undefined,
  word,
});

async function readPage(page_index = 1): Promise<Page<ListedWord, number>> {
  const session = Session.shared();
  const { generation } = session;
  const answer = await fetchWordList({ cursor: { page_index, page_count: PROMPT_WORD_PAGE_SIZE } });
  if (!answer) throw new Error('The answer is empty');
  if (session.generation !== generation) throw new Error('The account has changed');
  const { words_in_folders = [], word_list = [], cursor } = answer;
  const words = [...words_in_folders, ...word_list].map(normalise);
  return { items: words.map(toCloudText), next: cursor?.is_more ? page_index + 1 : undefined };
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
  const prompt = PromptStore.shared();
  const words = await readCloudList(copy, readPage);
  const listed = findCopy(copy, words.texts);
  const step = nextStep(copy, text, listed?.text);
  if (listed) prompt.takeWord(listed.word);
  if (step === 'adopt') return true;
  const isUpdate = listed && step !== 'split';
  const next = isUpdate ? beginUpdate(copy, text, listed) : beginCreation(copy, text, words);
  store(next);
  if (isUpdate) prompt.takeWord({ ...listed.word, sent: next.sent });
  return prompt.createWord(
    {
      ...word,
      word_id: isUpdate ? listed.id : undefined,
      // It may have been moved elsewhere.
      folder_id: listed ? listed.word.folder_id : word.folder_id,
    },
    step === 'split' ? '原台词在别处已有修改，当前内容已另存为新台词' : undefined,
  );
}
