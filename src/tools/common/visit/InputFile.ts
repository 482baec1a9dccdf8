import {
  copyAtomically,
  describeInput,
  exists,
  type MediaInput,
  normalizePath,
  stat,
  type WorkFiles,
} from '@/media';
import { getFileExtension, type InputKind } from './inputKinds';

/** The parts of `ToolVisit` that an input uses. */
interface Owner {
  readonly isOpen: boolean;
  readonly files: WorkFiles;
  run<T>(work: () => Promise<T>): Promise<T>;
}

/**
 * A picked file that FFmpeg can read: either the file itself, or a temporary copy that exists until
 * `close`.
 */
export class InputFile {
  /** Why there is no copy, after `path` has returned undefined. */
  copyError?: unknown;
  private copy?: Promise<string | undefined>;
  private description?: MediaInput;
  private isClosed = false;

  constructor(
    /** URL or path from the route or the picker; the preview uses it. */
    readonly uri: string,
    readonly kind: InputKind,
    private readonly owner: Owner,
  ) {}

  private get isWanted(): boolean {
    return !this.isClosed && this.owner.isOpen;
  }

  /** Returns undefined if the file cannot be read, or is no longer needed. */
  async path(): Promise<string | undefined> {
    const isForeign = /^(content|ph):/.test(this.uri);
    const source = isForeign ? this.uri : await readable(this.uri);
    // FFmpeg would look for a sequence of numbered pictures instead of "50%discount.jpg".
    const isPattern = this.kind.type === 'image' && /^\/.*%\d*d/s.test(source ?? '');
    const path = source && (isForeign || isPattern) ? await this.copied(source) : source;
    return this.isWanted ? path : undefined;
  }

  /** Also returns undefined if the file has neither a picture nor sound. */
  async describe(): Promise<MediaInput | undefined> {
    const path = await this.path();
    if (!path) return undefined;
    if (this.description?.path === path) return this.description;
    const found = await describeInput(path);
    this.description = found.picture || found.sounds.length ? found : undefined;
    return this.description;
  }

  /** File extension with its dot, such as ".png". */
  async extension(): Promise<string> {
    const detected = await this.kind.detect?.(this.uri);
    return getFileExtension(detected ?? this.uri, this.kind);
  }

  /** Size in bytes; 0 if unknown. */
  async size(): Promise<number> {
    const path = await this.path();
    return path ? stat(path).catch(() => 0) : 0;
  }

  /** Deletes the copy, even one that is still being written. Closing the tool does the same. */
  close(): void {
    this.isClosed = true;
    void this.copy?.then((path) => path && this.owner.files.discard(path));
  }

  /** Concurrent calls share one copy; if it has been deleted, it is made again. */
  private async copied(source: string): Promise<string | undefined> {
    const earlier = this.copy;
    const path = await earlier;
    if (path && (await exists(path))) return path;
    if (!this.isWanted) return undefined;
    if (this.copy === earlier) {
      this.copyError = undefined;
      this.copy = this.owner
        .run(() => this.write(source))
        .catch((error) => {
          this.copyError = error;
          return undefined;
        });
    }
    return this.copy;
  }

  private async write(source: string): Promise<string> {
    const path = this.owner.files.path(this.kind.prefix, await this.extension());
    await copyAtomically(source, path);
    return path;
  }
}

async function readable(uri: string): Promise<string | undefined> {
  // The URI may come from a deep link, and FFmpeg protocols such as "concat:" could read any file.
  if (!/^(\/|file:\/\/\/|https?:\/\/)/i.test(uri)) return undefined;
  return (await normalizePath(uri).catch(() => undefined))?.path;
}
