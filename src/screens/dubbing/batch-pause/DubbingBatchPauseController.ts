import { goBack } from '@/services/navigation';
import { single } from '@/services/single';
import type { EditorHandle } from '../editor/EditorLink';
import { DubbingContentController } from '../workspace/DubbingContentController';

/** Inserts pauses into a copy of the script. */
export class DubbingBatchPauseController {
  static readonly shared = single(() => new DubbingBatchPauseController());

  readonly editorRef: { current: EditorHandle | null } = { current: null };
  /** Prevents saving before the editor has its contents, which would clear the script. */
  private isFilled = false;

  /** Called when the editor's page has loaded. Without `contents`, it edits the current script. */
  async setup(contents = DubbingContentController.shared().contents): Promise<void> {
    await this.editorRef.current?.setContents(contents);
    this.isFilled = !!this.editorRef.current;
  }

  unload(): void {
    this.isFilled = false;
  }

  insertPause(ms: number): void {
    void this.editorRef.current?.insertAtCursor({ type: 'pause', value: ms });
  }

  async didSaveButtonClicked(): Promise<void> {
    const contents = await this.editorRef.current?.getContents();
    if (!contents || !this.isFilled) return;
    this.isFilled = false;
    void DubbingContentController.shared().editorRef.current?.setContents(contents);
    goBack();
  }
}
