export interface JpegSegment {
  marker: number;
  /** Offset of the marker. */
  start: number;
  end: number;
}

export const [SCAN, END] = [0xda, 0xd9];

/** Returns where a scan's data end: at the next marker that is no restart marker. */
function endOfScan(jpeg: Buffer, from: number): number {
  for (let at = jpeg.indexOf(0xff, from); at >= 0; at = jpeg.indexOf(0xff, at + 1)) {
    const next = jpeg[at + 1] ?? 0;
    const isData = next === 0 || next === 0xff || (next >= 0xd0 && next <= 0xd7);
    if (!isData) return at;
  }
  return jpeg.length;
}

/** Yields a JPEG's segments up to its end marker. Throws a RangeError when the data are cut off. */
export function* jpegSegments(jpeg: Buffer): Generator<JpegSegment> {
  for (let start = 2; jpeg.readUInt8(start) === 0xff; ) {
    const marker = jpeg.readUInt8(start + 1);
    if (marker === 0xff) {
      // The format allows any number of these fill bytes before a marker.
      start++;
      continue;
    }
    if (marker === END) return yield { marker, start, end: start + 2 };
    const headerEnd = start + 2 + jpeg.readUInt16BE(start + 2);
    const end = marker === SCAN ? endOfScan(jpeg, headerEnd) : headerEnd;
    yield { marker, start, end };
    start = end;
  }
}
