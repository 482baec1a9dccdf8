/*
 * Holds the state of the enhancement screen and runs its steps: pick a photo, perhaps choose a
 * style, process it, save the result. The screen shows the style view while there is a draft, the
 * result view while there is an outcome, and the start view when there is neither. Processing
 * writes into work files that live until `unload`, since the shown result is one of them, while a
 * save has temporary files of its own. Flags keep a second run of either from starting meanwhile.
 */
import { makeAutoObservable, observableRef, runInAction, when } from 'mobx';
import { saveToAlbum, WorkFiles } from '@/media';
import { askBeforeLeaving } from '@/services/askBeforeLeaving';
import { navigate } from '@/services/navigation';
import { interceptActivityModals, showToast } from '@/services/overlays';
import { RequestRejectError, ResponseCode, showCreditsModal } from '@/services/request';
import { saveFailure } from '@/services/storageFull';
import { UserStore } from '@/services/user';
import { afterInteractions } from '@/services/waiting';
import { isRefusalHandled, type ToolEntranceConfig } from '@/tasks';
import {
  type EnhancementOrder,
  type EnhancementResultInfo,
  isMattingTool,
  processPhoto,
} from './processPhoto';
import { convertPicture, SAVE_FORMAT_OPTIONS, type SaveFormat } from './saveFormats';

const LIMIT_CODES: number[] = [ResponseCode.CREDITS_NOT_ENOUGH, ResponseCode.QUOTA_EXCEEDED];

/** The request is silent, so show the errors that the request layer would otherwise show. */
async function tellFailure(error: unknown): Promise<void> {
  // Refusals that were already dealt with elsewhere need no second message.
  if (isRefusalHandled(error)) return;
  if (!(error instanceof RequestRejectError && LIMIT_CODES.includes(error.code))) {
    return showToast('处理失败，请重试', { type: 'error' });
  }
  // The caller has just ended the processing state, which hides the progress modal. Waiting first
  // keeps the next modal from competing with the one that closes.
  await afterInteractions();
  // An activity modal takes precedence; the credits modal is the fallback when none was shown for
  // this response.
  if (!(await interceptActivityModals(error.response))) showCreditsModal(error.response?.msg);
}

/** A picture tool whose result comes with the response; created with its screen. */
export class EnhancementController {
  /** Photo whose style hasn't been chosen yet. */
  draft: EnhancementOrder | undefined = undefined;
  outcome: EnhancementResultInfo | undefined = undefined;
  /** The server keeps no results, so an unsaved one would be lost. */
  private savedOutcome: EnhancementResultInfo | undefined = undefined;
  format: SaveFormat;
  isProcessing = false;
  isSaving = false;
  private readonly files = new WorkFiles();

  constructor(private readonly toolId: string) {
    // As a JPG, a cut-out would get a white background.
    const usual = isMattingTool(toolId) ? '.png' : '.jpg';
    // The `!` holds because the list of formats contains both extensions. Removing JPG or PNG
    // there would leave the format undefined.
    this.format = SAVE_FORMAT_OPTIONS.find(({ extension }) => extension === usual)!;
    // The objects are replaced as a whole and compared by identity, so references suffice and the
    // originals aren't wrapped in proxies. `autoBind` is needed because views pass methods such as
    // `stepBack` and `unload` around without their controller.
    makeAutoObservable<this, 'savedOutcome'>(
      this,
      { draft: observableRef, outcome: observableRef, savedOutcome: false, format: observableRef },
      { autoBind: true },
    );
  }

  async handleMediaSelect(
    photo: EnhancementOrder['photo'],
    styles: ToolEntranceConfig['style_compose'],
  ): Promise<void> {
    const { toolId } = this;
    if (toolId === 'image_tools_erase_watermark')
      return navigate('ImageWM', { imageUri: photo.uri });
    // The first style is preselected, so confirming at once works. Without a list of styles, the
    // photo is processed straight away.
    const first = toolId === 'image_tools_stylistic_shifts' && styles?.[0];
    if (first) this.draft = { toolId, photo, style: first.style_id };
    else await this.processSelectedImage({ toolId, photo });
  }

  chooseStyle(style: string | number): void {
    // Needs a new object: the draft is observed by reference, so changing its `style` in place
    // would not update the view.
    if (this.draft) this.draft = { ...this.draft, style };
  }

  async handleStyleConfirm(): Promise<void> {
    if (this.draft) await this.processSelectedImage(this.draft);
  }

  chooseFormat(format: SaveFormat): void {
    this.format = format;
  }

  /** Returns to the start view. Returns false if it is already visible. */
  stepBack(): boolean {
    if (!this.draft && !this.outcome) return false;
    // A draft alone passes this check, as both outcomes are undefined then. A result that is not
    // the saved one has to be confirmed first, and `showStart` is handed over to run later.
    if (this.outcome !== this.savedOutcome) return askBeforeLeaving(this.showStart);
    this.showStart();
    return true;
  }

  async handleSaveToAlbum(): Promise<void> {
    const { outcome, format } = this;
    if (!outcome || this.isSaving) return;
    this.isSaving = true;
    // Separate from `this.files`, so the converted copy can go after each save while the result
    // stays available for another format.
    const files = new WorkFiles();
    try {
      await saveToAlbum({
        path: await convertPicture(outcome.result.path, format, files),
        type: 'photo',
      });
      // Marks the outcome captured at the start, which is the one that was written to the album.
      this.savedOutcome = outcome;
      showToast(`已保存为 ${format.label} 格式`);
    } catch (error) {
      showToast(saveFailure(error, '保存失败，请重试'), { type: 'error' });
    }
    // Reached after a failure too, because the catch above doesn't rethrow.
    files.discardAll();
    runInAction(() => {
      this.isSaving = false;
    });
  }

  unload(): void {
    // Waits for a pending save, which needs the result.
    void when(() => !this.isSaving && !this.isProcessing).then(() => this.files.discardAll());
  }

  private async processSelectedImage(order: EnhancementOrder): Promise<void> {
    if (this.isProcessing || !UserStore.shared().checkLogin()) return;
    this.isProcessing = true;
    try {
      // `finish` is an action of its own, which is needed because the code after an await no
      // longer runs inside one.
      this.finish(await processPhoto(order, this.files));
    } catch (error) {
      // Must come before `tellFailure`, which waits for the progress modal to go.
      this.finish(undefined);
      await tellFailure(error);
    }
  }

  private showStart(): void {
    this.draft = undefined;
    this.outcome = undefined;
    this.savedOutcome = undefined;
  }

  private finish(outcome: EnhancementResultInfo | undefined): void {
    this.isProcessing = false;
    this.outcome = outcome;
    // After a failure the draft stays, so the user remains on the style view and can try again
    // with the same photo.
    if (outcome) this.draft = undefined;
  }
}
