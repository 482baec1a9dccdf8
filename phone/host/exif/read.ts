import ExifReader from 'exifreader';
import type { ExifValue } from '../../../src/platform/contracts/RNTool.ts';
import { sizeOf } from '../album/picture.ts';

interface Tag {
  value?: unknown;
  computed?: unknown;
  description: string;
}

/** Tags that mean nothing to the user: offsets, and data that only the camera's maker can read. */
const hidden =
  /IFD Pointer$|^MakerNote$|^PrintIM$|^ApplicationNotes$|^IPTC-NAA$|^ICC_Profile$|^undefined-/;
/** Texts that are stored as byte lists. */
const spelled =
  /^(Exif|Flashpix|Interoperability)Version$|^XP|^UserComment$|^GPS(ProcessingMethod|AreaInformation)$/;

/** A fraction with denominator 0 means "unknown" and is omitted. */
function plainValue({ computed }: Tag): ExifValue | undefined {
  if (typeof computed === 'string') return computed.trim();
  if (!Array.isArray(computed)) return Number.isFinite(computed) ? Number(computed) : undefined;
  if (computed.every((part) => typeof part === 'string')) return computed.join(' ').trim();
  return computed.every(Number.isFinite) ? computed : undefined;
}

const UNICODE = 'UNICODE\0';

/**
 * Decodes a user comment: its first eight bytes name the encoding, and UTF-16 has the byte order of
 * the EXIF block.
 */
function commentOf({ value }: Tag, picture: Buffer): string {
  const bytes = Buffer.from(value as number[]);
  const content = bytes.subarray(UNICODE.length);
  const isWide = bytes.toString('latin1').startsWith(UNICODE);
  if (!isWide) return content.toString();
  const [order] = /II\*\0|MM\0\*/.exec(picture.toString('latin1')) ?? [];
  const wide = content.subarray(0, content.length & ~1);
  return (order === 'MM\0*' ? wide.swap16() : wide).toString('utf16le');
}

/**
 * Reads a picture's tags. Takes the stored values, because the library's descriptions are English
 * prose.
 */
export function readExif(picture: Buffer): Record<string, ExifValue> {
  const {
    exif = {},
    gps,
    file,
    pngFile,
  } = ExifReader.load(picture, { expanded: true, computed: true });
  const tags: Record<string, ExifValue> = {};
  const [width, height] = (['Image Width', 'Image Height'] as const).map(
    (name) => (pngFile ?? file)?.[name]?.value,
  );
  // The library does not tell the size of every GIF and WebP.
  const size = width && height ? { width, height } : sizeOf(picture);
  if (size?.width) Object.assign(tags, { ImageWidth: size.width, ImageHeight: size.height });

  for (const [name, tag] of Object.entries(exif as Record<string, Tag>)) {
    if (hidden.test(name)) continue;
    const text = name === 'UserComment' ? commentOf(tag, picture) : tag.description;
    const value = spelled.test(name) ? text.replaceAll('\0', '').trim() : plainValue(tag);
    if (value !== undefined) tags[name === 'ImageLength' ? 'ImageHeight' : name] = value;
  }
  if (Number.isFinite(gps?.Latitude)) tags.GPSLatitude = gps!.Latitude!;
  if (Number.isFinite(gps?.Longitude)) tags.GPSLongitude = gps!.Longitude!;
  return tags;
}
