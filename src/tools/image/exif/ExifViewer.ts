/*
 * Loads a picture's EXIF tags, records the user's changes and exports copies. `edit` picks a tag
 * and opens the dialog, `confirmEdit` stores the text and updates the shown list, and
 * `exportEdits` writes what has been stored. `clear` goes without the edits and starts from the
 * input itself.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { ToolExport } from '@/tools/common/export/ToolExport';
import type { InputFile } from '@/tools/common/visit/InputFile';
import type { ImageTool } from '../common/ImageTool';
import { clearJob, editJob, validateEdits } from './exifJobs';
import { type ExifTag, readTags } from './tags';

/** Tags of a picture, with the user's changes. */
export class ExifViewer {
  /** Undefined while loading. */
  tags?: readonly ExifTag[] = undefined;
  /** Kept while the dialog closes. */
  editedTag?: ExifTag = undefined;
  isEditing = false;
  /**
   * New texts by tag key, for changed tags only. Must be replaced to be noticed, as only the
   * reference is observed.
   */
  edits: Record<string, string> = {};
  /** Separate from the tool's own export, whose dialog would only flash for these fast copies. */
  private readonly exporting: ToolExport;

  constructor(private readonly tool: ImageTool) {
    this.exporting = new ToolExport(tool.visit);
    makeAutoObservable(
      this,
      { tags: observableRef, editedTag: observableRef, edits: observableRef },
      { autoBind: true },
    );
  }

  get isEdited(): boolean {
    return Object.keys(this.edits).length > 0;
  }

  async read(input: InputFile): Promise<void> {
    try {
      const tags = await readTags(input);
      // Undefined means unreadable, unlike an empty list. Both end up as an empty list, so that
      // loading is over.
      if (!tags) this.tool.visit.toast('无法读取图片信息');
      this.setTags(tags ?? []);
    } catch {
      this.tool.visit.toast('读取EXIF信息失败');
      this.setTags([]);
    }
  }

  /**
   * An action of its own, because the code after an `await` no longer runs inside the action that
   * started it.
   */
  private setTags(tags: readonly ExifTag[] | undefined): void {
    this.tags = tags;
  }

  edit(tag: ExifTag): void {
    this.isEditing = tag.editable;
    if (tag.editable) this.editedTag = tag;
    else this.tool.visit.toast('该标签不可编辑', 'info');
  }

  cancelEdit(): void {
    this.isEditing = false;
  }

  confirmEdit(text: string): void {
    // Relies on an earlier `edit` having set the tag.
    const { key } = this.editedTag!;
    // A second edit of the same tag replaces the first.
    this.edits = { ...this.edits, [key]: text };
    this.tags = this.tags?.map((tag) =>
      tag.key === key ? { ...tag, value: text, rawValue: text } : tag,
    );
    this.isEditing = false;
    this.tool.visit.toast('已修改（需导出保存）', 'success');
  }

  async exportEdits(): Promise<string | undefined> {
    const { edits, tool } = this;
    const validationError = validateEdits(edits, (await tool.input?.extension()) ?? '');
    return this.exporting.runOn(editJob(edits), tool.input, validationError);
  }

  async clear(): Promise<void> {
    const { input, visit } = this.tool;
    const path = await input?.path();
    if (!input || !path) return visit.toast(visit.kind.texts.unreadable);
    await this.exporting.run(clearJob(path, await input.extension()), []);
  }
}
