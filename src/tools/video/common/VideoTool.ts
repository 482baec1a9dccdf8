import { makeAutoObservable } from 'mobx';
import type { MediaAsset } from '@/media/picker';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { VideoFrames, type VideoFramesOptions } from '@/tools/common/timeline/VideoFrames';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit, type VisitOptions } from '@/tools/common/visit/ToolVisit';
import { VideoPreview } from './VideoPreview';

export interface VideoToolOptions extends VisitOptions {
  /** Options of the frames below the preview; without them, no frames are extracted. */
  frames?: VideoFramesOptions;
}

/** The state of a tool that edits one video: its input, preview and export. */
export class VideoTool {
  input?: InputFile = undefined;
  readonly visit: ToolVisit;
  readonly exporting: ToolExport;
  readonly frames?: VideoFrames;
  readonly preview = new VideoPreview(
    () => this.loaded(),
    () => void this.measure(),
  );

  constructor(videoPath?: string, options: VideoToolOptions = {}) {
    this.visit = new ToolVisit(VIDEO, options);
    this.exporting = new ToolExport(this.visit);
    if (options.frames) this.frames = new VideoFrames(this.visit, options.frames);
    if (videoPath) this.setInput(videoPath);
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get needsInput(): boolean {
    return !this.input;
  }

  /** Opens the album if the tool was opened without a video. */
  async open(): Promise<void> {
    if (this.needsInput) await this.visit.openPicker();
  }

  pick([asset]: MediaAsset[]): void {
    if (asset?.uri) this.setInput(asset.uri);
  }

  private setInput(uri: string): void {
    if (uri === this.input?.uri) return;
    this.input?.close();
    this.input = this.visit.input(uri);
    this.preview.show(uri);
  }

  private loaded(): void {
    const { duration } = this.preview;
    if (!this.input) return;
    if (!duration) return void this.measure();
    // Copies and probes the file in advance, so that the export starts without delay.
    void this.input.describe();
    this.frames?.extractFrames(this.input, duration);
  }

  /** Measures the video with FFmpeg if the player cannot open it or does not know its duration. */
  private async measure(): Promise<void> {
    const { duration, picture } = (await this.input?.describe()) ?? {};
    if (!duration || !picture || this.preview.duration) return;
    this.preview.loaded({
      duration,
      naturalSize: { width: picture.width, height: picture.height },
    });
  }

  /**
   * Handles a tap on "导出", which may come before the duration is known. The tool's settings, such as
   * a range, depend on it.
   */
  async startExport(start: () => void): Promise<void> {
    if (this.input && !this.preview.duration) await this.exporting.prepare(this.measure);
    if (this.visit.isOpen) start();
  }

  /**
   * Exports and shows the result, or only shows the given error. Resolves with the path of the
   * exported file.
   */
  async export(job: ExportJob, validationError?: string): Promise<string | undefined> {
    // For an unreadable video, "unreadable" is more helpful than a message about the settings.
    const isUnreadable =
      validationError && !this.preview.duration && !(await this.input?.describe());
    return this.exporting.runOn(job, this.input, isUnreadable ? undefined : validationError);
  }
}
