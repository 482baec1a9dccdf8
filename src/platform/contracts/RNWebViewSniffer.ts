export interface SniffMediaItem {
  /** Also identifies the item. */
  source_url: string;
  /** "video", "audio" or "image"; any other kind is never shown. */
  media_type: string;
  /** A file extension without its dot; "m3u8" is a playlist and "ts" one of its segments. */
  format: string;
  /** Bytes. */
  size: number;
  /** Seconds. */
  duration?: number;
}

/** Detects media among the URLs that a web page loads. */
export interface RNWebViewSniffer {
  /** Starts with an empty list. */
  startSniffer(): void;
  stopSniffer(): void;
  /** Between `setup` and `deSetup`, the requests of the web view are examined as well. */
  setup(): void;
  deSetup(): void;
  startLoadNewWeb(url: string, title: string, currentTitle: string): void;
  addUrlToQueue(url: string, title: string, currentTitle: string): void;
  updateUserAgent(userAgent: string): void;
}

export interface RNWebViewSnifferEvents {
  /** JSON with all media found so far. */
  ON_FOUND_MEDIA_EVENT_NAME: { infos: string };
}
