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

/** What an input needs of its visit. */
interface Owner {
  readonly isOpen: boolean;
  readonly files: WorkFiles;
  run<T>(work: () => Promise<T>): Promise<T>;
}

/** A picked file as FFmpeg reads it: the file itself, or a copy that lives until `close`. */
export class InputFile {
  private copy?: Promise<string | undefined>;
  private description?: MediaInput;
  private isClosed = false;

  constructor(
    /** As the route or the picker gave it; this is what a preview shows. */
    readonly uri: string,
    readonly kind: InputKind,
    private readonly owner: Owner,
  ) {}

  private get isWanted(): boolean {
    return !this.isClosed && this.owner.isOpen;
  }

  /** Undefined when the file cannot be had, or is no longer wanted. */
  async path(): Promise<string | undefined> {
    const path = await (/^(content|ph):/.test(this.uri) ? this.copied() : readable(this.uri));
    return this.isWanted ? path : undefined;
  }

  /** Undefined, too, when the file holds neither picture nor sound. */
  async describe(): Promise<MediaInput | undefined> {
    const path = await this.path();
    if (!path) return undefined;
    if (this.description?.path === path) return this.description;
    const found = await describeInput(path);
    this.description = found.picture || found.sounds.length ? found : undefined;
    return this.description;
  }

  /** With its dot, e.g. ".png". */
  async extension(): Promise<string> {
    const detected = await this.kind.detect?.(this.uri);
    return getFileExtension(detected ?? this.uri, this.kind);
  }

  /** Bytes; 0 when they cannot be told. */
  async size(): Promise<number> {
    const path = await this.path();
    return path ? stat(path).catch(() => 0) : 0;
  }

  /** Deletes the copy, also one that is still being written. Leaving the tool does so as well. */
  close(): void {
    this.isClosed = true;
    void this.copy?.then((path) => path && this.owner.files.discard(path));
  }

  /** Whoever asks while the copy is written waits for it; one that has vanished is made again. */
  private async copied(): Promise<string | undefined> {
    const earlier = this.copy;
    const path = await earlier;
    if (path && (await exists(path))) return path;
    if (!this.isWanted) return undefined;
    if (this.copy === earlier)
      this.copy = this.owner.run(() => this.write()).catch(() => undefined);
    return this.copy;
  }

  private async write(): Promise<string> {
    const path = this.owner.files.path(this.kind.prefix, await this.extension());
    await copyAtomically(this.uri, path);
    return path;
  }
}

async function readable(uri: string): Promise<string | undefined> {
  // A link can name the input, and FFmpeg has protocols ("concat:") that read any file.
  if (!/^(\/|file:\/\/\/|https?:\/\/)/i.test(uri)) return undefined;
  return (await normalizePath(uri).catch(() => undefined))?.path;
}
