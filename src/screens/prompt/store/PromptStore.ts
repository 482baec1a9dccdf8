/*
 * Holds the words and folders in memory, and derives the tabs, lookups and searches from them.
 * Page answers, confirmed edits and the stored copy all end in `updateWithData`, which recounts
 * the folders and then writes the storage and the native cache. An edit waits for the server first
 * and then computes the new lists from the state of that moment. Two guards made by `latest` let
 * late answers be ignored: a reload or a reset ends the one for pages, and only a reset ends the
 * one for the account.
 */
import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { latest } from '@/services/latest';
import { showToast } from '@/services/overlays';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import * as api from './api';
import { syncPromptWordListToNativeCache } from './captions';
import {
  makeDefaultWord,
  mergeWordsById,
  newestFirst,
  normalise,
  type PromptEntry,
  type PromptFolder,
  type PromptId,
  type PromptLists,
  PromptTabType,
  type PromptWord,
} from './words';

/** Limit in case the server always reports another page. */
const MAX_FURTHER_PAGES = 100;

/**
 * The teleprompter's texts and folders. Stored on the server, cached here, and copied to the native
 * module.
 */
export class PromptStore {
  static readonly shared = single(() => new PromptStore());

  /**
   * Replaced as a whole, not changed in place: `observableRef` tracks the reference only, so a
   * `push` would not update the screens.
   */
  wordList: PromptWord[] = [];
  folderList: PromptFolder[] = [];
  currentTabIndex: PromptTabType = PromptTabType.All;
  /**
   * Null until a page has arrived, which keeps `loadMoreWordList` from asking for a later page
   * before the first one.
   */
  wordListCursor: api.WordListCursor | null = null;
  /** Whether the last request for a page has failed. */
  hasFailed = false;
  readonly defaultWord = makeDefaultWord();
  /** Pending requests, which are shared by all callers. */
  private firstPage: Promise<boolean> | null = null;
  private nextPage: Promise<boolean> | null = null;
  private readonly pages = latest();
  /**
   * Apart from `pages`, so that a reload does not discard the answer to a pending edit.
   */
  private readonly account = latest();

  constructor() {
    // `autoBind` is needed because the list screen passes `fetchList` and `loadMoreWordList` as
    // bare callbacks.
    makeAutoObservable<this, 'pages' | 'account'>(
      this,
      {
        wordList: observableRef,
        folderList: observableRef,
        defaultWord: false,
        pages: false,
        account: false,
      },
      { autoBind: true },
    );
    this.loadFromStorage();
  }

  get isLoading(): boolean {
    return !!this.firstPage;
  }

  get isLoadingMore(): boolean {
    return !!this.nextPage;
  }

  get displayList(): PromptEntry[] {
    const { wordList, folderList } = this;
    // The tutorial only stands in for an empty list. Under All, a single folder is enough to leave
    // it out, while the Word tab looks at words alone.
    const orTutorial = (entries: PromptEntry[]) => (entries.length ? entries : [this.defaultWord]);
    const views = {
      [PromptTabType.All]: orTutorial([
        ...wordList.filter((word) => !word.folder_id),
        ...folderList,
      ]),
      [PromptTabType.Word]: orTutorial(wordList),
      [PromptTabType.Folder]: folderList,
      [PromptTabType.Favorite]: [...wordList, ...folderList].filter((entry) => entry.is_favorite),
    };
    return newestFirst<PromptEntry>(views[this.currentTabIndex]);
  }

  switchTab(tab: PromptTabType): void {
    this.currentTabIndex = tab;
  }

  getWordById(id: PromptId): PromptWord | undefined {
    // Compares strictly, so the id must have the type in which it is stored: '5' does not find 5.
    return this.wordList.find(({ word_id }) => word_id === id);
  }

  getWordsByFolderId(id: PromptId): PromptWord[] {
    return this.wordList.filter(({ folder_id }) => folder_id === id);
  }

  searchByKeyword(keyword: string): PromptEntry[] {
    // Case-sensitive. A missing text counts as empty, and an empty keyword matches every entry.
    const has = (text = '') => text.includes(keyword);
    return [
      ...this.wordList.filter(({ title, content }) => has(title) || has(content)),
      ...this.folderList.filter(({ title }) => has(title)),
    ];
  }

  /** Reloads the first page. The response for a pending later page is ignored. */
  async fetchList(): Promise<void> {
    // `forgetPages` has to run before `loadPage`, which takes its guard at once. The other way
    // round, the new request would be stale itself, and its promise would be cleared.
    if (!this.firstPage) {
      this.forgetPages();
      this.firstPage = this.loadPage(1, api.PROMPT_WORD_PAGE_SIZE);
    }
    await this.firstPage;
  }

  /** Returns whether there may be another page. */
  async loadMoreWordList(): Promise<boolean> {
    if (!this.wordListCursor?.is_more) return false;
    // Continues with the size from the cursor: after page 2 of 20 entries, page 3 of 20 is
    // requested. If the cursor has no numbers, page 2 of the default size follows.
    const { page_index = 1, page_count = api.PROMPT_WORD_PAGE_SIZE } = this.wordListCursor;
    this.nextPage ??= this.loadPage(page_index + 1, page_count);
    return this.nextPage;
  }

  /** Loads all pages. Stops at the first failure. */
  async ensureAllWordsLoadedForFloatPrompt(): Promise<void> {
    await this.fetchList();
    for (let page = 0; page < MAX_FURTHER_PAGES; page++) {
      // A reload may have started meanwhile and cleared the cursor, so that `loadMoreWordList`
      // would return false and end the loop early. It is a loop because another reload can begin
      // before this one continues.
      while (this.firstPage) await this.firstPage;
      if (!(await this.loadMoreWordList())) return;
    }
  }

  /** Drops the data of the previous account. */
  reset(): void {
    // Answers to edits of the old account are ignored from here on, see `change`. The empty lists
    // below also overwrite the stored copy and the native cache.
    this.account.drop();
    this.forgetPages();
    this.updateWithData({ word_list: [], folder_list: [] });
  }

  /** Changes an existing word if there is a `word_id`. */
  createWord(
    word: api.WordFields,
    toast = word.word_id ? '修改成功' : '创建成功',
  ): Promise<boolean> {
    // The saved version goes to the front and replaces the old one by id. For a new word, the
    // filter finds nothing to remove.
    return this.change(api.updateWord(word), toast, (saved) => ({
      word_list: [saved, ...this.wordList.filter(({ word_id }) => word_id !== saved.word_id)],
    }));
  }

  /** Takes the version that the server has just shown. */
  takeWord(word: PromptWord): void {
    this.updateWithData({ word_list: mergeWordsById(this.wordList, [word]) });
  }

  deleteWordItem(id: PromptId): Promise<boolean> {
    return this.change(api.deleteWord(id), '删除成功', () => ({
      word_list: this.wordList.filter(({ word_id }) => word_id !== id),
    }));
  }

  moveWordToFolder(id: PromptId, folder_id: PromptId): Promise<boolean> {
    return this.change(api.moveWord(id, folder_id), '移动成功', () =>
      this.withWord(id, { folder_id }),
    );
  }

  async toggleWordFavorite(id: PromptId): Promise<boolean> {
    const word = this.getWordById(id);
    if (!word) return false;
    // The wanted value is fixed before the request and written after it, so the list ends up with
    // what the server was asked for. An unknown id has already returned without a request or a
    // toast.
    const is_favorite = !word.is_favorite;
    const call = is_favorite ? api.favoriteWord(id) : api.unfavoriteWord(id);
    return this.change(call, favoriteToast(is_favorite), () => this.withWord(id, { is_favorite }));
  }

  createFolderItem(title: string): Promise<boolean> {
    return this.change(api.createFolder(title), '创建成功', (folder) => ({
      folder_list: [folder, ...this.folderList],
    }));
  }

  renameFolderItem(id: PromptId, title: string): Promise<boolean> {
    return this.change(api.updateFolder(id, title), '重命名成功', () =>
      this.withFolder(id, { title }),
    );
  }

  /** Deletes a folder. Its words are kept, without a folder. */
  deleteFolderItem(id: PromptId): Promise<boolean> {
    // Both lists change in one update, so that no state is stored in which words still point to
    // the removed folder.
    return this.change(api.deleteFolder(id), '删除成功', () => ({
      folder_list: this.folderList.filter(({ folder_id }) => folder_id !== id),
      word_list: this.wordList.map((word) =>
        word.folder_id === id ? { ...word, folder_id: undefined } : word,
      ),
    }));
  }

  async toggleFolderFavorite(id: PromptId): Promise<boolean> {
    const folder = this.folderList.find(({ folder_id }) => folder_id === id);
    if (!folder) return false;
    const is_favorite = !folder.is_favorite;
    const call = is_favorite ? api.favoriteFolder(id) : api.unfavoriteFolder(id);
    return this.change(call, favoriteToast(is_favorite), () =>
      this.withFolder(id, { is_favorite }),
    );
  }

  /**
   * Returns the word list only. The folders stay, but `updateWithData` still recounts them, which
   * a move between folders relies on.
   */
  private withWord(id: PromptId, fields: PromptWord): PromptLists {
    const changed = (word: PromptWord) => (word.word_id === id ? { ...word, ...fields } : word);
    return { word_list: this.wordList.map(changed) };
  }

  private withFolder(id: PromptId, fields: Partial<PromptFolder>): PromptLists {
    const changed = (one: PromptFolder) => (one.folder_id === id ? { ...one, ...fields } : one);
    return { folder_list: this.folderList.map(changed) };
  }

  /** Changes the lists after the server has confirmed. Rejects if the request fails. */
  private async change<Answer>(
    call: Promise<Answer | undefined>,
    toast: string,
    apply: (answer: Answer) => PromptLists,
  ): Promise<boolean> {
    // Has to be taken before the wait; afterwards it would belong to the account that is current
    // by then.
    const isSameAccount = this.account.current();
    const answer = await call;
    if (!answer || !isSameAccount()) return false;
    // `apply` reads the lists only now, so changes that arrived during the request are kept.
    this.updateWithData(apply(answer));
    showToast(toast);
    return true;
  }

  /**
   * Leaves the lists alone, so a reload shows the old entries until the new first page arrives.
   */
  private forgetPages(): void {
    this.pages.drop();
    this.hasFailed = false;
    this.wordListCursor = this.firstPage = this.nextPage = null;
  }

  /** Returns false if the request has failed. */
  private async loadPage(page_index: number, page_count: number): Promise<boolean> {
    const isWanted = this.pages.current();
    // Turns a rejection into undefined, which counts as a failure just like an answer without
    // data.
    const answer = await api.fetchWordList({ cursor: { page_index, page_count } }).catch(() => {});
    // A stale request touches nothing, as the pending fields may belong to its successor. It
    // returns true so that `ensureAllWordsLoadedForFloatPrompt` goes on and waits for the reload
    // instead of stopping.
    if (!isWanted()) return true;
    runInAction(() => {
      this.firstPage = this.nextPage = null;
      this.hasFailed = !answer;
      if (answer) this.applyPagedWordResponse(answer, page_index === 1);
    });
    return !!answer;
  }

  private applyPagedWordResponse(answer: api.WordListAnswer, isFirstPage: boolean): void {
    const { cursor, word_list = [], words_in_folders = [], folder_list = [] } = answer;
    // The first page starts from the words in folders and drops those held so far; later pages add
    // to what is held. With word 9 in a folder and a page of 1 and 2, the list is 9, 1, 2, and a
    // second page with 3 makes it 9, 1, 2, 3. Without a cursor, `word_list` alone is the whole
    // list.
    const held = isFirstPage ? words_in_folders.map(normalise) : this.wordList;
    this.wordListCursor = cursor ?? { is_more: false };
    this.updateWithData({
      word_list: mergeWordsById(cursor ? held : [], word_list.map(normalise)),
      folder_list: isFirstPage || !cursor ? folder_list.map(normalise) : undefined,
    });
  }

  /** All changes of the lists use this method. */
  private updateWithData({ word_list, folder_list }: PromptLists): void {
    // Undefined keeps a list, while an empty array clears it.
    if (Array.isArray(word_list)) this.wordList = word_list;
    // Runs after the words are set, because the counts are taken from them. Moving a word from a
    // folder of 3 to a folder of 1 gives 2 and 2, though only the words were passed.
    this.folderList = (Array.isArray(folder_list) ? folder_list : this.folderList).map(
      (folder) => ({
        ...folder,
        word_count: this.getWordsByFolderId(folder.folder_id).length,
      }),
    );
    this.saveToStorage();
  }

  private saveToStorage(): void {
    setStorage('prompt-data', { word_list: this.wordList, folder_list: this.folderList });
    syncPromptWordListToNativeCache(this.wordList);
  }

  private loadFromStorage(): void {
    const stored = getStorage('prompt-data');
    // Shows the stored lists before any request, and also fills the native cache on start.
    if (stored) this.updateWithData(stored);
  }
}

const favoriteToast = (isFavorite: boolean) => (isFavorite ? '收藏成功' : '取消收藏成功');
