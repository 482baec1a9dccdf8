export type MediaKind = 'video' | 'audio' | 'image';

export type SaveTo = 'album' | 'document';

/** What happens to a file after its download, in the order in which a task lists it. */
export type DownloadPlugin =
  'videoMergeAudio' | 'videoToMP3' | 'audioToMP4' | 'modifyMD5' | 'rename' | 'save';

/** What a feature hands over to have a medium saved. */
export interface DownloadTaskOptions {
  title?: string;
  type: MediaKind;
  /** What the saved result is, when that is another kind than what is downloaded. */
  saveType?: MediaKind;
  /** A web address, a playlist's address, or a file of the phone that the app may use up. */
  uri: string;
  /** The cover's address; for "audioToMP4" the name of a picture that is packed with the app. */
  poster?: string;
  /** Extension of the downloaded file; told from the address when absent. */
  format?: string;
  sourceFormat?: string;
  /** Extension of the saved file, when that is another one. */
  saveFormat?: string;
  /** Seconds; asked of the medium when absent. */
  duration?: number;
  saveTo?: SaveTo;
  plugins?: DownloadPlugin[];
  headers?: Record<string, string>;
  /** The sound of a silent video, to be merged into it. */
  needMergedAudioUri?: string;
  videoCodec?: string;
  audioCodec?: string;
}
