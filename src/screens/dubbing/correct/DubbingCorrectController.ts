/*
 * Holds the state of the pronunciation page, from loading the script to saving it. `setup` asks
 * the server for the possible readings and splits the script into words; a tap selects a word, and
 * `setReading` replaces the list with a changed one. The script itself is untouched until the save
 * button writes the words back to `DubbingContentController`. Each `setup` needs a later `unload`,
 * which ends the copy state it opened.
 */
import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { latest } from '@/services/latest';
import { goBack } from '@/services/navigation';
import { reportFailure, request } from '@/services/request';
import { single } from '@/services/single';
import { confirmLeaving } from '../components/notices';
import { refuseInsertion } from '../editor/EditorLink';
import { contentsToText } from '../script/write';
import { DubbingContentController } from '../workspace/DubbingContentController';
import {
  contentsToWordList,
  textOf,
  type Word,
  withReading,
  wordListToContents,
  wordToneOf,
} from './words';

/** A character (`w`) and its pronunciations (`t`). */
interface WordToneItem {
  w: string;
  t?: string[];
}

const fetchDubbingWordCorrect = (text: string) =>
  request<{ word_tones?: WordToneItem[] } | undefined>({
    api: '/api/peiyin/word/correct',
    requestParams: { text },
  });

/** Lets the user choose the pronunciation of ambiguous characters, in a copy of the script. */
export class DubbingCorrectController {
  static readonly shared = single(() => new DubbingCorrectController());

  isLoading = false;
  wordList: Word[] = [];
  selectedWord: Word | undefined = undefined;
  selectedWordHasTone = false;
  isModifyModalVisible = false;
  /**
   * True once a reading was set or removed. It decides whether leaving asks for confirmation and
   * whether saving writes anything.
   */
  private isModify = false;
  private readonly builds = latest();

  /**
   * The list and the selected word are observed by reference, so the words stay plain objects that
   * `===` and `indexOf` can find again. `autoBind` is needed because the page passes methods such
   * as `unload` and `beforeBack` as bare functions.
   */
  constructor() {
    makeAutoObservable<this, 'builds'>(
      this,
      { wordList: observableRef, selectedWord: observableRef, builds: false },
      { autoBind: true },
    );
  }

  /**
   * Without `contents`, e.g. when a server action opens the screen, it edits the current script.
   */
  async setup(contents = DubbingContentController.shared().contents): Promise<void> {
    const isLatest = this.builds.begin();
    DubbingContentController.shared().setCopyOpen(true);
    this.isLoading = true;
    // A failed request is reported but doesn't stop the setup: the text is then shown without
    // choices of readings.
    const answer = await fetchDubbingWordCorrect(contentsToText(contents)).catch((error) => {
      if (isLatest()) reportFailure(error);
      return undefined;
    });
    // An outdated setup must not overwrite the words of a newer one.
    if (!isLatest()) return;
    const wordToneMap = new Map(answer?.word_tones?.map(({ w, t = [] }) => [w, t]));
    runInAction(() => {
      this.wordList = contentsToWordList(contents, wordToneMap);
      this.isLoading = false;
    });
  }

  unload(): void {
    DubbingContentController.shared().setCopyOpen(false);
    this.builds.drop();
    this.isLoading = false;
    this.wordList = [];
    this.isModify = false;
    this.isModifyModalVisible = false;
  }

  didWordClicked(word: Word): void {
    if (word.isInSpan) {
      refuseInsertion();
      return;
    }
    this.selectedWord = word;
    // A reading is a separate word directly after its character, so the next word tells whether
    // there is one to remove.
    this.selectedWordHasTone = !!wordToneOf(this.wordList[this.wordList.indexOf(word) + 1]);
    this.isModifyModalVisible = true;
  }

  setModifyModalVisible(visible: boolean): void {
    this.isModifyModalVisible = visible;
  }

  insertWordTone(reading: string, wholeText: boolean): void {
    this.setReading(reading, wholeText);
  }

  /**
   * Affects the tapped character alone, even if the reading was set for the whole text.
   */
  removeWordTone(): void {
    this.setReading(undefined, false);
  }

  /** Returns true if the user has to confirm leaving. */
  beforeBack(): boolean {
    if (this.isModify) confirmLeaving('退出后，修改的多音字发音将不会保留');
    return this.isModify;
  }

  didSaveButtonClicked(): void {
    if (this.isModify) {
      const contents = wordListToContents(this.wordList);
      DubbingContentController.shared().setContents(contents);
    }
    goBack();
  }

  /**
   * Choosing by text reaches every equal character, choosing by identity just the tapped one.
   * `withReading` skips characters inside spans in both cases. Changed characters become new
   * objects, so `selectedWord` is no longer in the list afterwards and a further change starts
   * with a new tap.
   */
  private setReading(reading: string | undefined, wholeText: boolean): void {
    const selected = this.selectedWord;
    if (!selected) return;
    const isChosen = (word: Word) =>
      wholeText ? textOf(word) === textOf(selected) : word === selected;
    this.wordList = withReading(this.wordList, isChosen, reading);
    this.isModify = true;
    this.isModifyModalVisible = false;
  }
}
