/** A small web server for other devices on the local network: one page, and one address that takes files. */
export interface UploadServer {
  start(options: {
    port: number;
    page: string;
    /** Where received files are put. */
    folder: string;
    /** File name endings that are taken, with their dot; all without it. */
    accept?: string[];
  }): void;
  stop(): void;
}

export interface UploadServerEvents {
  upload_received: { path: string; fileName: string };
}
