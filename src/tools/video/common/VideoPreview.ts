import { makeAutoObservable } from 'mobx';
import type { VideoHandle, VideoLoad, VideoProgress } from '@/platform/views';
import { fitInside, noSize, type Size } from '@/tools/common/geometry';

/** What the player of a `VideoStage` shows and where it stands. */
export class VideoPreview {
  /** Empty until there is a video. */
  uri = '';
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
  private player: VideoHandle | null = null;
  /** Seconds; where the video was put since it last played. */
  private place?: number;

  constructor(private readonly onLoad?: (video: VideoLoad) => void) {
    makeAutoObservable<this, 'player' | 'place' | 'onLoad'>(
      this,
      { player: false, place: false, onLoad: false },
      { autoBind: true },
    );
  }

  /** Points that the picture takes on the stage. */
  get fittedSize(): Size {
    return fitInside(this.stageSize, this.videoSize);
  }

  /** Another video begins paused, at its start. */
  show(uri: string): void {
    if (uri === this.uri) return;
    this.uri = uri;
    this.isLoaded = false;
    this.videoSize = noSize;
    this.duration = 0;
    this.currentTime = 0;
    this.isPaused = true;
    this.hasPlayed = false;
    this.place = undefined;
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
}
