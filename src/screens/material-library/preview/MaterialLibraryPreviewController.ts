/*
 * Saves the previewed item to the album or, for sounds, to a folder the user can see. The two
 * buttons differ only in the function they give to save, which allows one saving at a time and
 * shows the progress and the result. Each function downloads the file, corrects its extension,
 * changes its MD5 if asked and then stores it. They work on a copy of the params, so unload can
 * clear the screen's state during a saving.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import {
  AUDIO_POSTER,
  audioToMP4,
  copyAssetToCache,
  correctExtension,
  extensionOf,
  fileNameOfUrl,
  generateUID,
  getFileName,
  modifyFileExtension,
  modifyMD5,
  playableUri,
  saveLocalAudioFileToUserVisibleDirectory,
  saveToAlbum,
  withDownloaded,
} from '@/media';
import { showToast, whileLoading } from '@/services/overlays';
import type { Routes } from '@/services/routes';
import { single } from '@/services/single';
import { saveFailure } from '@/services/storageFull';

export type MaterialPreviewParams = Routes['MaterialLibraryPreview'];

/** Snapshot of the item at the tap, because the user may leave the screen meanwhile. */
interface Saving {
  uri: string;
  type: string;
  changesMD5: boolean;
}

/**
 * A type other than audio or image, or one not known here, counts as video.
 */
const getFileExtension = (type: string): string =>
  type === 'audio' ? 'mp3' : type === 'image' ? 'jpg' : 'mp4';

async function withNewMD5(inputPath: string, folder: string): Promise<string> {
  // The prefix keeps the output apart from the input, which may lie in the same folder.
  const outputPath = `${folder}/md5_${getFileName(inputPath)}`;
  await modifyMD5({ inputPath, outputPath });
  return outputPath;
}

function saveIntoAlbum({ uri, type, changesMD5 }: Saving): Promise<void> {
  const id = generateUID();
  async function save(downloaded: string, folder: string) {
    let path = await correctExtension(downloaded, type);
    if (type === 'audio') {
      // The album doesn't accept sounds, so save a video with a still picture.
      const posterPath = await copyAssetToCache(AUDIO_POSTER);
      const outputPath = `${folder}/${id}.mp4`;
      await audioToMP4({ audioPath: path, posterPath, outputPath });
      path = outputPath;
    }
    // The MD5 is changed last, since a conversion writes a new file. A sound with the id "a" goes
    // from a.mp3 to a.mp4 and then to md5_a.mp4.
    await saveToAlbum({ path: changesMD5 ? await withNewMD5(path, folder) : path });
  }
  return withDownloaded(playableUri(uri), save, { fileName: `${id}.${getFileExtension(type)}` });
}

function saveIntoAudioFolder({ uri, changesMD5 }: Saving): Promise<void> {
  async function save(downloaded: string, folder: string) {
    const sound = await correctExtension(downloaded, 'audio');
    const path = changesMD5 ? await withNewMD5(sound, folder) : sound;
    // With a changed MD5 the name from the URL is dropped, and the file keeps its generated one.
    const name = changesMD5 ? '' : fileNameOfUrl(uri, '');
    // Players choose by the extension, and the URL may have another or none.
    const extension = extensionOf(path).slice(1);
    // A URL name of "rain.wav" becomes "rain.mp3" if the file is an MP3. A name without an
    // extension gives way to the file's own.
    const named = extensionOf(name) ? modifyFileExtension(name, extension) : getFileName(path);
    await saveLocalAudioFileToUserVisibleDirectory(path, named);
  }
  return withDownloaded(uri, save, { fileName: `${generateUID()}.mp3` });
}

export class MaterialLibraryPreviewController {
  static readonly shared = single(() => new MaterialLibraryPreviewController());

  params: MaterialPreviewParams | undefined = undefined;
  duplicateEnabled = false;
  /**
   * Left out of the observables, so it can be set after an await without an action. Unload doesn't
   * reset it, so a saving still under way keeps blocking another.
   */
  private isSaving = false;

  constructor() {
    makeAutoObservable<this, 'isSaving'>(
      this,
      { params: observableRef, isSaving: false },
      { autoBind: true },
    );
  }

  setup(params: MaterialPreviewParams | undefined): void {
    this.params = params;
  }

  unload(): void {
    this.params = undefined;
    this.duplicateEnabled = false;
  }

  setDuplicateEnabled(isEnabled: boolean): void {
    this.duplicateEnabled = isEnabled;
  }

  didSaveToAlbumButtonClicked(): Promise<void> {
    return this.save(saveIntoAlbum);
  }

  didSaveAudioButtonClicked(): Promise<void> {
    return this.save(saveIntoAudioFolder);
  }

  private async save(work: (saving: Saving) => Promise<void>): Promise<void> {
    if (!this.params?.uri || this.isSaving) return;
    this.isSaving = true;
    const media = { ...this.params, changesMD5: this.duplicateEnabled };
    try {
      await whileLoading({ text: '保存中...' }, () => work(media));
      showToast('保存成功', { type: 'success' });
    } catch (error) {
      // The error ends here as a message, so the buttons' promises don't reject because of a
      // failed saving.
      showToast(saveFailure(error, '保存失败'), { type: 'error' });
    } finally {
      this.isSaving = false;
    }
  }
}
