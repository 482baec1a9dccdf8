/*
 * Manages a library of texts and folders for each account. Every route is wrapped in withLibrary,
 * which fetches or seeds the caller's library, lets the route change it in place and saves it. The
 * factories update and remove serve both kinds, since a record's id is stored under the name of
 * its kind, as in word_id. A text points to its folder by folder_id, and null means that it is in
 * none.
 */
import { randomBytes } from 'node:crypto';
import { caller } from '../host/accounts.ts';
import { jsonStore } from '../host/jsonStore.ts';
import { pageOf } from '../host/pages.ts';
import { ApiError, type Params, type Routes } from '../host/routes.ts';
import { sampleFolders, sampleWords } from '../samples/words.ts';

/** Both lists are sorted from newest to oldest. */
type Library = Record<'word' | 'folder', Params[]>;
type Kind = keyof Library;

const libraries = jsonStore<Library>('prompt-words');
const now = () => Math.floor(Date.now() / 1000);
const newId = () => randomBytes(6).toString('hex');

/** The app cannot create folders, so every account starts with a few, as if created on the web. */
function sampleLibrary(): Library {
  // Goes back 86,400 seconds and another 4,321 for each day, so that the times of day differ as
  // well: daysAgo(2) is 181,442 seconds ago. Rising indexes therefore give the order from newest
  // to oldest.
  const daysAgo = (days: number) => ({ create_time: now() - days * 86_400 - days * 4321 });
  // Folders have to exist before the texts, which find the new folder_id by the folder's title.
  const folder = sampleFolders.map((title, index) => ({
    folder_id: newId(),
    title,
    ...daysAgo(index + 2),
  }));
  const word = sampleWords.map(([title, content, inside], index) => {
    const folder_id = folder.find((one) => one.title === inside)?.folder_id ?? null;
    return { word_id: newId(), title, content, folder_id, ...daysAgo(index + 1) };
  });
  return { folder, word };
}

/** Creates a route that uses the caller's library, and saves it afterwards. */
const withLibrary = (route: (library: Library, params: Params) => unknown) => (params: Params) => {
  const { user_code } = caller(params);
  // Seeds only if there is no library at all. One that the user has emptied is still an object, so
  // the samples do not come back.
  libraries.records[user_code] ??= sampleLibrary();
  // The route has to be synchronous, as a promise would be saved before its changes are made. If
  // the route throws, saving is skipped.
  const answer = route(libraries.records[user_code], params);
  libraries.save();
  return answer;
};

/**
 * Throws instead of returning undefined, so callers can change the result directly. It is the
 * stored record, not a copy.
 */
function find(library: Library, kind: Kind, id: unknown): Params {
  const found = library[kind].find((one) => one[`${kind}_id`] === id);
  if (!found)
    throw new ApiError(404, kind === 'word' ? '台词不存在或已删除' : '文件夹不存在或已删除');
  return found;
}

/** Creates a record if there is no id. */
const update = (kind: Kind, ...fields: string[]) =>
  withLibrary((library, params) => {
    const id = params[`${kind}_id`];
    const record = id ? find(library, kind, id) : { [`${kind}_id`]: newId(), create_time: now() };
    // Only a new record goes to the front. An edited one keeps its place, because the order
    // follows creation and not the last update.
    if (!id) library[kind].unshift(record);
    // Writes only the fields that the route lists, and an omitted one becomes null:
    // /api/word/update without a folder_id takes the text out of its folder.
    for (const field of fields) record[field] = params[field] ?? null;
    return Object.assign(record, { update_time: now() });
  });

const remove = (kind: Kind) =>
  withLibrary((library, params) => {
    const record = find(library, kind, params[`${kind}_id`]);
    library[kind] = library[kind].filter((one) => one !== record);
    // Deleting a folder keeps its texts, which become loose ones. When a text is deleted, the loop
    // has nothing to go through.
    for (const word of kind === 'folder' ? library.word : []) {
      if (word.folder_id === record.folder_id) word.folder_id = null;
    }
    return record;
  });

export default {
  '/api/word/info': withLibrary(({ word, folder }, params) => {
    // Only loose texts are paged, 20 at a time. Those in folders and the folders themselves come
    // complete with every page.
    const loose = word.filter(({ folder_id }) => !folder_id);
    const { list, cursor } = pageOf(loose, params.cursor, 20);
    return {
      word_list: list,
      words_in_folders: word.filter(({ folder_id }) => folder_id),
      folder_list: folder,
      // In this family, the cursor has the number of the returned page, not of the next one.
      cursor: { ...cursor, page_index: cursor.page_index - 1 },
    };
  }),
  '/api/word/update': update('word', 'title', 'content', 'folder_id'),
  '/api/word/favorite/update': update('word', 'is_favorite'),
  '/api/word/delete': remove('word'),
  '/api/word/move': withLibrary((library, { word_id, target_folder_id }) => {
    // Looked up before the text is changed, so an unknown folder gives a 404 and the text stays
    // where it is.
    const { folder_id } = find(library, 'folder', target_folder_id);
    return Object.assign(find(library, 'word', word_id), { folder_id });
  }),
  '/api/folder/update': update('folder', 'title'),
  '/api/folder/favorite/update': update('folder', 'is_favorite'),
  '/api/folder/delete': remove('folder'),
} satisfies Routes;
