import {
  beginCreation,
  beginUpdate,
  type CloudCopy,
  type CloudText,
  findCopy,
  nextStep,
  readCloudList,
  type TextId,
} from '@/services/cloudCopy';
import type { Page } from '@/services/PagedList';
import { quietly } from '@/services/quietly';
import { Session } from '@/services/user/session';
import { wait } from '@/services/waiting';
import { fetchWordList, PROMPT_WORD_PAGE_SIZE, type WordFields } from '../store/api';
import { PromptStore } from '../store/PromptStore';
import { normalise, type PromptWord } from '../store/words';

/** Another phone that has read the text before it was saved here may still be sending its own. */
const OTHER_PHONE_MS = 1000;
/** What was last sent for each text. */
const lastSent = new Map<TextId | undefined, CloudCopy>();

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

/** Saves the text as a new one if another phone has replaced it at the same moment. */
async function keepReplaced(word: WordFields, sent: CloudCopy): Promise<void> {
  await wait(OTHER_PHONE_MS);
  const { texts } = await readCloudList(sent, readPage);
  const step = nextStep(sent, toCloudText(word).text, findCopy(sent, texts)?.text, true);
  // A later save compares the texts itself.
  if (step === 'split' && lastSent.get(sent.id) === sent) await saveWord(word, sent, () => {});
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
  lastSent.set(next.id, next);
  if (isUpdate) prompt.takeWord({ ...listed.word, sent: next.sent });
  const isSaved = await prompt.createWord(
    {
      ...word,
      word_id: isUpdate ? listed.id : undefined,
      // It may have been moved elsewhere.
      folder_id: listed ? listed.word.folder_id : word.folder_id,
    },
    step === 'split' ? '原台词在别处已有修改，当前内容已另存为新台词' : undefined,
  );
  if (isSaved && isUpdate) quietly(keepReplaced(word, next));
  return isSaved;
}
