import { makeAutoObservable } from 'mobx';
import type { VideoHandle, VideoLoad, VideoProgress } from '@/platform/views';
import { fitInside, noSize, type Size } from '@/tools/common/geometry';

/** The playback state of a `VideoStage`. */
export class VideoPreview {
  /** Empty until a video is picked. */
  uri = '';
  /** Distinguishes clips of the same file: each clip gets a new player. */
  clipId = '';
  isLoaded = false;
  hasFailed = false;
  /** True while the tool shows the video rotated by 90° or 270°. */
  isSideways = false;
  /** Displayed size in pixels, after applying the file's rotation. */
  videoSize: Size = noSize;
  /** Size of the preview area in points. */
  stageSize: Size = noSize;
  /** Seconds, like `currentTime`. */
  duration = 0;
  currentTime = 0;
  isPaused = true;
  /**
   * False until the first playback; until then, the player covers the picture with its large play
   * button.
   */
  hasPlayed = false;
  private player: VideoHandle | null = null;
  /** Target in seconds of a seek since the last playback. */
  private place?: number;

  constructor(
    private readonly onLoad?: (video: VideoLoad) => void,
    private readonly onError?: () => void,
  ) {
    makeAutoObservable<this, 'player' | 'place' | 'onLoad' | 'onError'>(
      this,
      { player: false, place: false, onLoad: false, onError: false },
      { autoBind: true },
    );
  }

  /** Displayed size in points. */
  get fittedSize(): Size {
    const { width, height } = this.videoSize;
    const turned = { width: height, height: width };
    return fitInside(this.stageSize, this.isSideways ? turned : this.videoSize);
  }

  /** Shows another video, paused at its start. */
  show(uri: string, clipId = ''): void {
    if (uri === this.uri && clipId === this.clipId) return;
    this.uri = uri;
    this.clipId = clipId;
    this.isLoaded = false;
    this.hasFailed = false;
    this.videoSize = noSize;
    this.duration = 0;
    this.currentTime = 0;
    this.isPaused = true;
    this.hasPlayed = false;
    this.place = undefined;
  }

  setSideways(isSideways: boolean): void {
    this.isSideways = isSideways;
  }

  layOut({ width, height }: Size): void {
    this.stageSize = { width, height };
  }

  connect(player: VideoHandle | null): void {
    this.player = player;
  }

  loaded(video: VideoLoad): void {
    this.duration = video.duration;
    this.videoSize = video.naturalSize;
    this.isLoaded = true;
    this.onLoad?.(video);
  }

  failed(): void {
    this.hasFailed = true;
    this.onError?.();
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

  pause(): void {
    this.isPaused = true;
  }

  /** Repeats the last seek, because the player's large play button starts at 0. */
  pauseChanged(isPaused: boolean): void {
    this.isPaused = isPaused;
    if (isPaused) return;
    this.hasPlayed = true;
    if (this.place !== undefined) this.player?.seek(this.place);
  }
}
