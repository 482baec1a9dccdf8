/**
 * File access by absolute path; a source may also be a "content://" URL. A native module passes
 * bytes as Base64, which `platform/fileSystem` converts.
 */
export interface FileSystem {
  exists(path: string): boolean;
  stat(path: string): FileStat;
  list(folder: string): FileStat[];
  readText(path: string): string;
  readBytes(path: string): Uint8Array;
  /** Reads the first `length` bytes, or fewer if the file is shorter, to detect its format. */
  readHead(path: string, length: number): Uint8Array;
  /** The last bytes, which tell whether a file is whole; fewer when it is shorter. */
  readTail(path: string, length: number): Uint8Array;
  /** Reads `length` bytes from `start` on, or fewer if the file ends before. */
  readPart(path: string, start: number, length: number): Uint8Array;
  writeText(path: string, text: string): void;
  writeBytes(path: string, bytes: Uint8Array): void;
  appendText(path: string, text: string): void;
  copy(from: string, to: string): void;
  /** Moves a file, replacing `to`. */
  move(from: string, to: string): void;
  /** Deletes a file, or a folder with its content. Does nothing if the path does not exist. */
  remove(path: string): void;
  makeFolder(path: string): void;
  md5(path: string): string;
  /** Copies a file that is bundled with the app. */
  copyAsset(name: string, to: string): void;
  freeSpace(): number;
  /** Size of a remote file in bytes, by a HEAD request; 0 if the server does not send it. */
  remoteSize(url: string): number;
  /** What a new request delivers within this time, but at most 256 kB. */
  readRemoteStart(url: string, headers: Record<string, string>, milliseconds: number): Uint8Array;
  /**
   * Starts a download and returns its job number; progress comes as events. The file appears only
   * when it is complete: an error page or a partial download leaves none.
   */
  download(options: DownloadJobOptions): number;
  /** Pauses a download and keeps the received bytes, so that it can be resumed. */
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
  /** Minimum milliseconds between two progress events. */
  interval?: number;
}

/** The server's final response to a download. */
export interface DownloadSource {
  /** The URL after all redirects. */
  url: string;
  /** Cookies that this response and its redirects set for the URL, each as "name=value". */
  cookies?: string[];
}

/** Lengths are 0 while unknown. A stopped job emits no end event unless it is resumed. */
export interface FileSystemEvents {
  file_download_begin: {
    job: number;
    status: number;
    contentLength: number;
    source?: DownloadSource;
  };
  file_download_progress: { job: number; contentLength: number; bytesWritten: number };
  /**
   * `status` if the server responded (200 for success), otherwise `error`, a message for the user.
   * `isOffline` if the connection failed, so that the download may succeed later.
   */
  file_download_end: {
    job: number;
    status?: number;
    bytesWritten: number;
    error?: string;
    isOffline?: boolean;
  };
}

export interface FileSystemConstants {
  cacheDir: string;
  /** For short-lived temporary files. */
  tempDir: string;
  documentDir: string;
  externalCacheDir: string;
  externalStorageDir: string;
}
