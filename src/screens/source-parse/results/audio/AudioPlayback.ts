/*
 * Holds the state of one sound player: whether it is paused, how loading went, and position and
 * length in seconds. Player events come in through methods such as `loadStarted`, `loaded` and
 * `progressed`, and views observe the fields they change. One load timer is shared by the loading
 * methods, so each of them clears it before it sets the new state.
 */
import { makeAutoObservable } from 'mobx';

interface Options {
  autoPlay: boolean;
  /** Milliseconds; 0 waits for ever. */
  loadTimeout: number;
}

/** What the player of one sound does. */
export class AudioPlayback {
  isPaused: boolean;
  status: 'ready' | 'loading' | 'failed' = 'ready';
  /** Seconds. */
  currentTime = 0;
  duration = 0;
  private isSeeking = false;
  private loadTimer?: ReturnType<typeof setTimeout>;
  private readonly loadTimeout: number;

  constructor({ autoPlay, loadTimeout }: Options) {
    this.isPaused = !autoPlay;
    this.loadTimeout = loadTimeout;
    // `autoBind` lets methods be handed over bare, as `loadStarted` does with `this.failed`.
    makeAutoObservable<this, 'loadTimer' | 'loadTimeout' | 'isSeeking'>(
      this,
      { loadTimer: false, loadTimeout: false, isSeeking: false },
      { autoBind: true },
    );
  }

  play(): void {
    this.isPaused = false;
  }

  pause(): void {
    this.isPaused = true;
  }

  toggle(): void {
    this.isPaused = !this.isPaused;
  }

  loadStarted(): void {
    this.unload();
    this.status = 'loading';
    if (this.loadTimeout > 0) this.loadTimer = setTimeout(this.failed, this.loadTimeout);
  }

  loaded({ duration }: { duration: number }): void {
    this.unload();
    // It was given up already, and must not burst out now.
    if (this.status === 'failed') this.isPaused = true;
    this.status = 'ready';
    // An endless or unknown length (Infinity, NaN) becomes 0.
    this.duration = Number.isFinite(duration) ? duration : 0;
  }

  failed(): void {
    this.unload();
    this.status = 'failed';
  }

  progressed({ currentTime }: { currentTime: number }): void {
    // Position reports are dropped between `seekStarted` and `sought`, otherwise the slider would
    // jump back under the finger.
    if (!this.isSeeking) this.currentTime = currentTime;
  }

  ended(): void {
    this.unload();
    this.isPaused = true;
    this.currentTime = 0;
  }

  seekStarted(): void {
    this.isSeeking = true;
  }

  sought(seconds: number): void {
    this.isSeeking = false;
    this.currentTime = seconds;
  }

  unload(): void {
    clearTimeout(this.loadTimer);
  }
}
