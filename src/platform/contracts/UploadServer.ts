/**
 * A small web server for other devices on the local network. It serves one page and accepts file
 * uploads.
 */
export interface UploadServer {
  start(options: {
    port: number;
    page: string;
    /** Folder for received files. */
    folder: string;
    /** Accepted file extensions with their dot; all by default. */
    accept?: string[];
  }): void;
  stop(): void;
}

export interface UploadServerEvents {
  upload_received: { path: string; fileName: string };
}
