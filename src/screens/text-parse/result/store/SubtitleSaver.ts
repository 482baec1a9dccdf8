import { showConfirmModal, showToast } from '@/services/overlays';
import { getRejectCode, reportFailure } from '@/services/request';
import { UserStore } from '@/services/user';
import { queryTextParseTaskSrt, updateTextParseTaskSrt } from './api';
import { type SubtitleEdit, SubtitleEdits } from './SubtitleEdits';

const RETRY_MS = 15_000;

/** Saves edited subtitles on the server, later if there is no connection or login. */
export class SubtitleSaver {
  private isSending = false;
  private retry: ReturnType<typeof setTimeout> | undefined;

  /** `didSave` updates the open result, `isOpen` returns whether it is the edit's. */
  constructor(
    private readonly result: {
      isOpen(edit: SubtitleEdit): boolean;
      didSave(edit: SubtitleEdit): void;
    },
  ) {}

  /** Returns whether the server has saved it. Otherwise the edit is kept, and the user is told. */
  async save(edit: SubtitleEdit): Promise<boolean> {
    try {
      return await this.upload(edit);
    } catch (error) {
      const isOffline = getRejectCode(error) === undefined;
      if (isOffline) showToast('网络异常，字幕会在联网后自动保存', { type: 'error' });
      else reportFailure(error, '保存失败');
      this.saveLater();
      return false;
    }
  }

  /** Saves everything that is waiting, without messages. */
  async saveAll(): Promise<void> {
    const { waiting } = SubtitleEdits.shared();
    if (this.isSending || !waiting.length) return;
    this.isSending = true;
    let isCutOff = false;
    for (const edit of waiting) {
      isCutOff ||= !UserStore.shared().isLogin;
      if (isCutOff) break;
      await this.upload(edit, true).catch((error) => {
        isCutOff = getRejectCode(error) === undefined;
      });
    }
    this.isSending = false;
    if (isCutOff) this.saveLater();
  }

  private saveLater(): void {
    clearTimeout(this.retry);
    this.retry = setTimeout(() => void this.saveAll(), RETRY_MS);
  }

  private async upload(edit: SubtitleEdit, silent = false): Promise<boolean> {
    const { task_id, index, text, known } = edit;
    const edits = SubtitleEdits.shared();
    if (!text.trim()) {
      edits.drop(edit);
      return true;
    }
    const shown = (await queryTextParseTaskSrt(task_id, { silent }))?.content?.[index]?.text;
    if (shown !== undefined && shown !== text && !known.includes(shown)) {
      if (this.result.isOpen(edit)) this.askWhose(edit, shown);
      return false;
    }
    edits.know(edit, text);
    await updateTextParseTaskSrt({ task_id, index, text }, { silent });
    this.result.didSave(edit);
    edits.drop(edit);
    return true;
  }

  /** Closing the dialog otherwise keeps the edit; the result asks again when it is next opened. */
  private askWhose(edit: SubtitleEdit, theirs: string): void {
    const edits = SubtitleEdits.shared();
    showConfirmModal({
      title: '字幕在别处已有修改',
      description: `别处：${theirs}\n本机：${edit.text}`,
      confirmButtonText: '用本机的',
      cancelButtonText: '用别处的',
      onConfirm: () => {
        edits.know(edit, theirs);
        return this.save({ ...edit, known: [...edit.known, theirs] });
      },
      onCancel: () => {
        this.result.didSave({ ...edit, text: theirs });
        edits.drop(edit);
      },
    });
  }
}
