/*
 * Keeps the state of a folder's screen: the word picked last and the sheet that is open. The words
 * stay in the shared PromptStore, and wordList is computed from it, so changes there reach the
 * screen. Picking a word opens the action sheet, whose actions either switch to the folder list or
 * call the store through change.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { reportFailure } from '@/services/request';
import { UserStore } from '@/services/user';
import { PromptStore } from '../store/PromptStore';
import type { PromptId, PromptWord } from '../store/words';
import type { ActionSheetAction } from './ActionSheetModal';

export class PromptFolderController {
  /** Word whose action sheet was opened last. */
  currentWord: PromptWord | null = null;
  /**
   * One field for both sheets, so they can't be open together.
   */
  sheet: 'actions' | 'folders' | null = null;

  constructor(readonly folderId: PromptId) {
    // With autoBind the screen can pass methods as plain callbacks. For currentWord only its
    // replacement is tracked.
    makeAutoObservable(this, { currentWord: observableRef }, { autoBind: true });
  }

  get wordList(): PromptWord[] {
    return PromptStore.shared().getWordsByFolderId(this.folderId);
  }

  get wordActions(): ActionSheetAction[] {
    const favorite = this.currentWord?.is_favorite ? '取消收藏' : '收藏';
    return [
      { key: 'move', text: '移动到文件夹', action: this.showMoveToFolder },
      { key: 'favorite', text: favorite, action: this.favoriteWord },
      { key: 'delete', text: '删除', textColor: '#FF3C3C', action: this.deleteWord },
    ];
  }

  /** An action from the server may open a folder before any list has been loaded. */
  setup(): void {
    const store = PromptStore.shared();
    // A missing cursor is taken to mean that no list has been loaded yet.
    if (!store.wordListCursor && UserStore.shared().isLogin) void store.fetchList();
  }

  didWordMoreClicked(word: PromptWord): void {
    this.currentWord = word;
    this.sheet = 'actions';
  }

  showMoveToFolder(): void {
    this.sheet = 'folders';
  }

  closeSheet(): void {
    // currentWord is kept on purpose: the action sheet runs its action after closing, and change
    // still needs the id then.
    this.sheet = null;
  }

  /** After a failure the folder list stays open for a retry. */
  moveToFolder(folderId: PromptId): void {
    this.change((id) => PromptStore.shared().moveWordToFolder(id, folderId).then(this.closeSheet));
  }

  favoriteWord(): void {
    this.change(PromptStore.shared().toggleWordFavorite);
  }

  deleteWord(): void {
    this.change(PromptStore.shared().deleteWordItem);
  }

  private change(operation: (wordId: PromptId) => Promise<unknown>): void {
    // Without a picked word, or with one that has no id, nothing happens.
    const id = this.currentWord?.word_id;
    if (id) operation(id).catch(reportFailure);
  }
}
