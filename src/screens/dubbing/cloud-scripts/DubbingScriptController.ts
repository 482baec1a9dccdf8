/*
 * Loads the user's scripts page by page and carries out the actions of their cards. It works
 * closely with the workspace, which holds the open script: that script is saved before a page is
 * fetched, and the workspace is told when a script has been deleted.
 */
import { confirmRemoval } from '@/components';
import { goBack } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { cursorPage, PagedList } from '@/services/PagedList';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { deleteDubbingScript, fetchDubbingScriptList } from '../model/api';
import type { DubbingScript } from '../model/types';
import { DubbingContentController } from '../workspace/DubbingContentController';

/** List of the user's scripts in the cloud. */
export class DubbingScriptController {
  static readonly shared = single(() => new DubbingScriptController());

  readonly list = new PagedList<DubbingScript>({
    async fetchPage(cursor) {
      // Saves the open script first, because the list would show its old text.
      await DubbingContentController.shared().scripts.updateScript();
      const page = await fetchDubbingScriptList(cursor ?? null);
      return cursorPage(page?.list, page?.cursor);
    },
    keyOf: ({ text_id }) => String(text_id),
  });

  /**
   * Starts again from the first page on each visit, because rows loaded earlier may have been
   * edited since.
   */
  focus(): void {
    this.list.reset();
    void this.list.load();
  }

  unload(): void {
    this.list.reset();
  }

  /**
   * The result of remove isn't awaited, since it reports its own errors.
   */
  didDeleteButtonClicked({ text_id }: DubbingScript): void {
    confirmRemoval('确认删除脚本吗？', '删除', () => void this.remove(text_id));
  }

  didDubbingButtonClicked(script: DubbingScript): void {
    DubbingContentController.shared().didScriptItemClicked(script);
    goBack();
  }

  /**
   * Deletes in the cloud first. If that fails, the method returns before the list or the workspace
   * is touched, so the row stays.
   */
  private async remove(textId: string | undefined): Promise<void> {
    try {
      await deleteDubbingScript(textId);
    } catch (error) {
      return reportFailure(error, '删除失败');
    }
    showToast('删除成功', { type: 'success' });
    this.list.remove(({ text_id }) => text_id === textId);
    DubbingContentController.shared().scripts.forget(textId);
  }
}
