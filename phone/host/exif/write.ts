/*
 * Rewrites EXIF tags in a JPEG held in memory. writeExif copies the picture, tagSegments finds the
 * tag segments in front of the image data, and writeTag edits a Tiff laid over the EXIF one. XMP
 * segments get their repeats of the same tags blanked at equal length, so the offsets found at the
 * start still fit when the parts are joined around the new EXIF bytes.
 */
import { fail } from '../fail.ts';
import { jpegSegments, SCAN } from './jpegSegments.ts';
import { Tiff } from './Tiff.ts';
import { eraseFromXmp } from './xmp.ts';

/** The tags that can be written, with their EXIF ids. */
// biome-ignore format: related tags share a line
const tagIds: Record<string, number> = {
  ImageDescription: 0x10e, Make: 0x10f, Model: 0x110, Orientation: 0x112, Software: 0x131,
  DateTime: 0x132, Artist: 0x13b, HostComputer: 0x13c, Rating: 0x4746, Copyright: 0x8298,
  XPTitle: 0x9c9b, XPComment: 0x9c9c, XPAuthor: 0x9c9d, XPKeywords: 0x9c9e, XPSubject: 0x9c9f,
  DateTimeOriginal: 0x9003, DateTimeDigitized: 0x9004, UserComment: 0x9286,
  OffsetTime: 0x9010, OffsetTimeOriginal: 0x9011, OffsetTimeDigitized: 0x9012,
  RelatedSoundFile: 0xa004, CameraOwnerName: 0xa430, BodySerialNumber: 0xa431,
  LensMake: 0xa433, LensModel: 0xa434, LensSerialNumber: 0xa435,
  GPSLatitudeRef: 1, GPSLatitude: 2, GPSLongitudeRef: 3, GPSLongitude: 4,
  GPSAltitudeRef: 5, GPSAltitude: 6,
};

/**
 * EXIF stores the sign of a GPS value in a tag of its own: its values for positive and negative
 * numbers.
 */
const signs: Record<string, [string, string]> = {
  GPSLatitude: ['N', 'S'],
  GPSLongitude: ['E', 'W'],
  GPSAltitude: ['0', '1'],
};

/**
 * Rounds once, to 1/10,000 of an arc second, so that the seconds cannot round up to 60. 12.5125
 * gives 450,450,000 parts: 12/1, 30/1 and 450,000/10,000, or 12° 30′ 45″. The sign is dropped
 * here; writeExif puts it into the Ref tag.
 */
function sexagesimal(degrees: number): [number, number][] {
  const parts = Math.round(Math.abs(degrees) * 3600 * 10_000);
  const seconds = Math.floor(parts / 10_000);
  return [
    [Math.floor(seconds / 3600), 1],
    [Math.floor(seconds / 60) % 60, 1],
    [parts % 600_000, 10_000],
  ];
}

/** Encodes a user comment, whose first eight bytes name the encoding. */
function comment(text: string, isLittleEndian: boolean): Buffer {
  // The two lengths are equal only if each character is ASCII.
  if (Buffer.byteLength(text) === text.length) return Buffer.from(`ASCII\0\0\0${text}`);
  const wide = Buffer.from(text, 'utf16le');
  return Buffer.concat([Buffer.from('UNICODE\0'), isLittleEndian ? wide : wide.swap16()]);
}

function writeTag(tiff: Tiff, name: string, text: string): void {
  const id = tagIds[name];
  if (id === undefined) throw fail('EINVAL', `Not a tag that can be written: ${name}`);
  const entry = tiff.find(id, name.startsWith('GPS'));
  const number = Number(text);
  if (!entry) return;
  // Must come before the numeric branches, since Number('') is 0 and would be written as a value.
  // Likewise GPSAltitude is handled before the lookup in signs, which contains it too and would
  // turn metres into degrees.
  if (!text.trim()) tiff.remove(entry);
  else if (name === 'Orientation' || name === 'Rating') tiff.setShort(entry, number);
  else if (name === 'GPSAltitudeRef') tiff.set(entry, 'byte', Buffer.of(number));
  else if (name === 'GPSAltitude')
    tiff.setFractions(entry, [[Math.round(Math.abs(number) * 1000), 1000]]);
  else if (name in signs) tiff.setFractions(entry, sexagesimal(number));
  else if (name.startsWith('XP')) tiff.set(entry, 'byte', Buffer.from(`${text}\0`, 'utf16le'));
  else if (name === 'UserComment') tiff.set(entry, 'undefined', comment(text, tiff.isLittleEndian));
  else tiff.set(entry, 'ascii', Buffer.from(`${text}\0`));
}

const EXIF_OR_XMP = 0xe1;
const LONGEST_SEGMENT = 0xffff;
const SIGNATURE = 'Exif\0\0';

function* tagSegments(jpeg: Buffer) {
  for (const { marker, start, end } of jpegSegments(jpeg)) {
    if (marker === SCAN) return;
    // Skips two bytes of marker and two of length. The signature takes six more, so the TIFF block
    // starts at start + 10.
    const isExif = jpeg.toString('latin1', start + 4, start + 10) === SIGNATURE;
    if (marker === EXIF_OR_XMP) yield { start, end, isExif };
  }
}

/**
 * Returns a copy of a JPEG with changed tags. Only tags that it already has are written; an empty
 * value removes one.
 */
export function writeExif(source: Buffer, tags: Record<string, string>): Buffer {
  const jpeg = Buffer.from(source);
  const segments = [...tagSegments(jpeg)];
  const exif = segments.find(({ isExif }) => isExif);
  if (!exif) throw fail('NO_PICTURE', 'Not a JPEG with tags');
  const { start, end } = exif;
  const tiff = new Tiff(jpeg.subarray(start + 10, end));
  for (const [name, text] of Object.entries(tags)) {
    writeTag(tiff, name, text);
    const sign = signs[name]?.[Number(text) < 0 ? 1 : 0];
    // "-33.5" for GPSLatitude also writes "S", unless the caller sets GPSLatitudeRef itself. Blank
    // text removes both tags.
    if (sign && !(`${name}Ref` in tags)) writeTag(tiff, `${name}Ref`, text.trim() && sign);
  }
  for (const xmp of segments.filter(({ isExif }) => !isExif)) {
    eraseFromXmp(jpeg.subarray(xmp.start + 4, xmp.end), Object.keys(tags));
  }
  const head = Buffer.from(jpeg.subarray(start, start + 10));
  // The length field counts itself (2) and the signature (6) but not the marker, which leaves
  // 65,527 bytes for the TIFF block.
  const length = 8 + tiff.bytes.length;
  if (length > LONGEST_SEGMENT) throw fail('TAGS_FULL', 'The tags exceed 64 KB');
  head.writeUInt16BE(length, 2);
  return Buffer.concat([jpeg.subarray(0, start), head, tiff.bytes, jpeg.subarray(end)]);
}
