import { copyWhole, exists, normalizePath, unlink } from '@/media/service';
import { quietly } from '@/services/quietly';
import { workPath } from '../../workFiles';

const extensions = /^\.(mp4|mov|avi|mkv|webm|3gp|wmv|flv|m4v|ts|mts|m2ts|vob|mpg|mpeg)$/;

/** What FFmpeg takes for the extension of an address of the album, which need not have a known one. */
export function extensionFor(uri: string): string {
  const [found = ''] = /\.[a-z\d]+(?=\?|$)/.exec(uri.toLowerCase()) ?? [];
  return extensions.test(found) ? found : '.mp4';
}

/** A picked video as FFmpeg reads it: the file itself, or a copy that lives until `close`. */
export class InputFile {
  private copy?: Promise<string | undefined>;
  private isClosed = false;

  constructor(private readonly uri: string) {}

  /** Undefined when the video cannot be read. Whoever asks while the copy is written waits for it. */
  async path(): Promise<string | undefined> {
    if (!/^(content|ph):/.test(this.uri)) return readable(this.uri);
    const earlier = this.copy;
    const path = await earlier;
    if (path && (await exists(path))) return path;
    if (this.isClosed) return undefined;
    if (this.copy === earlier) this.copy = copyOf(this.uri);
    return this.copy;
  }

  /** Deletes the copy, also one that is still being written. */
  close(): void {
    this.isClosed = true;
    quietly(this.copy?.then((path) => (path ? unlink(path) : undefined)));
  }
}

const readable = (uri: string): Promise<string | undefined> =>
  normalizePath(uri).then(
    ({ path }) => path,
    () => undefined,
  );

async function copyOf(uri: string): Promise<string | undefined> {
  const path = workPath('temp_video', extensionFor(uri));
  return copyWhole(uri, path).then(
    () => path,
    () => undefined,
  );
}
