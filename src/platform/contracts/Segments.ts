/** Works on the downloaded segments of a playlist (HLS), which are too large to pass through the app. */
export interface Segments {
  /** Writes the bare media of a segment to `to`; false, and no file, when it is cut short or no media. */
  unpack(options: UnpackOptions): boolean;
  /** Writes the files one after another to `to`; rejects when they do not make one stream. */
  join(files: string[], to: string): void;
}

export interface UnpackOptions {
  from: string;
  to: string;
  /** Where in the file the segment lies; it is all of it without. */
  range?: { offset: number; length: number };
  /** For AES-128 in CBC mode, both as 32 hexadecimal digits. */
  cipher?: { key: string; iv: string };
  /** How long it is to last, by the playlist. */
  seconds?: number;
}
