import { makeAutoObservable } from 'mobx';
import type { VideoHandle, VideoLoad, VideoProgress } from '@/platform/views';
import { fitInside, noSize, type Size } from '@/tools/common/geometry';

/** What the player of a `VideoStage` shows and where it stands. */
export class VideoPreview {
  /** Empty until there is a video. */
  uri = '';
  /** Each has a player of its own: a list may hold the same video twice. */
  clipId = '';
  isLoaded = false;
  hasFailed = false;
  /** The tool shows the picture turned by a quarter. */
  isSideways = false;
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
  private player: VideoHandle | null = null;
  /** Seconds; where the video was put since it last played. */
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

  /** Points that the picture takes on the stage. */
  get fittedSize(): Size {
    const { width, height } = this.videoSize;
    const turned = { width: height, height: width };
    return fitInside(this.stageSize, this.isSideways ? turned : this.videoSize);
  }

  /** Another video begins paused, at its start. */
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
    // A recording that was written as a stream states no length.
    this.duration = Number.isFinite(video.duration) ? video.duration : 0;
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

  /** The player's large button begins at 0, wherever the video was put before. */
  pauseChanged(isPaused: boolean): void {
    this.isPaused = isPaused;
    if (isPaused) return;
    this.hasPlayed = true;
    if (this.place !== undefined) this.player?.seek(this.place);
  }
}
