import { makeAutoObservable } from 'mobx';
import { askBeforeLeaving } from '@/services/askBeforeLeaving';
import { type CloudCopy, findCopy } from '@/services/cloudCopy';
import { formatDateTime } from '@/services/formatters';
import { goBack } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import type { Routes } from '@/services/routes';
import { TypedText } from '@/services/TypedText';
import { unixSeconds } from '@/services/unixSeconds';
import { UserStore } from '@/services/user';
import { PromptStore } from '../store/PromptStore';
import type { PromptWord } from '../store/words';
import { saveWord, toCloudText } from './saveWord';

const editorOf = ({ word_id = 'new' }: PromptWord = {}): string => `prompt-${word_id}`;

/**
 * The editor of a text that was deleted on another phone after this one had ended the app. Nothing
 * else leads to what was typed there.
 */
function findOrphan(): string | undefined {
  const { wordList, wordListCursor } = PromptStore.shared();
  if (!wordListCursor || wordListCursor.is_more) return undefined;
  const reachable = new Set(['prompt-quick', editorOf(), ...wordList.map(editorOf)]);
  return TypedText.editorsOf('prompt-').find((editor) => !reachable.has(editor));
}

/** A new text is in the list already if only the response to its creation was lost. */
function wasCreatedAs(word: PromptWord, typed: TypedText): boolean {
  const { copy } = typed.read() ?? {};
  return !!copy && !!findCopy(copy, [toCloudText(word)]);
}

/** Edits a copy of one text; created with its screen. */
export class PromptEditController {
  inputTitle: string;
  inputContent: string;
  private readonly word: PromptWord;
  /** What the editor was opened with, or has saved. */
  private original: string;
  private readonly typed: TypedText;
  private copy: CloudCopy;
  private isSaving = false;
  private isOpen = true;

  constructor({ word: given, text, folderId }: NonNullable<Routes['PromptEdit']> = {}) {
    // A search result may be outdated, and saving it would undo the last change.
    const word = (given?.word_id && PromptStore.shared().getWordById(given.word_id)) || given;
    const create_time = word?.create_time || unixSeconds();
    this.word = { folder_id: folderId, ...word, create_time };
    this.inputTitle = word?.title?.trim() ? word.title : formatDateTime(create_time);
    this.inputContent = text ?? word?.content ?? '';
    this.original = this.shown;
    const orphan = word || text !== undefined ? undefined : findOrphan();
    const created = new TypedText(editorOf());
    const isCreated = word?.word_id && text === undefined && wasCreatedAs(word, created);
    this.typed = isCreated ? created : new TypedText(orphan ?? editorOf(word));
    const typed = text === undefined ? this.typed.read() : undefined;
    this.copy = typed ? (typed.copy ?? { id: word?.word_id, sent: [] }) : this.copyOf(word);
    this.inputTitle = typed?.title ?? this.inputTitle;
    this.inputContent = typed?.content ?? this.inputContent;
    makeAutoObservable<this, 'isSaving' | 'typed' | 'copy' | 'original'>(
      this,
      { isSaving: false, typed: false, copy: false, original: false },
      { autoBind: true },
    );
  }

  /** The server has the text that is shown at first. */
  private copyOf(word: PromptWord | undefined): CloudCopy {
    if (!word?.word_id) return { sent: [] };
    const { text: saved } = toCloudText({ ...this.workingCopy, content: word.content });
    return { id: word.word_id, shown: toCloudText(word).text, saved, sent: word.sent ?? [] };
  }

  get workingCopy(): PromptWord {
    const { word_id, folder_id, create_time = 0 } = this.word;
    const title = this.inputTitle.trim() || formatDateTime(create_time);
    return { word_id, folder_id, create_time, title, content: this.inputContent };
  }

  setInputTitle(text: string): void {
    this.inputTitle = text;
    this.keepTyped();
  }

  setInputContent(text: string): void {
    this.inputContent = text;
    this.keepTyped();
  }

  /** Saves the word and closes the screen. After a failure it stays open with the text. */
  async submitWord(): Promise<void> {
    if (this.isSaving) return;
    if (!this.inputContent.trim()) return showToast('内容不能为空', { type: 'error' });
    if (!UserStore.shared().checkLogin()) return;
    this.isSaving = true;
    const submitted = this.shown;
    try {
      const isSaved = await saveWord(this.workingCopy, this.copy, this.noteSent);
      if (!isSaved) throw new Error('The answer is empty');
      this.original = submitted;
      // The user has gone on writing.
      if (this.isOpen && this.hasChanged) this.isSaving = false;
      // Keeps `isSaving` set, because the screen accepts taps until its exit animation has ended.
      else if (this.isOpen) goBack();
    } catch (error) {
      this.isSaving = false;
      reportFailure(error, '保存失败，请重试');
      // The login may have expired since it was checked.
      UserStore.shared().checkLogin();
    }
  }

  /** Returns true if the user is asked first, because leaving would lose what was typed. */
  beforeBack(): boolean {
    return this.hasChanged && askBeforeLeaving();
  }

  private get hasChanged(): boolean {
    return this.shown !== this.original;
  }

  private get shown(): string {
    return `${this.inputTitle}\n${this.inputContent}`;
  }

  unload(): void {
    this.isOpen = false;
    this.typed.drop();
  }

  private noteSent(copy: CloudCopy): void {
    this.copy = copy;
    if (this.isOpen) this.typed.keepNow(this.input);
  }

  private get input() {
    return { title: this.inputTitle, content: this.inputContent, copy: this.copy };
  }

  private keepTyped(): void {
    this.typed.keep(this.input);
  }
}
