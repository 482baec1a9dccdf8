// @vitest-environment node
import '../testing/folder.ts';
import { execFileSync } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { readPicture } from '../host/album/picture.ts';
import { convertPicture } from '../host/convertPicture.ts';
import { probe } from '../host/ffmpeg/probe.ts';
import { runFFmpeg } from '../host/ffmpeg/run.ts';
import { folders } from '../host/folder.ts';
import type { PhoneModule } from '../host/modules.ts';
import picker from './RNImageColorPicker.ts';
import tool from './RNTool.ts';

vi.setConfig({ testTimeout: 30_000 });

/**
 * Runs an operation of a module directly in the test's process, without a phone or a socket.
 */
const call = (module: PhoneModule, name: string, ...args: unknown[]) =>
  (module.operations[name] as (...args: unknown[]) => Promise<unknown>)(...args);
/**
 * Spaces group the fields for the reader and are removed, because Buffer.from would stop at the
 * first one.
 */
const hex = (text: string) => Buffer.from(text.replaceAll(' ', ''), 'hex');
/**
 * Joins the parts into one file in the temporary phone folder. A file of the same name is
 * overwritten.
 */
function save(name: string, ...parts: Buffer[]): string {
  const path = join(folders.cacheDir, name);
  writeFileSync(path, Buffer.concat(parts));
  return path;
}

/** Black, with a white quarter at the top left. */
const drawing = 'color=black:s=34x16,drawbox=0:0:16:8:white:fill';
const picture = (extension: string) => convertPicture(['-f', 'lavfi', '-i', drawing], extension);

/** A maker, an orientation, and 33° 30′ south. */
const tags = (orientation: number) =>
  hex(
    `4d4d002a 00000008 0003 010f 0002 00000004 53707900 0112 0003 00000001 000${orientation}0000` +
      '8825 0004 00000001 00000032 00000000' +
      '0003 0001 0002 00000002 53000000 0002 0005 00000003 0000005c 0006 0005 00000001 00000074' +
      '00000000 00000021 00000001 0000001e 00000001 00000000 00000001 00000019 00000002',
  );
/**
 * Hexadecimal for 124, the number of bytes that tags returns. It goes into the length fields of
 * the PNG and WebP chunks, so it must change together with the tags.
 */
const TAGS_LENGTH = '7c';

/**
 * Each function returns the parts of a file unjoined, so that tests can take single parts or put
 * others between them. For a JPEG these are the head, the tags, the picture without its first two
 * bytes, and the tags again. The PNG is split at 33, behind its signature of 8 bytes and its
 * header chunk of 25, because the tags may not come before that chunk.
 */
const tagged = {
  // With a fill byte before the tags, and a second file behind its end, as phones write them.
  '.jpg': (jpeg: Buffer, exif: Buffer) => [
    hex('ffd8 ffffe1 0084 457869660000'),
    exif,
    jpeg.subarray(2),
    exif,
  ],
  '.png': (png: Buffer, exif: Buffer) => [
    png.subarray(0, 33),
    hex(`000000${TAGS_LENGTH} 65584966`),
    exif,
    hex('00000000'),
    png.subarray(33),
  ],
  '.webp': (webp: Buffer, exif: Buffer) => {
    // WebP allows a metadata chunk only in a file that begins with an extended header, so this one
    // goes in front of the picture's own chunks. Those start at byte 12.
    const extended = hex('56503858 0a000000 08000000 210000 0f0000');
    const chunks = [extended, webp.subarray(12), hex(`45584946 ${TAGS_LENGTH}000000`), exif];
    const header = Buffer.from(webp.subarray(0, 12));
    // The size in the file header leaves out the first 8 bytes. It counts the 4 bytes of the
    // format name and all chunks.
    header.writeUInt32LE(4 + Buffer.concat(chunks).length, 4);
    return [header, ...chunks];
  },
};

// The last column is the side where the white corner must end up, 0 for left and 1 for right.
// Orientation 6 is a quarter turn clockwise, which takes the top left corner to the top right. For
// WebP the pixels are expected to stay unturned.
test.each([
  ['.jpg', 1, 0],
  ['.jpg', 6, 1],
  ['.png', 1, 0],
  ['.png', 6, 1],
  ['.webp', 1, 0],
  ['.webp', 6, 0],
] as const)('clears a %s with orientation %i, and keeps it upright', async (type, turn, whiteX) => {
  const source = save(`photo${turn}${type}`, ...tagged[type](await picture(type), tags(turn)));
  // The size is that of the stored pixels, even with orientation 6. The latitude is 33 + 30/60
  // degrees, negative because it is south.
  expect(await call(tool, 'getImageExif', `file://${source}`)).toMatchObject({
    Make: 'Spy',
    ImageWidth: 34,
    ImageHeight: 16,
    Orientation: turn,
    GPSLatitude: -33.5,
    GPSAltitude: 12.5,
  });

  const cleared = join(folders.cacheDir, `cleared${turn}${type}`);
  await call(tool, 'clearImageExif', source, cleared);
  expect(readFileSync(cleared).includes('Spy')).toBe(false);
  // Coordinates are fractions of the width and height, with 1 at the far edge. As a pixel number,
  // 1 would still lie inside the white box of 16 by 8.
  const corner = (x: number, y: number) => call(picker, 'getPixelColor', cleared, x, y);
  // Compares just the first digit of each channel, because JPEG and WebP may change colours
  // slightly.
  expect(await corner(whiteX, 0)).toMatch(/^#(F.){3}$/);
  expect(await corner(1 - whiteX, 0)).toMatch(/^#(0.){3}$/);
  // The corner below the white one must be black. With the two checks above, this rules out a turn
  // in the wrong direction.
  expect(await corner(whiteX, 1)).toMatch(/^#(0.){3}$/);
});

test('FFmpeg and the album rotate a PNG as the browser does', async () => {
  const source = save('turned.png', ...tagged['.png'](await picture('.png'), tags(6)));
  const made = await convertPicture(['-i', source], '.png');
  // The pixels are stored as 34 by 16, so a quarter turn swaps the sides.
  const upright = { width: 16, height: 34 };
  expect(await readPicture(source)).toEqual(upright);
  expect(await readPicture(save('made.png', made))).toEqual(upright);
  expect((await probe(source))?.streams[0]).toMatchObject(upright);
});

test('FFmpeg rotates a HEIC once, though EXIF repeats its rotation', async () => {
  // Orientation 1 leaves the encoder nothing to turn; the rotation is patched in afterwards.
  const photo = save('heic.jpg', ...tagged['.jpg'](await picture('.jpg'), tags(1)));
  // Needs the heif-enc program on the path; without it the call throws and the test fails.
  execFileSync('heif-enc', [photo, '-o', `${photo}.heic`]);
  const heic = readFileSync(`${photo}.heic`);
  // Replaces a property that viewers can do without by a quarter turn.
  heic.write('irot\x03', heic.indexOf('pixi'), 'latin1');
  // Both versions of the tags have the same length, so overwriting them in place moves nothing
  // else in the file. A second quarter turn would bring the size back to 34 by 16.
  tags(6).copy(heic, heic.indexOf(tags(1)));
  const made = await convertPicture(['-i', save('turned.heic', heic)], '.png');
  expect(await readPicture(save('made.png', made))).toEqual({ width: 16, height: 34 });
});

test('FFmpeg rotates a TIFF as other viewers do', async () => {
  const tiff = await convertPicture(['-f', 'lavfi', '-i', drawing, '-pix_fmt', 'rgb24'], '.tiff');
  // Adds an entry to the directory, which is sorted by number.
  const start = tiff.readUInt32LE(4) + 2;
  // The numbers are little-endian: 1501 is entry 0x0115, the place before which 0x0112 has to go.
  const next = tiff.indexOf(hex('1501 0300'), start);
  const orientation = hex('1201 0300 01000000 06000000');
  // Raises the low byte of the two-byte count and writes 0 as the high one, which is right for
  // fewer than 255 entries.
  const count = Buffer.of(tiff[start - 2]! + 1, 0);
  const directory = [count, tiff.subarray(start, next), orientation, tiff.subarray(next)];
  // The longer directory goes to the end of the file. Inserting it at its old place would shift
  // data that entries refer to by absolute offsets. The header is then pointed to the new
  // directory.
  const turned = Buffer.concat([tiff, ...directory]);
  turned.writeUInt32LE(tiff.length, 4);
  const made = await convertPicture(['-i', save('turned.tiff', turned)], '.png');
  expect(await readPicture(save('made.png', made))).toEqual({ width: 16, height: 34 });
});

test.each([6, 7])('FFmpeg decodes a TIFF with JPEG compression %i', async (compression) => {
  const jpeg = await picture('.jpg');
  // 140 in little-endian order, the length of head: 8 bytes, a count of 2, 10 entries of 12, a
  // closing 4 and three values of 2. The JPEG follows directly, so another entry would change this
  // offset.
  const start = '8c000000';
  const length = Buffer.alloc(4);
  length.writeUInt32LE(jpeg.length);
  const size = length.toString('hex');
  // Entries must be in ascending order of their numbers. Offset and length of the JPEG appear
  // twice, as an ordinary strip and in the separate fields that belong to the old compression 6.
  const entries = [
    '0001 0400 01000000 22000000 0101 0400 01000000 10000000 0201 0300 03000000 86000000',
    `0301 0300 01000000 0${compression}000000 0601 0300 01000000 06000000`,
    `1101 0400 01000000 ${start} 1501 0300 01000000 03000000 1701 0400 01000000 ${size}`,
    `0102 0400 01000000 ${start} 0202 0400 01000000 ${size}`,
  ];
  const head = hex(`49492a00 08000000 0a00 ${entries.join('')} 00000000 0800 0800 0800`);
  const tiff = save(`jpeg${compression}.tiff`, head, jpeg);
  const corner = (x: number, y: number) => call(picker, 'getPixelColor', tiff, x, y);
  expect(await corner(0, 0)).toMatch(/^#(F.){3}$/);
  expect(await corner(1, 1)).toMatch(/^#(0.){3}$/);
});

test('writes changed EXIF tags and erases the old values', async () => {
  // Repeats the latitude and the maker, so the old values have to go from here as well, while the
  // label stays. At most 253 bytes, because the segment length below, which includes its own 2
  // bytes, has a high byte of zero.
  const xmp = Buffer.from(
    'http://ns.adobe.com/xap/1.0/\0<rdf:Description exif:GPSLatitude="33,30S" xmp:Label="kept">' +
      '<tiff:Make>Spy</tiff:Make></rdf:Description>',
  );
  // Leaves out the fourth part, the second copy of the tags.
  const [head, exif, rest] = tagged['.jpg'](await picture('.jpg'), tags(1));
  const source = save(
    'edit.jpg',
    head!,
    exif!,
    Buffer.of(0xff, 0xe1, 0, xmp.length + 2),
    xmp,
    rest!,
  );
  const edited = join(folders.cacheDir, 'edited.jpg');
  // Values are strings, and an empty one removes its tag. The latitude was south and becomes
  // positive, so its reference must change to N.
  const edits = { Make: '我的相机', Orientation: '6', GPSLatitude: '22.5431', GPSAltitude: '' };
  await call(tool, 'writeImageExif', source, edited, edits);
  // toEqual also proves that the altitude is gone. The latitude is stored as fractions, so it is
  // compared to about six decimals.
  expect(await call(tool, 'getImageExif', edited)).toEqual({
    ImageWidth: 34,
    ImageHeight: 16,
    Make: '我的相机',
    Orientation: 6,
    GPSLatitudeRef: 'N',
    GPSLatitude: expect.closeTo(22.5431, 6),
  });
  expect(await readPicture(edited)).toEqual({ width: 16, height: 34 });
  // The old values in each form they had: text, the notation of XMP, and the numbers that tags
  // wrote for latitude and altitude.
  const old = ['Spy', '33,30S', hex('00000021 00000001 0000001e'), hex('00000019 00000002')];
  expect(old.filter((bytes) => readFileSync(edited).includes(bytes))).toEqual([]);
  // Spaces stand where the maker's element was.
  expect(readFileSync(edited, 'latin1')).toMatch(/<rdf:Description +xmp:Label="kept"> +<\/rdf/);
});

test('a camera may fill the block of the tags, so a value that fits replaces the old one', async () => {
  const [, exif, rest] = tagged['.jpg'](await picture('.jpg'), tags(1));
  // A JPEG segment holds at most 65,535 bytes, including 2 for its length and 6 for the Exif mark.
  // With 124 bytes of tags that leaves 65,403 to fill, and no room to append a value.
  const full = Buffer.concat([exif!, Buffer.alloc(0xffff - 8 - exif!.length, 1)]);
  const source = save('full.jpg', hex('ffd8 ffe1 ffff 457869660000'), full, rest!);
  const edited = join(folders.cacheDir, 'edited full.jpg');
  // The new latitude fits into the three old fractions, and Me with its closing zero into the 4
  // bytes of Spy.
  await call(tool, 'writeImageExif', source, edited, { GPSLatitude: '22.5', Make: 'Me' });
  expect(await call(tool, 'getImageExif', edited)).toMatchObject({ GPSLatitude: 22.5, Make: 'Me' });
  // Needs 9 bytes with the closing zero, more than the old value had.
  const tooLong = call(tool, 'writeImageExif', source, edited, { Make: 'Somebody' });
  await expect(tooLong).rejects.toMatchObject({ code: 'TAGS_FULL' });
});

test.each(['4d4d002a', '49492a00'])('reads a Chinese comment behind %s', async (order) => {
  const isLittle = order === '49492a00';
  // Writes the number in big-endian order and reverses it for a little-endian file.
  const number = (value: number, size: number) => {
    const bytes = Buffer.alloc(size);
    bytes.writeUIntBE(value, 0, size);
    return isLittle ? bytes.reverse() : bytes;
  };
  // Returns a whole directory with a single entry: 2 bytes of count, 12 of entry and 4 of end, 18
  // in all. The first one starts at 8, so the second is at 26 and the comment at 44.
  const entry = (id: number, type: number, count: number, value: number) => [
    number(1, 2),
    number(id, 2),
    number(type, 2),
    number(count, 4),
    number(value, 4),
    number(0, 4),
  ];
  // The comment takes 12 bytes, 8 for the name of its encoding and 4 for two characters, whose
  // byte order follows that of the file.
  const wide = Buffer.from('再见', 'utf16le');
  const exif = Buffer.concat([
    hex(order),
    number(8, 4),
    ...entry(0x8769, 4, 1, 26),
    ...entry(0x9286, 7, 12, 44),
    Buffer.from('UNICODE\0'),
    isLittle ? wide : wide.swap16(),
  ]);
  // A JPEG states its lengths in big-endian order whatever the tags use, so the reversal by number
  // is undone below. The 8 extra bytes are the length itself and the Exif mark.
  const size = number(8 + exif.length, 2);
  const head = Buffer.concat([hex('ffd8 ffe1'), isLittle ? size.reverse() : size]);
  const jpeg = (await picture('.jpg')).subarray(2);
  const source = save('comment.jpg', head, Buffer.from('Exif\0\0'), exif, jpeg);
  expect(await call(tool, 'getImageExif', source)).toMatchObject({ UserComment: '再见' });
});

test('removing metadata keeps the frames of an animation', async () => {
  const frames = ['-f', 'lavfi', '-i', 'testsrc2=s=32x16:r=5:d=1'];
  const source = join(folders.cacheDir, 'moving.gif');
  await runFFmpeg('gif', [...frames, '-y', source]);
  const gif = readFileSync(source);
  // FFmpeg writes no comment.
  const place = gif.indexOf(hex('21f904'));
  // Puts a comment block in front of the first frame. Clearing must give back the original file
  // byte for byte, with its frames and their timing.
  const tagged = save(
    'spy.gif',
    gif.subarray(0, place),
    hex('21fe 03 537079 00'),
    gif.subarray(place),
  );
  const cleared = join(folders.cacheDir, 'cleared.gif');
  await call(tool, 'clearImageExif', tagged, cleared);
  expect(readFileSync(cleared)).toEqual(gif);
});

test('the eyedropper returns the right colours, and reloads after clearCache', async () => {
  // Both rounds use the same path, so the second colour appears only if the picture is read again.
  for (const color of ['#2388FF', '#FF5621']) {
    const plain = await convertPicture(
      ['-f', 'lavfi', '-i', `color=${color},format=rgb24`],
      '.png',
    );
    // PNG is lossless, so the colour must match exactly. The y of 2 lies beyond the far edge and
    // still gets an answer.
    expect(await call(picker, 'getPixelColor', save('frame.png', plain), 0.5, 2)).toBe(color);
    await call(picker, 'clearCache');
  }
});

test('rejects truncated pictures', async () => {
  const jpeg = await picture('.jpg');
  // Loses the end marker and the last 2 bytes of the pixel data.
  const cut = save('cut.jpg', jpeg.subarray(0, -4));
  const [head, exif, rest] = tagged['.jpg'](jpeg, tags(6));
  // Here 20 bytes are missing but an end marker is put back, so the last bytes alone do not reveal
  // the damage.
  const turned = save('cut turned.jpg', head!, exif!, rest!.subarray(0, -20), hex('ffd9'));
  const text = save('text.jpg', Buffer.from('no picture at all'));
  await expect(call(tool, 'clearImageExif', cut, `${cut}.jpg`)).rejects.toThrow();
  await expect(call(tool, 'clearImageExif', turned, `${turned}.jpg`)).rejects.toThrow();
  await expect(call(tool, 'getImageExif', text)).rejects.toThrow();
  await expect(call(picker, 'getPixelColor', text, 0, 0)).rejects.toThrow();
});

test.each([
  ['.jpg', []],
  ['.png', []],
  ['.webp', ['-c:v', 'libwebp']],
  ['.webp', ['-c:v', 'libwebp', '-lossless', '1']],
])('marking a %s %j as AI-generated keeps its pixels', async (extension, options) => {
  const original = await convertPicture(['-f', 'lavfi', '-i', drawing, ...options], extension);
  const path = save(`generated${extension}`, original);
  // Decodes to an uncompressed format, so equal buffers mean equal pixels although the file itself
  // has changed.
  const pixels = () => convertPicture(['-i', path], '.bmp');
  const before = await pixels();
  // Gets no target path: the picture is changed in place, and the same file is read again below.
  await call(tool, 'addAIGCImageMetadata', `file://${path}`, 'Tamble', 'id', '{"ProduceID":"id"}');
  expect(readFileSync(path).includes('{"ProduceID":"id"}')).toBe(true);
  expect(await pixels()).toEqual(before);
});
