import { crc32 } from 'node:zlib';
import { fail } from '../fail.ts';
import { jpegSegments } from './jpegSegments.ts';
import { extensionOf } from './strip.ts';

const RDF_END = '</rdf:RDF>';
const EMPTY_XMP = `<x:xmpmeta xmlns:x="adobe:ns:meta/"><rdf:RDF xmlns:rdf="http://www.w3.org/1999/02/22-rdf-syntax-ns#">${RDF_END}</x:xmpmeta>`;
const DESCRIPTION = /<rdf:Description rdf:about="" xmlns:TC260=.*?<\/rdf:Description>/s;

/**
 * Adds the record to a file's XMP packet, replacing an earlier record and keeping everything else.
 */
function xmpWith(record: string, packet = ''): Buffer {
  const text = record.replace(/[<>&]/g, (sign) => `&#${sign.charCodeAt(0)};`);
  const description = `<rdf:Description rdf:about="" xmlns:TC260="http://www.tc260.org.cn/ns/AIGC/1.0/"><TC260:AIGC>${text}</TC260:AIGC></rdf:Description>`;
  const known = packet.includes(RDF_END) ? packet.replace(DESCRIPTION, '') : EMPTY_XMP;
  return Buffer.from(known.replace(RDF_END, () => description + RDF_END));
}

const XMP_SIGNATURE = 'http://ns.adobe.com/xap/1.0/\0';

function markJpeg(jpeg: Buffer, record: string): Buffer[] {
  const leading: Buffer[] = [];
  let packet: string | undefined;
  let rest = 2;
  // Application segments come first; JFIF and EXIF must stay before the new one.
  for (const { marker, start, end } of jpegSegments(jpeg)) {
    if (marker >> 4 !== 0xe) break;
    const segment = jpeg.subarray(start, end);
    const content = segment.toString('utf8', 4);
    if (content.startsWith(XMP_SIGNATURE)) packet = content.slice(XMP_SIGNATURE.length);
    else leading.push(segment);
    rest = end;
  }
  const xmp = Buffer.concat([
    Buffer.of(0xff, 0xe1, 0, 0),
    Buffer.from(XMP_SIGNATURE),
    xmpWith(record, packet),
  ]);
  xmp.writeUInt16BE(xmp.length - 2, 2);
  return [jpeg.subarray(0, 2), ...leading, xmp, jpeg.subarray(rest)];
}

/** Length of the signature and the header chunk, which has to come first. */
const PNG_HEAD = 33;

function markPng(png: Buffer, record: string): Buffer[] {
  // After the keyword: uncompressed, no language, no translated keyword.
  const content = Buffer.from(`iTXtAIGC\0\0\0\0\0${record}`);
  const chunk = Buffer.concat([Buffer.alloc(4), content, Buffer.alloc(4)]);
  chunk.writeUInt32BE(content.length - 4);
  chunk.writeUInt32BE(crc32(content), chunk.length - 4);
  return [png.subarray(0, PNG_HEAD), chunk, png.subarray(PNG_HEAD)];
}

function riffChunk(type: string, content: Buffer): Buffer {
  const chunk = Buffer.concat([
    Buffer.from(`${type}size`),
    content,
    Buffer.alloc(content.length % 2),
  ]);
  chunk.writeUInt32LE(content.length, 4);
  return chunk;
}

const [HAS_XMP, HAS_ALPHA] = [0x04, 0x10];

/**
 * Only the extended WebP format can hold metadata; this builds its header from that of the simple
 * format.
 */
function extendedHeader(type: string, picture: Buffer): Buffer {
  const header = Buffer.alloc(10);
  if (type === 'VP8L') {
    const bits = picture.readUInt32LE(1);
    header[0] = (bits >> 28) & 1 ? HAS_ALPHA : 0;
    header.writeUIntLE(bits & 0x3fff, 4, 3);
    header.writeUIntLE((bits >> 14) & 0x3fff, 7, 3);
  } else {
    header.writeUIntLE((picture.readUInt16LE(6) & 0x3fff) - 1, 4, 3);
    header.writeUIntLE((picture.readUInt16LE(8) & 0x3fff) - 1, 7, 3);
  }
  return header;
}

function markWebp(webp: Buffer, record: string): Buffer[] {
  const chunks: [type: string, content: Buffer][] = [];
  for (let at = 12; at + 8 <= webp.length; ) {
    const size = webp.readUInt32LE(at + 4);
    chunks.push([webp.toString('latin1', at, at + 4), webp.subarray(at + 8, at + 8 + size)]);
    at += 8 + size + (size % 2);
  }
  const find = (wanted: string) => chunks.find(([type]) => type === wanted)?.[1];
  const header = Buffer.from(find('VP8X') ?? extendedHeader(...chunks[0]!));
  header[0]! |= HAS_XMP;
  const body = [
    Buffer.from('WEBP'),
    riffChunk('VP8X', header),
    ...chunks
      .filter(([type]) => type !== 'VP8X' && type !== 'XMP ')
      .map((chunk) => riffChunk(...chunk)),
    riffChunk('XMP ', xmpWith(record, find('XMP ')?.toString())),
  ];
  return [riffChunk('RIFF', Buffer.concat(body))];
}

const markers = { '.jpg': markJpeg, '.png': markPng, '.webp': markWebp };

/**
 * Returns the picture with a record that declares it as AI-generated: as XMP, or as a text chunk in
 * a PNG.
 */
export function withProvenance(picture: Buffer, record: string): Buffer {
  const extension = extensionOf(picture);
  if (extension === '.gif') throw fail('NO_PICTURE', 'A GIF holds no such record');
  return Buffer.concat(markers[extension](picture, record));
}
