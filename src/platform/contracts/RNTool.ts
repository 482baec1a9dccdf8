/**
 * Fractions are converted to numbers, and GPS positions to degrees, negative in the south and west.
 */
export type ExifValue = string | number | number[];

/** Various native functions of the app. */
export interface RNTool {
  openBrowser(url: string): void;
  openWebView(url: string, title: string): void;
  openAlbum(): void;
  /** Duration in seconds of a path, or of a "file://", "content://" or web URL. */
  getMediaDuration(source: string): number;
  /** Copies a file into a subfolder of "Download". Never overwrites a file of the same name. */
  saveFileToPublicDownloads(path: string, fileName: string, folder: string): string;
  /** Makes the album list a new file. */
  scanFile(path: string): void;
  /** Opens the file manager at a folder of the shared storage. */
  openDocumentDir(folder: string): void;
  /** Returns a picture's EXIF tags by name; rejects if the file is no picture. */
  getImageExif(source: string): Record<string, ExifValue>;
  /**
   * Writes a copy without metadata, upright and with the same colours. Supports JPEG, PNG and WebP.
   */
  clearImageExif(source: string, destination: string): void;
  /**
   * Writes a copy of a JPEG with changed EXIF tags. Only tags that it already has are written; an
   * empty value removes one. Rejects with "TAGS_FULL" if the new values are too long for a JPEG.
   */
  writeImageExif(source: string, destination: string, tags: Record<string, string>): void;
  /** Marks a JPEG, PNG or WebP file, in place, as AI-generated. */
  addAIGCImageMetadata(
    fileUri: string,
    contentProducer: string,
    contentId: string,
    metadataJson: string,
  ): void;
  shareFile(options: { title: string; filePath: string }): void;
  shareFiles(options: { title: string; filePaths: string[] }): void;
  /** The login stored by an older build of the app. */
  getLegacyRnLoginInfo(): { token?: unknown } | string | null;
}
