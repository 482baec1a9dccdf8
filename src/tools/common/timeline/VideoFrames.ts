import { makeAutoObservable } from 'mobx';
import { checkAndCreateDir, extractVideoFrames, fileUri } from '@/media';
import type { InputFile } from '../visit/InputFile';
import type { RunOptions, ToolVisit } from '../visit/ToolVisit';

export interface VideoFramesOptions {
  /** Prefix for the name of the folder with the frames. */
  prefix: string;
  count?: number;
  /** Position of a frame in its equal share of the video. Defaults to 'start'. */
  at?: 'start' | 'middle';
  /** Maximum length of the longer side in pixels. The default fits a cell of the strip. */
  size?: number;
}

const QUALITY = 10;
const CELL_SIZE = 240;
/** Delay, so that the player can load first. */
const DELAY_MS = 100;

/** Frames for a strip, which are extracted one by one. Frames that cannot be read are omitted. */
export class VideoFrames {
  list: string[] = [];
  isLoading = false;
  private timer?: ReturnType<typeof setTimeout>;
  /** Aborted when another strip is requested. */
  private loading = new AbortController();
  private work: Promise<unknown> = Promise.resolve();
  private folder?: string;

  constructor(
    private readonly visit: ToolVisit,
    private readonly options: VideoFramesOptions,
  ) {
    makeAutoObservable<this, 'timer' | 'loading' | 'work' | 'folder' | 'options'>(
      this,
      { timer: false, loading: false, work: false, folder: false, options: false },
      { autoBind: true },
    );
    visit.onClose(this.stop);
  }

  private get count(): number {
    return this.options.count ?? 8;
  }

  /** Extracts the frames of a video; `duration` is in seconds. */
  extractFrames(input: InputFile, duration: number): void {
    this.stop();
    this.list = [];
    this.isLoading = true;
    this.loading = new AbortController();
    const { signal } = this.loading;
    this.timer = setTimeout(() => {
      this.work = this.work
        .then(() => this.visit.run(() => this.fill(input, duration, { signal })))
        .catch(() => {})
        .then(() => !signal.aborted && this.finish());
    }, DELAY_MS);
  }

  private async fill(input: InputFile, duration: number, run: RunOptions): Promise<void> {
    const inputPath = await input.path();
    const isWanted = () => !run.signal.aborted;
    if (!inputPath || !isWanted()) return;
    if (this.folder) this.visit.discard(this.folder);
    const folder = this.visit.workPath(`${this.options.prefix}_frames`);
    this.folder = folder;
    await checkAndCreateDir(folder);
    const { at = 'start', size = CELL_SIZE } = this.options;
    await extractVideoFrames({
      ...run,
      inputPath,
      duration,
      outputDir: folder,
      frameCount: this.count,
      quality: QUALITY,
      at,
      size,
      shouldContinue: isWanted,
      onFrameExtracted: (_, path) => isWanted() && this.add(fileUri(path)),
    });
  }

  /** Adds a frame and fills up the list with '', so that the frames already shown do not move. */
  private add(picture: string): void {
    const taken = [...this.list.filter(Boolean), picture];
    this.list = [...taken, ...Array(this.count - taken.length).fill('')];
  }

  private finish(): void {
    this.list = this.list.filter(Boolean);
    this.isLoading = false;
  }

  /** Stops extracting, and keeps the frames extracted so far. */
  stop(): void {
    clearTimeout(this.timer);
    this.loading.abort();
    this.isLoading = false;
  }
}
