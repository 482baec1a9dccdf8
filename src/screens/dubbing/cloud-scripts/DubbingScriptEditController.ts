/*
 * Holds the text of the script editor, keeps it as a draft and saves it to the cloud. The text
 * starts from the workspace's scripts, follows the editor's changes, and goes back there as a
 * draft by timer or as a saved script by button. The shared instance outlives the screen, so each
 * visit has to begin with setup and end with unload.
 */
import { makeAutoObservable } from 'mobx';
import { goBack } from '@/services/navigation';
import { hideLoading, showLoading, showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { UserStore } from '@/services/user';
import { forgetInputWithAccount } from '@/services/user/ownership';
import type { EditorHandle } from '../editor/EditorLink';
import { leaveEditor } from '../editor/leaveEditor';
import type { DubbingScript } from '../model/types';
import { isSameScript } from '../script/limit';
import { textToContents } from '../script/read';
import { contentsToText } from '../script/write';
import { DubbingContentController } from '../workspace/DubbingContentController';

/** The draft is stored on the phone this often while the user is writing. */
const NOTE_INTERVAL_MS = 300;
const scripts = () => DubbingContentController.shared().scripts;

/** Edits a cloud script, or creates one. */
export class DubbingScriptEditController {
  static readonly shared = single(() => new DubbingScriptEditController());

  readonly editorRef: { current: EditorHandle | null } = { current: null };
  /**
   * The state that the text is compared with. Its other fields are passed on unchanged with each
   * draft and save.
   */
  private script: DubbingScript = {};
  private text = '';
  private isSaving = false;
  private noting: ReturnType<typeof setTimeout> | undefined = undefined;

  constructor() {
    // Since script isn't observable, a cached isChanged wouldn't notice that setup has replaced
    // it. It therefore stays a plain getter.
    makeAutoObservable<this, 'script' | 'isSaving' | 'noting' | 'isChanged'>(this, {
      editorRef: false,
      script: false,
      isSaving: false,
      noting: false,
      isChanged: false,
    });
    forgetInputWithAccount(
      () => !!this.text,
      () => this.forget(),
    );
  }

  /**
   * A kept draft wins over the script's own text, and without either the editor starts empty. The
   * message appears only if the draft really differs from the script.
   */
  setup(listed: DubbingScript = {}): void {
    const { script, keptText, isPutOff } = scripts().beginEdit(listed);
    this.script = script;
    this.text = keptText ?? script.text ?? '';
    if (isPutOff && this.isChanged) showToast('这是上次未保存的草稿');
  }

  /**
   * Drops the draft. A timer still pending would otherwise compare the emptied text with the
   * script and note it as a change.
   */
  unload(): void {
    this.stopNoting();
    scripts().noteEdit(undefined);
    this.text = '';
  }

  /** Clears the editor after a change of account. */
  private forget(): void {
    // The order matters: setup replaces the text, which didEditorLoaded then writes into the
    // editor.
    this.stopNoting();
    this.setup();
    this.didEditorLoaded();
  }

  didEditorLoaded(): void {
    void this.editorRef.current?.setContents(textToContents(this.text));
  }

  didEditorTextChange(text: string): void {
    this.text = text;
    // Further typing doesn't restart the timer, so drafts are stored even without a pause. Changes
    // at 0, 100 and 250 ms lead to one note at 300 ms, with the latest text.
    this.noting ??= setTimeout(() => this.noteEdit(), NOTE_INTERVAL_MS);
  }

  private stopNoting(): void {
    clearTimeout(this.noting);
    this.noting = undefined;
  }

  private get isChanged(): boolean {
    return !isSameScript(this.text, this.script.text ?? '');
  }

  /**
   * Clears the timer so that the next change can start a new one. A text changed back to its
   * original removes the draft.
   */
  private noteEdit(): void {
    this.stopNoting();
    scripts().noteEdit(this.isChanged ? { ...this.script, text: this.text } : undefined);
  }

  /** Returns true, because the editor is asked first. */
  didBackButtonClicked(): true {
    const isChanged = () => this.isChanged;
    void leaveEditor(
      'DubbingScriptEdit',
      this.editorRef.current,
      isChanged,
      '退出后，修改的文案将不会保留',
    );
    return true;
  }

  /**
   * Asks the editor for its contents instead of using the noted text. A lone line break counts as
   * empty, and without an editor nothing is saved. The flag ignores further taps until the save is
   * over.
   */
  async didSaveButtonClicked(): Promise<void> {
    if (this.isSaving || !UserStore.shared().checkLogin()) return;
    this.isSaving = true;
    try {
      this.editorRef.current?.hideKeyboard();
      const contents = await this.editorRef.current?.getContents();
      const text = contents && contentsToText(contents, false);
      if (text === '\n') showToast('请输入要配音的内容哦');
      else if (text) await this.save(text);
    } finally {
      this.isSaving = false;
    }
  }

  private async save(text: string): Promise<void> {
    // The loading indicator blocks typing, because the screen closes after saving.
    showLoading();
    // A note that falls due during the request could store the text as a draft again.
    this.stopNoting();
    try {
      const isSplitOff = await scripts().saveEdit({ ...this.script, text });
      if (!isSplitOff) showToast('已保存', { type: 'success' });
    } catch (error) {
      return reportFailure(error, '保存失败');
    } finally {
      hideLoading();
    }
    // Reached only after a successful save. A failure returns above, so the screen stays open with
    // the text.
    goBack();
  }
}
