import { goBack } from '@/services/navigation';
import { single } from '@/services/single';
import type { EditorHandle } from '../editor/EditorLink';
import { DubbingContentController } from '../workspace/DubbingContentController';

/** Places pauses in a copy of the script. */
export class DubbingBatchPauseController {
  static readonly shared = single(() => new DubbingBatchPauseController());

  readonly editorRef: { current: EditorHandle | null } = { current: null };
  /** Saving an editor that has not been filled would empty the script. */
  private isFilled = false;

  /** When the editor's page has loaded. An action of the server opens it without contents. */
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
