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
  /** The strip below the preview; without it no frames are taken. */
  frames?: VideoFramesOptions;
}

/** A tool that works on one video: from its choice to the file that is made of it. */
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

  /** Without a video the album comes first. */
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
    // Copied and probed while the user chooses, so that the export begins at once.
    void this.input.describe();
    this.frames?.extractFrames(this.input, duration);
  }

  /** FFmpeg reads formats that the player refuses, and lengths that it cannot tell. */
  private async measure(): Promise<void> {
    const { duration, picture } = (await this.input?.describe()) ?? {};
    if (!duration || !picture || this.preview.duration) return;
    this.preview.loaded({
      duration,
      naturalSize: { width: picture.width, height: picture.height },
    });
  }

  /** Tells the user how it went, or why his choices do not allow it; gives the file that he got. */
  async export(job: ExportJob, validationError?: string): Promise<string | undefined> {
    // No choice would help with a video that cannot be read: the export says so instead.
    const isUnreadable =
      validationError && !this.preview.duration && !(await this.input?.describe());
    return this.exporting.runOn(job, this.input, isUnreadable ? undefined : validationError);
  }
}
