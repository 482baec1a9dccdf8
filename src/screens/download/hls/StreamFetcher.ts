import { stat } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { StreamHeaders } from '@/services/hls/StreamHeaders';
import type { DownloadGroup } from '../engines/DownloadGroup';

export interface M3u8Statistics {
  /** From 0 to 0.999. */
  progress: number;
  /** Bytes. */
  size: number;
  /** 0 until the first measurement. */
  bytesPerSecond: number;
}

export interface StreamOptions {
  m3u8Url: string;
  headers?: Record<string, string>;
  downloads: DownloadGroup;
  signal: AbortSignal;
  onStatistics(statistics: M3u8Statistics): void;
  /** Called for a stream that is still being broadcast, and cannot be downloaded again later. */
  onBroadcast(): void;
  /** Called when a request has failed, which may be repeated. */
  onFailure(error: unknown): void;
  /** Called while a playlist has had nothing new for some time. */
  onQuiet(): void;
  /** For example, that a part of a live stream is missing. */
  onWarning(text: string): void;
}

const SPEED_WINDOW_MS = 500;

/** Warnings about a recording. */
export const GAP = '直播曾中断，缺少部分内容';
export const ONE_TRACK = '直播曾中断，缺少声音或画面';
export const STORAGE_ENDED = '存储空间不足，录制已提前结束';

/** Ends the recording of a live stream while there is still room to save it. */
export async function stopBeforeStorageIsFull(
  { downloads, onWarning }: Pick<StreamOptions, 'downloads' | 'onWarning'>,
  recordedBytes: number,
): Promise<void> {
  // Saving takes two copies of what was recorded; the third is for what arrives meanwhile.
  if ((await fileSystem.freeSpace()) >= 3 * recordedBytes) return;
  onWarning(STORAGE_ENDED);
  downloads.stop();
}

/** Downloads the files of a stream and sums up their progress. */
export class StreamFetcher {
  private readonly headers: StreamHeaders;
  /** Downloaded fraction of each media file, by URL. */
  private readonly fractions = new Map<string, number>();
  private arrived = 0;
  /** Downloaded bytes. */
  size = 0;
  private measured = { time: Date.now(), size: 0 };
  /** Two if the sound is separate. */
  trackCount = 1;
  private readonly quietTracks = new Set<object>();

  constructor(readonly options: StreamOptions) {
    this.headers = new StreamHeaders(options.m3u8Url, options.headers);
  }

  get downloads(): DownloadGroup {
    return this.options.downloads;
  }

  reportGap(): void {
    this.options.onWarning(GAP);
  }

  /**
   * Tells whether a track has had nothing new for some time. While that is so for all tracks, a pause
   * ends the download: nobody has to wait for what will probably not come.
   */
  setQuiet(track: object, isQuiet: boolean): void {
    if (isQuiet) this.quietTracks.add(track);
    else this.quietTracks.delete(track);
    this.downloads.isQuiet = this.quietTracks.size === this.trackCount;
  }

  /** Registers the media files that count towards the progress. */
  expect(urls: string[]): void {
    for (const url of urls) if (!this.fractions.has(url)) this.fractions.set(url, 0);
  }

  /** Removes media files that have got new URLs. */
  forget(urls: string[]): void {
    for (const url of urls) {
      this.arrived -= this.fractions.get(url) ?? 0;
      this.fractions.delete(url);
    }
  }

  /**
   * Resolves with the file's path and its URL after all redirects. `onProgress` gets the downloaded
   * fraction, which stays 0 if the server sends no length, and the bytes per second.
   */
  async fetch(
    url: string,
    fileName: string,
    onProgress = (_fraction: number, _speed: number) => {},
    signal?: AbortSignal,
  ): Promise<{ path: string; url: string }> {
    let [source, length, counted] = [url, 0, 0];
    const count = (fraction: number, bytes: number) => {
      this.size += bytes - counted;
      counted = bytes;
      this.report(url, fraction);
    };
    const downloaded = this.downloads.download({
      url,
      fileName,
      headers: this.headers.for(url),
      begin: (begun) => {
        length = begun.size;
        source = begun.source?.url ?? url;
        if (begun.source) this.headers.keepCookies(begun.source);
      },
      progress: ({ progress, speed }) => {
        onProgress(progress, speed);
        count(progress, Math.round(progress * length));
      },
      signal,
    });
    downloaded.catch(this.options.onFailure);
    const path = await downloaded;
    onProgress(1, 0);
    count(1, length || (await stat(path)));
    return { path, url: source };
  }

  report(url: string, fraction: number): void {
    const before = this.fractions.get(url);
    if (before === undefined) return;
    this.fractions.set(url, Math.max(before, fraction));
    this.arrived += Math.max(0, fraction - before);
    const progress = Math.min(0.999, this.arrived / this.fractions.size);
    this.options.onStatistics({ progress, size: this.size, bytesPerSecond: this.measureSpeed() });
  }

  private measureSpeed(): number {
    const { size, measured } = this;
    const elapsed = Date.now() - measured.time;
    if (elapsed < SPEED_WINDOW_MS) return 0;
    this.measured = { time: Date.now(), size };
    return (Math.max(0, size - measured.size) * 1000) / elapsed;
  }
}
