// @vitest-environment node

import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { deflateRawSync } from 'node:zlib';
import { CFB, utils, write } from '@e965/xlsx';
import { expect, test } from 'vitest';
import { cacheDir } from '@/media/testing/phone';
import { parseBulkTextToValidLinks } from './parseBulkText';

/**
 * Loaded dynamically, so that the testing phone module imported above has been evaluated before
 * the importer and the platform modules it uses.
 */
const { parseBulkImportFile } = await import('./parseBulkImportFile');

const link = (name: string) => `https://a.example/${name}`;

// Wrapping quotes, spaces and `\r` are stripped, and duplicates count once. A comma does not split
// plain text, so the third case stays a single link. In the fourth, the limit of 3 is reached at
// `c`, and `d` is left out.
test.each([
  [`" ${link('a')} "\r\n\r\n${link('a')}\n只是文字`, [link('a')]],
  [`标题\t${link('a')}\t备注\n ${link('b')} `, [link('a'), link('b')]],
  [`${link('a')},${link('b')}`, [`${link('a')},${link('b')}`]],
  [
    `${link('a')}\n${link('b')}\n${link('b')}\n${link('c')}\n${link('d')}`,
    ['a', 'b', 'c'].map(link),
  ],
  ['', []],
])('finds the links in %j', (text, links) => {
  expect(parseBulkTextToValidLinks(text, 3)).toEqual(links);
});

function workbook(bookType: 'xlsx' | 'biff8', compression = false): Buffer {
  const book = utils.book_new();
  // Includes an empty row, a link with a leading space, and a number, none of which may disturb
  // the links found. The second sheet shows that reading goes on past the first.
  const sheets = [
    [['标题', '链接'], [], ['一', link('a')], ['二', ` ${link('b')}`]],
    [[link('c'), 7]],
  ];
  for (const rows of sheets) {
    // Starts far down the sheet, so the first 10,000 rows do not exist. The reader has to cope
    // with such gaps.
    const sheet = utils.sheet_add_aoa(utils.aoa_to_sheet([]), rows, { origin: 'A10001' });
    utils.book_append_sheet(book, sheet);
  }
  return write(book, { type: 'buffer', bookType, compression });
}

/** Changes what the first sheet, whose parts are not compressed, says about its size. */
const stating = (range: string) =>
  Buffer.from(workbook('xlsx').toString('latin1').replace('A10001:B10004', range), 'latin1');

/**
 * HTML under an XLS name, which has to be recognised by its leading `<`.
 */
const page = `<table><tr><td>标题</td><td>${link('a')}</td></tr><tr><td>${link('b')}</td></tr></table>`;
/**
 * One cell that claims 1048576 × 16384 repetitions, about 17 billion cells. The test finishes
 * because the reader renames the attributes for repetition before parsing.
 */
const repeated = `<?xml version="1.0"?><office:document><office:spreadsheet><table:table>
<table:table-row table:number-rows-repeated="1048576"><table:table-cell
table:number-columns-repeated="16384" office:value-type="string"><text:p>${link('a')}</text:p>
</table:table-cell></table:table-row></table:table></office:spreadsheet></office:document>`;

/** The table with repeated cells as a ZIP file, whose kind depends on the name of its other part. */
function zipped(part: string): Buffer {
  const files = CFB.utils.cfb_new();
  CFB.utils.cfb_add(files, `/${part}`, Buffer.from('<x/>'));
  CFB.utils.cfb_add(files, '/content.xml', Buffer.from(repeated));
  return Buffer.from(CFB.write(files, { type: 'buffer', fileType: 'zip' }));
}

/**
 * The last four bytes are not valid UTF-8, which makes the importer try another encoding. A space
 * does not end a cell, so the text after it stays part of the expected link.
 */
const gbk = Buffer.concat([Buffer.from(`${link('a')} `), Buffer.from('b1eacce2', 'hex')]);
/**
 * A space and Chinese characters in the path check that it is used unescaped.
 */
const folder = join(cacheDir, '收到 的');
mkdirSync(folder);

// Both stated ranges have 13 characters, like the `A10001:B10004` they replace, so the offsets
// within the ZIP file stay right. In `column.csv`, separators occur only inside addresses, so
// nothing is cut at commas or semicolons. In `text.xls`, the quote after `5` is not at the start
// of a cell and therefore opens no quoted one.
test.each<[string, string | Buffer, string[]]>([
  ['links.XLSX', workbook('xlsx'), ['a', 'b', 'c']],
  ['compressed.xlsx', workbook('xlsx', true), ['a', 'b', 'c']],
  ['old.xls', workbook('biff8'), ['a', 'b', 'c']],
  ['without a name', workbook('xlsx'), ['a', 'b', 'c']],
  ['short range.xlsx', stating('A10001:A10001'), ['a', 'b', 'c']],
  ['whole sheet.xlsx', stating('A1:XFD1048576'), ['a', 'b', 'c']],
  ['page.xls', page, ['a', 'b']],
  ['repeated.xls', repeated, ['a']],
  ['repeated.ods', zipped('META-INF/manifest.xml'), ['a']],
  ['repeated.uof', zipped('objectdata.xml'), ['a']],
  ['links', `${link('a')}\n${link('b')}`, ['a', 'b']],
  ['list.csv', `\uFEFF${link('a')}\r\n${link('b')}`, ['a', 'b']],
  ['table.csv', `标题,链接,点赞\n"一,""二""",${link('a')},5\n三,"${link('b,1')}",`, ['a', 'b,1']],
  ['first.csv', `链接;标题\n${link('a;b')}\n"${link('b;c')}";"第一行\n第二行"`, ['a', 'b;c']],
  [
    'headless.csv',
    `${link('a')},5\n${link('b')},一部\n${link('c')},${link('d')}`,
    ['a', 'b', 'c', 'd'],
  ],
  [
    'column.csv',
    `链接\n${link('a,1')}\n"${link('b,2')}"\n${link('c;3,4')}`,
    ['a,1', 'b,2', 'c;3,4'],
  ],
  ['text.xls', `标题\t链接\n5" 屏\t${link('a,1')}\n6" 屏\t${link('b')}`, ['a,1', 'b']],
  ['unicode.txt', Buffer.from(`\uFEFF标题\t${link('a')}`, 'utf16le'), ['a']],
  ['gbk.txt', gbk, ['a 标题']],
])('imports %s', async (fileName, content, names) => {
  const path = join(folder, fileName);
  writeFileSync(path, content);
  for (const filePathOrUri of [path, `file://${path}`]) {
    const found = await parseBulkImportFile({ filePathOrUri, fileName, maxCount: 50 });
    expect(found).toEqual(names.map(link));
  }
});

/** A ZIP file with 60 MB of zeros, or other data. `countAt` is where its end states one file. */
function zeros(statedSize: number, countAt = 10, name = '', content = Buffer.alloc(60_000_000)) {
  const data = deflateRawSync(content);
  // The three fixed parts of a ZIP file without their names: local header, directory entry and end
  // record. Fields left at zero matter too: the entry's offset of 0 points to the local header at
  // the start.
  const [file, entry, end] = [Buffer.alloc(30), Buffer.alloc(46), Buffer.alloc(22)];
  // Only the local header gets the name. The entry states a length of 0, so the end record follows
  // it directly.
  file.writeUInt16LE(name.length, 26);
  // The shared fields lie two bytes later in the directory entry than in the local header.
  for (const [header, sign, at] of [
    [file, 'PK\x03\x04', 0],
    [entry, 'PK\x01\x02', 2],
  ] as const) {
    header.write(sign);
    header.writeUInt16LE(8, at + 8);
    header.writeUInt32LE(data.length, at + 18);
    header.writeUInt32LE(statedSize, at + 22);
  }
  end.write('PK\x05\x06');
  // The end record has two counts, at 8 and 10. Filling just one checks that the size limit does
  // not rely on the other.
  end.writeUInt16LE(1, countAt);
  // The directory begins after the local header, the name and the data.
  end.writeUInt32LE(file.length + name.length + data.length, 16);
  return Buffer.concat([file, Buffer.from(name), data, entry, end]);
}

test('rejects a missing file, and workbooks that would unpack to far more', async () => {
  const filePathOrUri = join(folder, 'large.xlsx');
  const inner = zeros(100, 8);
  // The limit is 52,428,800 bytes. The first file admits to 60,000,000; the second states 100, so
  // its data has to be counted; the third also moves the count. The last is small by both measures
  // and fails for holding `Index.zip`.
  for (const [content, message] of [
    [zeros(60_000_000), 'too large'],
    [zeros(100), 'too large'],
    [inner, 'too large'],
    [zeros(inner.length, 8, 'Index.zip', inner), 'contains another'],
  ] as const) {
    writeFileSync(filePathOrUri, content);
    await expect(parseBulkImportFile({ filePathOrUri, maxCount: 50 })).rejects.toThrow(message);
  }
  const gone = { filePathOrUri: join(folder, 'gone.txt'), maxCount: 50 };
  await expect(parseBulkImportFile(gone)).rejects.toThrow();
});
