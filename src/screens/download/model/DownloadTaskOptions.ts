export type MediaKind = 'video' | 'audio' | 'image';

export type SaveTo = 'album' | 'document';

/** Steps after the download, run in the order of a task's `plugins`. */
export type DownloadPlugin =
  'videoMergeAudio' | 'videoToMP3' | 'audioToMP4' | 'modifyMD5' | 'rename' | 'save';

/** Describes a new download. */
export interface DownloadTaskOptions {
  title?: string;
  type: MediaKind;
  /** Type of the saved file, if a step changes it. */
  saveType?: MediaKind;
  /**
   * URL of a file or playlist, or a local file, which is deleted afterwards if it belongs to the
   * app.
   */
  uri: string;
  /** URL of the cover; for "audioToMP4", the name of a bundled image. */
  poster?: string;
  /** Extension of the downloaded file; detected from the URL by default. */
  format?: string;
  sourceFormat?: string;
  /** Extension of the saved file, if a step changes it. */
  saveFormat?: string;
  /** Seconds; read from the file by default. */
  duration?: number;
  saveTo?: SaveTo;
  plugins?: DownloadPlugin[];
  headers?: Record<string, string>;
  /** URL of the separate sound to merge into a silent video. */
  needMergedAudioUri?: string;
  /** Credentials for the sound, which are only kept while the app runs. */
  audioHeaders?: Record<string, string>;
}
