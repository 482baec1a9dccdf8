/**
 * Files by plain absolute path. A source may also be a "content://" address. A native module gives and
 * takes bytes as Base64 text, which `platform/fileSystem` converts.
 */
export interface FileSystem {
  exists(path: string): boolean;
  stat(path: string): FileStat;
  list(folder: string): FileStat[];
  readText(path: string): string;
  readBytes(path: string): Uint8Array;
  /** The first bytes, which tell a file's format; fewer when it is shorter. */
  readHead(path: string, length: number): Uint8Array;
  /** The last bytes, which tell whether a file is whole; fewer when it is shorter. */
  readTail(path: string, length: number): Uint8Array;
  writeText(path: string, text: string): void;
  writeBytes(path: string, bytes: Uint8Array): void;
  appendText(path: string, text: string): void;
  copy(from: string, to: string): void;
  /** Replaces `to`. */
  move(from: string, to: string): void;
  /** A file, or a folder with everything in it; nothing happens when it is not there. */
  remove(path: string): void;
  makeFolder(path: string): void;
  md5(path: string): string;
  /** Copies a file packed with the app. */
  copyAsset(name: string, to: string): void;
  freeSpace(): number;
  /** Bytes of a file on the web, asked for without fetching it; 0 when its server does not tell. */
  remoteSize(url: string): number;
  /**
   * Answers with the job's number; the rest comes as events. The file is there when it is whole, and
   * only then: an answer that is not the file leaves none.
   */
  download(options: DownloadJobOptions): number;
  /** Ends the transfer and keeps what has arrived, so that it can be resumed. */
  stopDownload(job: number): void;
  resumeDownload(job: number): void;
}

export interface FileStat {
  path: string;
  name: string;
  size: number;
  isDirectory: boolean;
  /** Epoch milliseconds. */
  modified: number;
}

export interface DownloadJobOptions {
  url: string;
  toFile: string;
  headers?: Record<string, string>;
  /** Milliseconds between two progress events. */
  interval?: number;
}

/** Who answered a download. */
export interface DownloadSource {
  /** The address after all redirects. */
  url: string;
  /** Those that the answer set, each as "name=value". */
  cookies?: string[];
}

/** Lengths are 0 while the server tells none. A stopped job tells no end until it is resumed. */
export interface FileSystemEvents {
  file_download_begin: {
    job: number;
    status: number;
    contentLength: number;
    source?: DownloadSource;
  };
  file_download_progress: { job: number; contentLength: number; bytesWritten: number };
  /** `status` when the server answered (200 when the file is there), else `error`, a text for the user. */
  file_download_end: { job: number; status?: number; bytesWritten: number; error?: string };
}

export interface FileSystemConstants {
  cacheDir: string;
  /** For files that nobody needs after the next moment. */
  tempDir: string;
  documentDir: string;
  externalCacheDir: string;
  externalStorageDir: string;
}
