/*
 * Keeps the edit history of one picture and runs erasing and saving on it. Each step pairs a
 * picture with its marks, and index points at the current step, from which imageUri and marks are
 * read. Finished touches, cleared marks and erased pictures go through push, while undo and redo
 * only move the index. activity lets one erase or save run at a time, and the result files are
 * kept until it ends.
 */
import { makeAutoObservable, observableRef, when } from 'mobx';
import { getSourceFormat, saveToAlbum, WorkFiles, withDownloaded } from '@/media';
import { askBeforeLeaving } from '@/services/askBeforeLeaving';
import { showConfirmModal, showToast } from '@/services/overlays';
import { errorMessage, reportFailure } from '@/services/request';
import { UserStore } from '@/services/user';
import { isWebUrl } from '@/services/validators';
import { MaskDrawing } from './MaskDrawing';
import type { Mark } from './marks';
import { removeObjects } from './removeObjects';

interface ImageWMHistoryItem {
  imageUri: string;
  marks: readonly Mark[];
}

const confirm = (description: string, onConfirm: () => void) =>
  void showConfirmModal({
    title: '提示',
    description,
    cancelButtonText: '取消',
    confirmButtonText: '确定',
    onConfirm,
  });

/** The eraser's undo history: every change of the marked areas and every erase is a step. */
export class ImageWMController {
  readonly drawing = new MaskDrawing();
  showOriginal = false;
  activity: 'erasing' | 'saving' | undefined = undefined;
  private items: ImageWMHistoryItem[] = [];
  private index = 0;
  /**
   * Compared with imageUri to find unsaved work, so an undo to another picture after saving can
   * count as unsaved again.
   */
  private savedUri: string | undefined = undefined;
  private readonly results = new WorkFiles();

  constructor(readonly originalImageUri: string) {
    // From here on there is at least one step, which the getters of imageUri and marks rely on.
    this.restart();
    // items is replaced and not changed in place, so observing the reference is enough. autoBind
    // lets methods be passed as callbacks.
    makeAutoObservable<this, 'items' | 'results'>(
      this,
      { items: observableRef, results: false },
      { autoBind: true },
    );
  }

  /** The current picture. */
  get imageUri(): string {
    return this.items[this.index]!.imageUri;
  }

  get marks(): readonly Mark[] {
    return this.items[this.index]!.marks;
  }

  get canUndo(): boolean {
    return this.index > 0;
  }

  get canRedo(): boolean {
    return this.index < this.items.length - 1;
  }

  get isEdited(): boolean {
    // Stays true after undoing to the first step, because the later steps are still there.
    return this.items.length > 1;
  }

  undo(): void {
    if (this.canUndo) this.index--;
  }

  redo(): void {
    if (this.canRedo) this.index++;
  }

  toggleCompare(): void {
    this.showOriginal = !this.showOriginal;
  }

  finishTouch(): void {
    const marks = this.drawing.finish(this.marks);
    if (marks) this.push(this.imageUri, marks);
  }

  reset(): void {
    // Clearing the marks is a step that can be undone, but restart discards the history.
    if (this.marks.length) confirm('确定要清除所有标记吗？', () => this.push(this.imageUri, []));
    else if (this.isEdited) confirm('确定要恢复到原图吗？所有编辑将丢失。', this.restart);
  }

  /** Returns true if the user is asked first. */
  beforeBack(): boolean {
    const isUnsaved = this.isEdited && this.imageUri !== this.savedUri;
    return (isUnsaved || this.marks.length > 0) && askBeforeLeaving();
  }

  /**
   * Pushes the returned picture without marks, so that an undo brings back both the earlier
   * picture and its marks. On failure the history stays as it was.
   */
  async erase(generateMaskImage: () => Promise<string | undefined> | undefined): Promise<void> {
    if (this.activity) return;
    if (!this.marks.length) return showToast('请先标记需要擦除的区域');
    if (!UserStore.shared().checkLogin()) return;
    this.activity = 'erasing';
    try {
      const maskBase64 = await generateMaskImage();
      if (!maskBase64) throw new Error('生成蒙版图片失败');
      this.push(
        await removeObjects({ imageFile: this.imageUri, maskBase64, results: this.results }),
        [],
      );
      showToast('擦除成功', { type: 'success' });
    } catch (error) {
      reportFailure(error, errorMessage(error, '擦除失败，请重试'));
    }
    this.rest();
  }

  async save(): Promise<void> {
    if (!this.marks.length) return this.saveImage();
    confirm('标记的区域还没有擦除，确定要直接导出吗？', this.saveImage);
  }

  private async saveImage(): Promise<void> {
    if (this.activity) return;
    // Read before the waiting, because an undo may change the current picture meanwhile, and only
    // the saved one may be marked as saved.
    const { imageUri } = this;
    this.activity = 'saving';
    try {
      const toAlbum = (path: string) => saveToAlbum({ path });
      const fileName = `imagewm_${Date.now()}.${getSourceFormat(imageUri, 'image')}`;
      await (isWebUrl(imageUri)
        ? withDownloaded(imageUri, toAlbum, { fileName })
        : toAlbum(imageUri));
      this.markSaved(imageUri);
      showToast('图片已保存到相册', { type: 'success' });
    } catch (error) {
      showToast(errorMessage(error, '保存失败'), { type: 'error' });
    }
    this.rest();
  }

  unload(): void {
    // Waits for a pending save, which needs the result.
    void when(() => !this.activity).then(() => this.results.discardAll());
  }

  private push(imageUri: string, marks: readonly Mark[]): void {
    // While the original is displayed, the result would be invisible.
    if (imageUri !== this.imageUri) this.showOriginal = false;
    // With steps 0 to 3 and index 1, steps 2 and 3 are dropped and the new step becomes step 2.
    this.items = [...this.items.slice(0, this.index + 1), { imageUri, marks }];
    this.index++;
  }

  private restart(): void {
    this.items = [{ imageUri: this.originalImageUri, marks: [] }];
    this.index = 0;
  }

  private markSaved(uri: string): void {
    this.savedUri = uri;
  }

  /**
   * Code after an await no longer runs in the MobX action that started it, so state is changed
   * there through methods such as this one and markSaved.
   */
  private rest(): void {
    this.activity = undefined;
  }
}
