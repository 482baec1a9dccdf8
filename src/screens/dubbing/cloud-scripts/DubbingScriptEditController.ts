import { goBack } from '@/services/navigation';
import { hideLoading, showLoading, showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { confirmLeaving } from '../components/notices';
import type { EditorHandle } from '../editor/EditorLink';
import { updateDubbingScript } from '../model/api';
import type { DubbingScript } from '../model/types';
import { isSameScript } from '../script/limit';
import { textToContents } from '../script/read';
import { contentsToText } from '../script/write';
import { DubbingContentController } from '../workspace/DubbingContentController';

/** Edits the text of one cloud script, or writes a new one. */
export class DubbingScriptEditController {
  static readonly shared = single(() => new DubbingScriptEditController());

  readonly editorRef: { current: EditorHandle | null } = { current: null };
  private script: DubbingScript = {};
  private text = '';
  private isSaving = false;

  setup(script: DubbingScript = {}): void {
    this.script = script;
    this.text = script.text ?? '';
  }

  didEditorLoaded(): void {
    if (this.text) void this.editorRef.current?.setContents(textToContents(this.text));
  }

  didEditorTextChange(text: string): void {
    this.text = text;
  }

  /** True when the user is asked first. */
  didBackButtonClicked(): boolean {
    const isChanged = !isSameScript(this.text, this.script.text ?? '');
    if (isChanged) {
      this.editorRef.current?.hideKeyboard();
      confirmLeaving('退出后，修改的文案将不会保留');
    }
    return isChanged;
  }

  async didSaveButtonClicked(): Promise<void> {
    if (this.isSaving) return;
    this.isSaving = true;
    try {
      this.editorRef.current?.hideKeyboard();
      const contents = await this.editorRef.current?.getContents();
      const text = contents && contentsToText(contents, false);
      if (text === '\n') showToast('请输入要配音的内容哦');
      else if (text) await this.save({ ...this.script, text });
    } finally {
      this.isSaving = false;
    }
  }

  private async save(script: DubbingScript & { text: string }): Promise<void> {
    // What is typed meanwhile would be lost when the screen closes.
    showLoading();
    try {
      await updateDubbingScript(script);
    } catch (error) {
      return reportFailure(error, '保存失败');
    } finally {
      hideLoading();
    }
    const workspace = DubbingContentController.shared();
    if (script.text_id !== undefined && script.text_id === workspace.cloud.currentScriptId) {
      workspace.updateEditorWithText(script.text);
    }
    showToast('已保存', { type: 'success' });
    goBack();
  }
}
