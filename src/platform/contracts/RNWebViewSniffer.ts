export interface SniffMediaItem {
  /** Also its identity. */
  source_url: string;
  /** "video", "audio" or "image"; any other kind is never shown. */
  media_type: string;
  /** As a file's extension; "m3u8" is a playlist and "ts" a segment of one. */
  format: string;
  /** Bytes. */
  size: number;
  /** Seconds. */
  duration?: number;
}

/** Finds out which of the addresses that a page uses are media. */
export interface RNWebViewSniffer {
  /** Begins with an empty list. */
  startSniffer(): void;
  stopSniffer(): void;
  /** Between these two it also looks at what the web view loads. */
  setup(): void;
  deSetup(): void;
  startLoadNewWeb(url: string, title: string, currentTitle: string): void;
  addUrlToQueue(url: string, title: string, currentTitle: string): void;
  updateUserAgent(userAgent: string): void;
}

export interface RNWebViewSnifferEvents {
  /** The JSON text of all that has been found so far. */
  ON_FOUND_MEDIA_EVENT_NAME: { infos: string };
}
