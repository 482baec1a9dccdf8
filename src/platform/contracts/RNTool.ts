/** Fractions are numbers; positions are degrees, negative in the south and the west. */
export type ExifValue = string | number | number[];

/** The app's own tool module. */
export interface RNTool {
  openBrowser(url: string): void;
  openWebView(url: string, title: string): void;
  openAlbum(): void;
  /** Seconds; takes paths, "file://" and "content://" addresses and web addresses. */
  getMediaDuration(source: string): number;
  /** Copies a file into a folder below "Download"; an earlier file of that name stays as it is. */
  saveFileToPublicDownloads(path: string, fileName: string, folder: string): string;
  /** Tells the album of a new file. */
  scanFile(path: string): void;
  /** Opens the file manager at a folder below the shared storage. */
  openDocumentDir(folder: string): void;
  /** A picture's tags by their EXIF names; rejects for a file that is no picture. */
  getImageExif(source: string): Record<string, ExifValue>;
  /** Writes a copy without metadata, upright and in its own colours. Takes JPEG, PNG and WebP. */
  clearImageExif(source: string, destination: string): void;
  /** Writes a copy of a JPEG with other values in tags that it has; an empty value takes its tag away. */
  writeImageExif(source: string, destination: string, tags: Record<string, string>): void;
  /** Writes the record that declares a JPEG, PNG or WebP as generated into that very file. */
  addAIGCImageMetadata(
    fileUri: string,
    contentProducer: string,
    contentId: string,
    metadataJson: string,
  ): void;
  shareFile(options: { title: string; filePath: string }): void;
  shareFiles(options: { title: string; filePaths: string[] }): void;
  /** The login that an older build of the app left behind. */
  getLegacyRnLoginInfo(): { token?: unknown } | string | null;
}
