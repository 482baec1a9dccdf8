import { makeAutoObservable } from 'mobx';
import type { VideoHandle, VideoLoad, VideoProgress } from '@/platform/views';

export interface PlaybackOptions {
  /**
   * If set, the parent controls playback, and `onPlaybackPausedChange` tells it what the user
   * wants.
   */
  paused?: boolean;
  autoPlay?: boolean;
  /** Keeps the video playing when `autoPlay` changes to false. */
  autoplayUserPreference?: boolean;
  repeat?: boolean;
  onPlaybackPausedChange?(paused: boolean): void;
  onLoad?(video: VideoLoad): void;
  onProgress?(progress: VideoProgress): void;
  /** Called at the end, instead of the player's default behaviour. */
  onEnd?(): void;
  /** The video cannot be played, or has not loaded in time. */
  onError?(): void;
}

/** Shorter pauses are ignored, as players stop briefly when they start or seek. */
const SETTLING_MS = 150;

/** State of one player. The view forwards the events of the platform's player and of the user. */
export class Playback {
  status: 'loading' | 'ready' | 'failed' = 'loading';
  /** Incremented on each retry, which creates a new platform player. */
  attempt = 0;
  isPaused: boolean;
  /** Whether the poster covers the video, until the user starts it. */
  isCovered: boolean;
  hasEnded = false;
  isBuffering = false;
  isSoundOnly = false;
  /** Seconds. */
  position = 0;
  duration = 0;
  view: VideoHandle | null = null;
  companion: VideoHandle | null = null;
  private isSeeking = false;
  private isPlaying = false;
  private settling?: ReturnType<typeof setTimeout>;

  constructor(public options: PlaybackOptions) {
    this.isPaused = options.paused ?? !options.autoPlay;
    this.isCovered = this.isPaused;
    makeAutoObservable<this, 'settling' | 'isSeeking' | 'isPlaying'>(
      this,
      {
        options: false,
        view: false,
        companion: false,
        settling: false,
        isSeeking: false,
        isPlaying: false,
      },
      { autoBind: true },
    );
  }

  private get isDriven(): boolean {
    return this.options.paused !== undefined;
  }

  /** The parent has changed `paused`. */
  follow(paused: boolean): void {
    this.isPaused = paused;
    if (!paused) this.uncover();
  }

  followAutoPlay(): void {
    const { autoPlay, autoplayUserPreference } = this.options;
    if (this.isDriven) return;
    if (autoPlay) this.play();
    else if (!autoplayUserPreference) {
      this.setPaused(true);
      this.isCovered = true;
    }
  }

  private uncover(): void {
    this.isCovered = false;
    this.hasEnded = false;
  }

  private setPaused(paused: boolean): void {
    if (paused === this.isPaused) return;
    if (!this.isDriven) this.isPaused = paused;
    this.options.onPlaybackPausedChange?.(paused);
  }

  play(): void {
    if (this.hasEnded) this.seek(0);
    if (!this.isDriven) this.uncover();
    this.setPaused(false);
  }

  pause(): void {
    this.setPaused(true);
  }

  toggle(): void {
    if (this.status === 'failed') this.retry();
    else if (this.isPaused || this.hasEnded) this.play();
    else this.pause();
  }

  playFromBeginning(): void {
    this.seek(0);
    this.play();
  }

  retry(): void {
    this.attempt++;
    this.status = 'loading';
    this.position = 0;
    this.uncover();
    this.setPaused(false);
  }

  seek(seconds: number): void {
    this.isSeeking = true;
    this.hasEnded = false;
    this.position = seconds;
    this.view?.seek(seconds);
    this.companion?.seek(seconds);
  }

  /**
   * The user moves the seek bar: also reported by `onProgress`, since the parent may show the
   * position too.
   */
  moveTo(seconds: number): void {
    this.seek(seconds);
    this.options.onProgress?.({ currentTime: seconds, playableDuration: this.duration });
  }

  loaded(video: VideoLoad): void {
    this.status = 'ready';
    this.duration = video.duration;
    this.isSoundOnly = !video.naturalSize.width;
    this.options.onLoad?.(video);
  }

  failed(): void {
    this.status = 'failed';
    this.options.onError?.();
  }

  progressed(progress: VideoProgress): void {
    this.isSeeking = false;
    this.position = progress.currentTime;
    // Some players also report seeks of a paused video, which the parent has caused itself.
    if (!this.isPaused) this.options.onProgress?.(progress);
  }

  buffered({ isBuffering }: { isBuffering: boolean }): void {
    this.isBuffering = isBuffering;
  }

  /** The system may pause a player as well, for a call or another app. */
  changed({ isPlaying }: { isPlaying: boolean }): void {
    this.isPlaying = isPlaying;
    clearTimeout(this.settling);
    this.settling = setTimeout(this.settle, SETTLING_MS);
  }

  private settle(): void {
    const isBusy = this.status !== 'ready' || this.isSeeking || this.isBuffering;
    if (!isBusy && !this.hasEnded) this.setPaused(!this.isPlaying);
  }

  ended(): void {
    const { repeat, onEnd } = this.options;
    if (repeat) return;
    this.hasEnded = true;
    if (onEnd) onEnd();
    else {
      this.isCovered = true;
      this.setPaused(true);
    }
  }

  unload(): void {
    clearTimeout(this.settling);
  }
}
