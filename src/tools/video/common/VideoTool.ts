import { makeAutoObservable } from 'mobx';
import type { MediaAsset } from '@/media';
import { cancelAllFFmpegSessions } from '@/media/service';
import type { VideoHandle, VideoLoad, VideoProgress } from '@/platform/views';
import { goBack } from '@/services/navigation';
import { overlays } from '@/services/overlays';
import { noSize, type Size } from './geometry';
import { InputFile } from './InputFile';
import { type ExportJob, VideoExport } from './VideoExport';
import { type FramesJob, VideoFrames } from './VideoFrames';

export interface VideoToolOptions {
  /** Names the work folder of the frames below the preview; without it there are none. */
  frames?: string;
  takeFrames?(job: FramesJob): Promise<void>;
  /** Asked before the album opens; whoever refuses sees to the leaving, too. */
  mayPick?(tool: VideoTool): Promise<boolean>;
}

/** One visit to a tool that works on one video: from its choice to the file that is made of it. */
export class VideoTool {
  /** As the route or the album gave it; empty until there is one. */
  videoPath: string;
  isPicking = false;
  isLoaded = false;
  /** Pixels, turned as the video is shown. */
  videoSize: Size = noSize;
  /** Points that the preview has. */
  stageSize: Size = noSize;
  /** Seconds, like the time below. */
  duration = 0;
  currentTime = 0;
  isPaused = true;
  /** The player's large button lies over the picture until it plays for the first time. */
  hasPlayed = false;
  isOpen = true;
  readonly exporting = new VideoExport();
  readonly frames?: VideoFrames;
  private input?: InputFile;
  private player: VideoHandle | null = null;
  /** Seconds; where the video was put since it last played. */
  private place?: number;
  private leaving?: ReturnType<typeof setTimeout>;

  constructor(
    videoPath = '',
    private readonly options: VideoToolOptions = {},
  ) {
    this.videoPath = videoPath;
    if (videoPath) this.input = new InputFile(videoPath);
    if (options.frames) {
      this.frames = new VideoFrames(options.frames, () => this.inputPath(), options.takeFrames);
    }
    makeAutoObservable<this, 'input' | 'player' | 'place' | 'options'>(
      this,
      {
        ...{ exporting: false, frames: false },
        ...{ input: false, player: false, place: false, options: false },
      },
      { autoBind: true },
    );
  }

  /** Without a video the album comes first. */
  async open(): Promise<void> {
    if (this.videoPath) return;
    const mayPick = (await this.options.mayPick?.(this)) ?? true;
    if (mayPick && this.isOpen) this.showPicker(true);
  }

  private showPicker(isShown: boolean): void {
    this.isPicking = isShown;
  }

  pick([asset]: MediaAsset[]): void {
    if (!asset?.uri) return;
    this.videoPath = asset.uri;
    this.input = new InputFile(asset.uri);
  }

  /** Nothing can be done here without a video. */
  closePicker(): void {
    this.isPicking = false;
    if (!this.videoPath) this.leave();
  }

  /** Goes back after so many milliseconds, unless the user has done so himself. */
  leave(delay = 0): void {
    clearTimeout(this.leaving);
    if (this.isOpen) this.leaving = setTimeout(goBack, delay);
  }

  /** What FFmpeg reads; undefined when the video cannot be had, or when the user has left meanwhile. */
  async inputPath(): Promise<string | undefined> {
    const path = await this.input?.path();
    return this.isOpen ? path : undefined;
  }

  layOut(size: Size): void {
    this.stageSize = size;
  }

  connect(player: VideoHandle | null): void {
    this.player = player;
  }

  loaded({ duration, naturalSize }: VideoLoad): void {
    this.duration = duration;
    this.videoSize = naturalSize;
    this.isLoaded = true;
    this.frames?.load(duration);
  }

  progressed({ currentTime }: VideoProgress): void {
    this.currentTime = currentTime;
    this.place = undefined;
  }

  seek(seconds: number): void {
    this.currentTime = seconds;
    this.place = seconds;
    this.player?.seek(seconds);
  }

  /** The player's large button begins at 0, wherever the video was put before. */
  pauseChanged(isPaused: boolean): void {
    this.isPaused = isPaused;
    if (isPaused) return;
    this.hasPlayed = true;
    if (this.place !== undefined) this.player?.seek(this.place);
  }

  /**
   * Tells the user how it went, or at once that the choices made do not allow it (`objection`); gives
   * whether he has the file.
   */
  async export(job: ExportJob, objection?: string): Promise<boolean> {
    const refusal = this.videoPath ? objection : '请先选择视频';
    if (refusal) {
      overlays.showToast(refusal, { type: 'error' });
      return false;
    }
    return this.exporting.run(this.inputPath, { length: this.duration * 1000, ...job });
  }

  close(): void {
    this.isOpen = false;
    clearTimeout(this.leaving);
    cancelAllFFmpegSessions();
    this.frames?.close();
    this.input?.close();
  }
}
