import { makeAutoObservable } from 'mobx';
import { playableUri } from '@/media';
import type { VideoHandle } from '@/platform/views';
import type { InputFile } from '../visit/InputFile';
import type { ToolVisit } from '../visit/ToolVisit';
import { pauseWithSystem } from './pauseWithSystem';

/** Player state of an `AudioDiscCard`. */
export class AudioPreview {
  input?: InputFile = undefined;
  /** URL for the player; '' until the file has been found. */
  uri = '';
  /** "unplayable" means that FFmpeg can read the file, but the player cannot. */
  status: 'loading' | 'playable' | 'unplayable' | 'unreadable' = 'loading';
  /** Both times are in seconds. */
  duration = 0;
  currentTime = 0;
  isPaused = true;
  readonly changed = pauseWithSystem(() => this.isSeeking || this.pause());
  private player: VideoHandle | null = null;
  private isSeeking = false;

  constructor(private readonly visit: ToolVisit) {
    makeAutoObservable<this, 'player' | 'isSeeking'>(
      this,
      { changed: false, player: false, isSeeking: false },
      { autoBind: true },
    );
  }

  /** Whether the duration is known, so that the tool can process the file. */
  get isLoaded(): boolean {
    return this.status === 'playable' || this.status === 'unplayable';
  }

  /** Loads a sound, paused and at its start. */
  show(input: InputFile): void {
    this.input = input;
    this.settle('loading', 0);
    this.currentTime = 0;
    this.uri = '';
    void input.path().then((path) => input === this.input && this.located(path));
  }

  /**
   * Builds the URL from the resolved path: only the file system can tell whether a "file://" URL is
   * escaped.
   */
  private located(path: string | undefined): void {
    if (path) this.uri = playableUri(path);
    else void this.failed();
  }

  connect(player: VideoHandle | null): void {
    this.player = player;
  }

  /** Uses the player's duration until the file has been probed. */
  async loaded({ duration }: { duration: number }): Promise<void> {
    if (Number.isFinite(duration) && duration > 0) this.settle('playable', duration);
    await this.probe('playable');
  }

  failed(): Promise<void> {
    return this.probe('unplayable');
  }

  private async probe(status: 'playable' | 'unplayable'): Promise<void> {
    const { input } = this;
    const found = await input?.describe();
    if (!input || input !== this.input) return;
    // Prefer the probed duration: the player only estimates it for files without an index.
    if (found?.sounds.length) return this.settle(status, found.duration || this.duration);
    this.settle('unreadable', 0);
    this.visit.toast(input.kind.texts.unreadable);
  }

  private settle(status: AudioPreview['status'], duration: number): void {
    this.status = status;
    this.duration = duration;
    if (status !== 'playable') this.isPaused = true;
  }

  progressed({ currentTime }: { currentTime: number }): void {
    this.isSeeking = false;
    this.currentTime = currentTime;
  }

  seek(seconds: number): void {
    this.isSeeking = true;
    this.currentTime = seconds;
    this.player?.seek(seconds);
  }

  play(): void {
    if (this.status === 'playable') this.isPaused = false;
    if (this.status === 'unplayable') this.visit.toast('该格式无法试听', 'info');
  }

  pause(): void {
    this.isPaused = true;
  }
}
