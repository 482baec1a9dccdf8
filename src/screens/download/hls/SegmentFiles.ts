import { exists, unlink } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { module } from '@/platform/module';
import { fromBase64 } from '@/services/codec/base64';
import { toHex } from '@/services/codec/hex';
import { md5 } from '@/services/codec/md5';
import { initSegmentId, type Resource } from '@/services/hls/playlist';
import { OfflineError } from '../engines/DownloadEngine';
import { clearWorkFiles, workFile } from '../model/workFolder';
import type { StreamFetcher } from './StreamFetcher';

const phone = module('Segments')!;

/**
 * Overloaded servers sometimes answer with status 200, but send an error page or half a segment.
 */
const ATTEMPTS = 3;
const RETRY_DELAY_MS = 500;

const initName = (init: Resource): string => `init_${md5(initSegmentId(init))}`;

/** Lets all callers wait for the same work. What has failed is tried again by the next one. */
function sharedIn<T>(cache: Map<string, Promise<T>>, id: string, work: () => Promise<T>) {
  const shared = cache.get(id) ?? work();
  cache.set(id, shared);
  return shared.catch((error) => {
    cache.delete(id);
    throw error;
  });
}

/**
 * Downloads and decrypts the segments of a playlist. A segment's file only exists if it is
 * complete.
 */
export class SegmentFiles {
  /** Keys, and files that contain several segments, which are downloaded only once. */
  private readonly shared = new Map<string, Promise<string>>();

  /** Initialization sections by the name of their file, because many segments need the same one. */
  private readonly inits = new Map<string, Promise<void>>();

  /** Downloaded fraction of each file, by name. What a repeated request brings again is not new. */
  private readonly fractions = new Map<string, number>();
  private latest = Date.now();
  /** How long a request may bring nothing new. */
  maxSilenceMs = Infinity;

  /** `prefix` is the start of all file names. */
  constructor(
    readonly fetcher: StreamFetcher,
    readonly prefix: string,
  ) {}

  pathOf(name: string): string {
    return workFile(`${this.prefix}${name}.media`);
  }

  /** When something new has arrived last, or the download was resumed. */
  get lastArrival(): number {
    return Math.max(this.latest, this.fetcher.downloads.lastArrival);
  }

  async fetch(resource: Resource, name: string): Promise<void> {
    if (await exists(this.pathOf(name))) return this.fetcher.report(resource.url, 1);
    for (let attempt = 0; attempt < ATTEMPTS; attempt++) {
      if (attempt) await this.fetcher.downloads.wait(attempt * RETRY_DELAY_MS);
      if (await this.tryToFetch(resource, name, attempt)) return;
    }
    throw new Error('视频分片不完整或已损坏');
  }

  fetchInit(init: Resource): Promise<void> {
    const name = initName(init);
    return sharedIn(this.inits, name, () => this.fetch(init, name));
  }

  /** Concatenates segments into one file. */
  async join(names: string[], init: Resource | undefined, output: string): Promise<void> {
    const paths = names.map((part) => this.pathOf(part));
    const before = init ? [this.pathOf(initName(init))] : [];
    await phone.join([...before, ...paths], output);
  }

  async remove(names: string[]): Promise<void> {
    await Promise.all(names.map((name) => unlink(this.pathOf(name))));
  }

  /** Deletes all files. */
  async clear(): Promise<void> {
    this.shared.clear();
    this.inits.clear();
    await clearWorkFiles(this.prefix);
  }

  async removeShared(): Promise<void> {
    for (const file of this.shared.values()) await file.then(unlink, () => {});
  }

  private async tryToFetch(resource: Resource, name: string, attempt: number) {
    const { url, range, key, seconds } = resource;
    const cipher = key && { key: await this.readKey(key.uri, name, attempt), iv: key.iv };
    // Extracts the byte range locally, because not every server supports range requests.
    const from = range
      ? await this.fetchShared(url, name, attempt)
      : await this.download(url, name, `${name}.raw`);
    const isWhole = await phone.unpack({ from, to: this.pathOf(name), range, cipher, seconds });
    if (!range) await unlink(from);
    return isWhole;
  }

  private async readKey(uri: string, name: string, attempt: number): Promise<string> {
    if (uri.startsWith('data:')) return toHex(fromBase64(uri.replace(/^[^,]*,/, '')));
    const bytes = await fileSystem.readBytes(await this.fetchShared(uri, `${name}_key`, attempt));
    return toHex(bytes.subarray(0, 16));
  }

  private fetchShared(url: string, name: string, attempt: number): Promise<string> {
    const fetch = () => this.download(url, name, `${name}_${attempt}.shared`);
    return sharedIn(this.shared, `${attempt} ${url}`, fetch);
  }

  private async download(url: string, name: string, fileName: string): Promise<string> {
    const giveUp = new AbortController();
    let lastData = Date.now();
    const timer = setInterval(() => {
      const silence = Date.now() - Math.max(lastData, this.lastArrival);
      if (silence > this.maxSilenceMs && !this.fetcher.downloads.isPaused) giveUp.abort();
    }, 1000);
    const onProgress = (fraction: number, speed: number) => {
      // Without a length, nothing tells whether the data is new.
      if (!fraction && speed) lastData = Date.now();
      if (fraction <= (this.fractions.get(name) ?? 0)) return;
      this.fractions.set(name, fraction);
      this.latest = Date.now();
    };
    try {
      return (await this.fetcher.fetch(url, this.prefix + fileName, onProgress, giveUp.signal))
        .path;
    } catch (error) {
      // Progress is only reported now and then, so the next request may seem to get further.
      this.fractions.set(name, Math.min(0.99, (this.fractions.get(name) ?? 0) + 0.25));
      throw giveUp.signal.aborted ? new OfflineError() : error;
    } finally {
      clearInterval(timer);
    }
  }
}
