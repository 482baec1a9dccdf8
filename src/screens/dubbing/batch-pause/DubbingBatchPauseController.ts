import { goBack } from '@/services/navigation';
import { single } from '@/services/single';
import type { EditorHandle } from '../editor/EditorLink';
import { leaveEditor } from '../editor/leaveEditor';
import { isSameScript } from '../script/limit';
import { contentsToText } from '../script/write';
import { DubbingContentController } from '../workspace/DubbingContentController';

/** Inserts pauses into a copy of the script. */
export class DubbingBatchPauseController {
  static readonly shared = single(() => new DubbingBatchPauseController());

  readonly editorRef: { current: EditorHandle | null } = { current: null };
  /** Prevents saving before the editor has its contents, which would clear the script. */
  private isFilled = false;
  private original = '';
  private text = '';

  /** Called when the editor's page has loaded. Without `contents`, it edits the current script. */
  async setup(contents = DubbingContentController.shared().contents): Promise<void> {
    DubbingContentController.shared().setCopyOpen(true);
    this.original = contentsToText(contents, false);
    this.text = this.original;
    await this.editorRef.current?.setContents(contents);
    this.isFilled = !!this.editorRef.current;
  }

  unload(): void {
    DubbingContentController.shared().setCopyOpen(false);
    this.isFilled = false;
  }

  didTextChange(text: string): void {
    this.text = text;
  }

  /** Returns true, because the editor is asked first. */
  beforeBack(): true {
    const isChanged = () => this.isFilled && !isSameScript(this.text, this.original);
    void leaveEditor(
      'DubbingBatchPause',
      this.editorRef.current,
      isChanged,
      '退出后，插入的停顿将不会保留',
    );
    return true;
  }

  insertPause(ms: number): void {
    void this.editorRef.current?.insertAtCursor({ type: 'pause', value: ms });
  }

  async didSaveButtonClicked(): Promise<void> {
    const contents = await this.editorRef.current?.getContents();
    if (!contents || !this.isFilled) return;
    this.isFilled = false;
    DubbingContentController.shared().setContents(contents);
    goBack();
  }
}
