/*
 * Turns the subtitles recognised in one sound or video into a file in Android's public downloads.
 * The preview, the recognition and the export tool share one visit, which also supplies the work
 * paths and the toasts. The preview holds the input and its duration, and recognition can start
 * once the preview has an input. An export writes the subtitles that recognition holds at that
 * moment, in the selected format.
 */
import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import {
  ANDROID_PUBLIC_DOWNLOAD_SUBTITLE_OPEN_DOCUMENT_ARG,
  openDocumentDir,
  saveLocalFileToAndroidPublicDownloads,
} from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { fileStamp } from '@/services/formatters';
import { saveFailure } from '@/services/storageFull';
import { UserStore } from '@/services/user';
import { wait } from '@/services/waiting';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { AudioPreview } from '@/tools/common/sound/AudioPreview';
import { AUDIO, VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import type { ToolRouteParams } from '@/tools/common/visit/toolScreen';
import { Recognition } from './Recognition';
import { SUBTITLE_FORMATS, type SubtitleFormatOption } from './subtitleFormats';

/** Lets the user read the toast before the file manager opens. */
const OPEN_FOLDER_AFTER_MS = 500;

export class SubtitleTool {
  readonly visit: ToolVisit;
  readonly exporting: ToolExport;
  readonly preview: AudioPreview;
  readonly recognition: Recognition;
  format = SUBTITLE_FORMATS[0]!;
  isSaving = false;

  constructor({ mediaPath, mediaType }: ToolRouteParams<'MediaExportSubtitle'>) {
    // A missing media type counts as a video too.
    const kind = mediaType === 'audio' ? AUDIO : VIDEO;
    // Also used for a video without sound, which is playable but rejected.
    const texts = { ...kind.texts, unreadable: '文件不含有效音轨' };
    this.visit = new ToolVisit({ ...kind, prefix: 'temp_media', texts });
    this.exporting = new ToolExport(this.visit);
    this.preview = new AudioPreview(this.visit);
    this.recognition = new Recognition(this.visit);
    if (mediaPath) this.preview.show(this.visit.input(mediaPath));
    // The format is kept by reference, as deep observation would replace the plain object with a
    // copy that no longer equals its entry in SUBTITLE_FORMATS. Binding lets save be passed to the
    // visit as a bare function.
    makeAutoObservable(this, { format: observableRef }, { autoBind: true });
  }

  async startRecognition(): Promise<void> {
    if (!UserStore.shared().checkLogin()) return;
    const { input, duration } = this.preview;
    if (input) await this.recognition.start(input, duration);
  }

  setFormat(format: SubtitleFormatOption): void {
    this.format = format;
  }

  async exportSubtitles(): Promise<void> {
    // The flag is set before the first await, so a second tap finds it and does nothing.
    if (this.isSaving) return;
    this.isSaving = true;
    try {
      await this.visit.run(this.save);
    } catch (error) {
      // The finally block still runs after this return, but the success toast and the file manager
      // are skipped.
      return this.visit.toast(saveFailure(error, '导出失败'));
    } finally {
      runInAction(() => {
        this.isSaving = false;
      });
    }
    this.visit.toast('导出成功', 'success');
    await wait(OPEN_FOLDER_AFTER_MS);
    // The user may have left during the wait, and the file manager would then open over another
    // screen.
    if (!this.visit.isOpen) return;
    await openDocumentDir(ANDROID_PUBLIC_DOWNLOAD_SUBTITLE_OPEN_DOCUMENT_ARG).catch(() =>
      this.visit.toast('无法打开文件管理器'),
    );
  }

  private async save(): Promise<void> {
    const { extension, generate } = this.format;
    const path = this.visit.workPath('subtitles', extension);
    await fileSystem.writeText(path, generate(this.recognition.subtitles));
    // The extension already contains its dot, as in ".srt".
    const name = `字幕导出_${fileStamp()}${extension}`;
    await saveLocalFileToAndroidPublicDownloads(path, name, 'subtitle');
    this.visit.discard(path);
  }
}
