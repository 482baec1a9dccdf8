import { makeAutoObservable } from 'mobx';
import type { VideoHandle, VideoLoad, VideoProgress } from '@/platform/views';

export interface PlaybackOptions {
  /** Given: the parent decides, and hears by `onPlaybackPausedChange` what the user wants. */
  paused?: boolean;
  autoPlay?: boolean;
  /** Whether a video goes on playing when `autoPlay` is taken back. */
  autoplayUserPreference?: boolean;
  repeat?: boolean;
  onPlaybackPausedChange?(paused: boolean): void;
  onLoad?(video: VideoLoad): void;
  onProgress?(progress: VideoProgress): void;
  /** Takes the place of what the player does at the end. */
  onEnd?(): void;
  /** It cannot be played, or has not loaded in time. */
  onError?(): void;
}

/** A pause this short is none: players stop for a moment when they begin anew or jump. */
const SETTLING_MS = 150;

/** What one player does; the view forwards what it hears of the platform and of the user. */
export class Playback {
  status: 'loading' | 'ready' | 'failed' = 'loading';
  /** Every try to load is a new platform player. */
  attempt = 0;
  isPaused: boolean;
  /** Behind the poster, until it is started from there. */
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
        ...{ options: false, view: false, companion: false },
        ...{ settling: false, isSeeking: false, isPlaying: false },
      },
      { autoBind: true },
    );
  }

  private get isDriven(): boolean {
    return this.options.paused !== undefined;
  }

  /** The parent says what it wants. */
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

  /** By the user, on the player's own bar: the owner may show the place elsewhere. */
  moveTo(seconds: number): void {
    this.seek(seconds);
    this.options.onProgress?.({ currentTime: seconds, playableDuration: this.duration });
  }

  loaded(video: VideoLoad): void {
    this.status = 'ready';
    this.duration = Number.isFinite(video.duration) ? video.duration : 0;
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
    // Some players also report where a paused video was moved to, which its owner knows better.
    if (!this.isPaused) this.options.onProgress?.(progress);
  }

  buffered({ isBuffering }: { isBuffering: boolean }): void {
    this.isBuffering = isBuffering;
  }

  /** The system may pause a player too, for a call or for another app. */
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
