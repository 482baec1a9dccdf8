/*
 * Holds what the preview shows and carries out copying and saving for the current item. The screen
 * fills it with setup and empties it with unload, while the pager changes the index and the footer
 * calls the button actions. Saving takes one of three ways, depending on the source, and only a
 * queued download leaves a task for the button to show.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { saveToAlbum } from '@/media';
import { AIGCReviewStore } from '@/media/provenance';
import {
  DownloadStore,
  type DownloadTaskOptions,
  type DownloadTaskStore,
  TranscodingSettingsStore,
} from '@/screens/download';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { doubleTapGuard } from '@/services/doubleTap';
import { showToast } from '@/services/overlays';
import { maySaveToAlbum } from '@/services/permissions/album';
import { single } from '@/services/single';
import { isWebUrl } from '@/services/validators';
import { saveAiImageUrisToAlbumDirect } from '@/tasks/saveAiImages';
import { copyLinks } from '../../saving/copySources';
import { imageDownloadOptions, videoDownloadOptions } from '../../saving/downloadOptions';
import { reportSaveFailure } from '../../saving/saveFromTap';
import type { SourcePreviewSource } from './SourcePreviewSource';

const kindOf = ({ mediaType }: SourcePreviewSource) => (mediaType === 'video' ? 'video' : 'image');

/**
 * Turns a preview source into download options. For a picture the sound and the poster play no
 * part.
 */
function downloadOf(source: SourcePreviewSource): DownloadTaskOptions {
  const { headers, poster, companionAudioUri } = source;
  const uri = source.uri.trim();
  const title = source.title || '素材下载';
  if (kindOf(source) === 'image') return imageDownloadOptions({ image_url: uri, headers }, title);
  const { autoMergeYoutube } = TranscodingSettingsStore.shared();
  // A video that is previewed with sound must also be saved with it.
  const sound = autoMergeYoutube && companionAudioUri;
  // Without a sound address, or with merging switched off, the extra options stay empty and no
  // format is forced.
  return videoDownloadOptions(
    { video_url: uri, cover_url: poster, headers },
    title,
    sound ? { needMergedAudioUri: sound, saveFormat: 'mp4' } : {},
  );
}

/** The media on the preview screen, and the actions of its buttons. */
export class SourcePreviewController {
  static readonly shared = single(() => new SourcePreviewController());

  sourceList: SourcePreviewSource[] = [];
  /** -1 if nothing is displayed. */
  currentIndex = -1;
  /** Latest download. */
  task?: DownloadTaskStore;
  /**
   * Number of the latest download. Closing the preview also raises it, which makes a pending
   * download outdated: one that started as number 4 finds 5 after closing and drops its task.
   */
  private saves = 0;
  private readonly once = doubleTapGuard<unknown>();

  /**
   * Binding lets components take methods off the controller and lets the screen return unload as
   * its cleanup. The list and the task are observed by reference, so replacing them is noticed but
   * changes inside the list are not. The two private fields don't affect what is displayed and
   * stay unobserved.
   */
  constructor() {
    makeAutoObservable<this, 'saves' | 'once'>(
      this,
      { sourceList: observableRef, task: observableRef, saves: false, once: false },
      { autoBind: true },
    );
  }

  /**
   * Undefined for index -1 or an index beyond the list, which makes the button actions do nothing.
   */
  get currentSource(): SourcePreviewSource | undefined {
    return this.sourceList[this.currentIndex];
  }

  /**
   * Runs as one MobX action, so observers don't see the new index together with the old list.
   */
  setup(activeIndex: number, sourceList: SourcePreviewSource[]): void {
    this.setCurrentIndex(activeIndex);
    this.setSourceList(sourceList);
  }

  unload(): void {
    this.saves += 1;
    this.setCurrentIndex(-1);
    this.setSourceList([]);
    this.setTask(undefined);
  }

  setSourceList(list: SourcePreviewSource[]): void {
    this.sourceList = list;
  }

  setCurrentIndex(index: number): void {
    this.currentIndex = index;
  }

  setTask(task?: DownloadTaskStore): void {
    this.task = task;
  }

  onCopyPress(): void {
    const source = this.currentSource;
    if (!source) return;
    UmengHelper.onEvent(UmengEventId.EventClickCopyUrl, { media_kind: kindOf(source) });
    copyLinks([source.uri]);
  }

  async onSavePress(): Promise<void> {
    // The source is fixed at the moment of the press. Swiping on while it is being saved doesn't
    // change what is saved.
    const source = this.currentSource;
    if (!source) return;
    UmengHelper.onEvent(UmengEventId.EventClickSave, { media_kind: kindOf(source) });
    // Removes the task of an earlier download, so the button doesn't show its state for this one.
    this.setTask(undefined);
    const uri = source.uri?.trim() ?? '';
    // Not with the download queue, which doesn't add the AI marks required in review mode.
    if (source.isAIGenerated && AIGCReviewStore.shared().isReviewMode)
      await this.once(uri, () => saveAiImageUrisToAlbumDirect([uri]));
    else if (isWebUrl(uri)) await this.download(source);
    else
      await this.once(uri, () =>
        this.saveFile(uri, kindOf(source) === 'video' ? 'video' : 'photo'),
      );
  }

  private async download(source: SourcePreviewSource): Promise<void> {
    // Taken before waiting, so that a later press or closing can be told apart from this call.
    this.saves += 1;
    const mine = this.saves;
    const task = await DownloadStore.shared().createTask(downloadOf(source));
    // The user may have left while the permission for the album was requested.
    if (mine === this.saves) this.setTask(task);
  }

  /**
   * Reports its own errors and doesn't reject. Errors from the other two ways of saving reach the
   * caller, which has to catch them.
   */
  private async saveFile(path: string, type: 'video' | 'photo'): Promise<void> {
    try {
      if (!(await maySaveToAlbum())) return;
      await saveToAlbum({ path, type });
      showToast('已保存到相册', { type: 'success' });
    } catch (error) {
      reportSaveFailure(error);
    }
  }
}
