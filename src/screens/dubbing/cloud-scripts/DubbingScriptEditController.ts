import { makeAutoObservable } from 'mobx';
import { goBack } from '@/services/navigation';
import { hideLoading, showLoading, showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { UserStore } from '@/services/user';
import { forgetInputWithAccount } from '@/services/user/ownership';
import { confirmLeaving } from '../components/notices';
import type { EditorHandle } from '../editor/EditorLink';
import type { DubbingScript } from '../model/types';
import { isSameScript } from '../script/limit';
import { textToContents } from '../script/read';
import { contentsToText } from '../script/write';
import { DubbingContentController } from '../workspace/DubbingContentController';

const NOTE_DELAY_MS = 1000;
const cloud = () => DubbingContentController.shared().cloud;

/** Edits a cloud script, or creates one. */
export class DubbingScriptEditController {
  static readonly shared = single(() => new DubbingScriptEditController());

  readonly editorRef: { current: EditorHandle | null } = { current: null };
  private script: DubbingScript = {};
  private text = '';
  private isSaving = false;
  private noting: ReturnType<typeof setTimeout> | undefined = undefined;

  constructor() {
    makeAutoObservable<this, 'script' | 'isSaving' | 'noting'>(this, {
      editorRef: false,
      script: false,
      isSaving: false,
      noting: false,
    });
    forgetInputWithAccount(
      () => !!this.text,
      () => this.forget(),
    );
  }

  setup(script: DubbingScript = {}): void {
    this.script = cloud().beginEdit(script);
    this.text = this.script.text ?? '';
  }

  unload(): void {
    clearTimeout(this.noting);
    cloud().noteEdit(undefined);
    this.text = '';
  }

  /** Clears the editor after a change of account. */
  private forget(): void {
    clearTimeout(this.noting);
    this.setup();
    this.didEditorLoaded();
  }

  didEditorLoaded(): void {
    void this.editorRef.current?.setContents(textToContents(this.text));
  }

  didEditorTextChange(text: string): void {
    this.text = text;
    clearTimeout(this.noting);
    this.noting = setTimeout(() => cloud().noteEdit({ ...this.script, text }), NOTE_DELAY_MS);
  }

  /** Returns true if the user has to confirm leaving. */
  didBackButtonClicked(): boolean {
    const isChanged = !isSameScript(this.text, this.script.text ?? '');
    if (isChanged) {
      this.editorRef.current?.hideKeyboard();
      confirmLeaving('退出后，修改的文案将不会保留');
    }
    return isChanged;
  }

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
    try {
      const isOpen = await cloud().saveEdit({ ...this.script, text });
      if (isOpen) DubbingContentController.shared().updateEditorWithText(text);
    } catch (error) {
      return reportFailure(error, '保存失败');
    } finally {
      hideLoading();
    }
    showToast('已保存', { type: 'success' });
    goBack();
  }
}
