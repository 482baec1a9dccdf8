import { makeAutoObservable } from 'mobx';
import { playableUri } from '@/media';
import type { VideoHandle } from '@/platform/views';
import type { InputFile } from '../visit/InputFile';
import type { ToolVisit } from '../visit/ToolVisit';

/** What an `AudioDiscCard` plays and where it stands. */
export class AudioPreview {
  input?: InputFile = undefined;
  /** What the player gets; empty until the file is found. */
  uri = '';
  /** "unplayable": FFmpeg reads the file, but the player does not. */
  status: 'loading' | 'playable' | 'unplayable' | 'unreadable' = 'loading';
  /** Seconds, like the time below. */
  duration = 0;
  currentTime = 0;
  isPaused = true;
  private player: VideoHandle | null = null;

  constructor(private readonly visit: ToolVisit) {
    makeAutoObservable<this, 'player'>(this, { player: false }, { autoBind: true });
  }

  /** Its length is known, so a tool can work on it. */
  get isLoaded(): boolean {
    return this.status === 'playable' || this.status === 'unplayable';
  }

  /** Another sound begins paused, at its start. */
  show(input: InputFile): void {
    this.input = input;
    this.settle('loading', 0);
    this.currentTime = 0;
    this.uri = '';
    void input.path().then((path) => input === this.input && this.located(path));
  }

  /** Whether a "file://" address is escaped already, only the file system can tell. */
  private located(path: string | undefined): void {
    if (path) this.uri = playableUri(path);
    else void this.failed();
  }

  connect(player: VideoHandle | null): void {
    this.player = player;
  }

  /** Of some files the player cannot tell the length. */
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
    // The player guesses the length of a sound without an index.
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
    this.currentTime = currentTime;
  }

  seek(seconds: number): void {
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
