// @vitest-environment node

import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { utils, write } from '@e965/xlsx';
import { expect, test } from 'vitest';
import { cacheDir } from '@/media/testing/phone';
import { parseBulkTextToValidLinks } from './parseBulkText';

const { parseBulkImportFile } = await import('./parseBulkImportFile');

const link = (name: string) => `https://a.example/${name}`;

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

function workbook(bookType: 'xlsx' | 'biff8'): Buffer {
  const book = utils.book_new();
  const sheets = [
    [['标题', '链接'], [], ['一', link('a')], ['二', ` ${link('b')}`]],
    [[link('c'), 7]],
  ];
  for (const rows of sheets) utils.book_append_sheet(book, utils.aoa_to_sheet(rows));
  return write(book, { type: 'buffer', bookType });
}

test('imports text files and workbooks from any folder of the phone', async () => {
  const all = ['a', 'b', 'c'].map(link);
  const files: [string, string | Buffer][] = [
    ['links.XLSX', workbook('xlsx')],
    ['old.xls', workbook('biff8')],
    ['links.csv', `\uFEFF${all.join('\r\n')}`],
    ['links', all.join('\n')],
  ];
  mkdirSync(join(cacheDir, '收到 的'));
  for (const [fileName, content] of files) {
    const path = join(cacheDir, '收到 的', fileName);
    writeFileSync(path, content);
    for (const filePathOrUri of [path, `file://${path}`]) {
      const found = await parseBulkImportFile({ filePathOrUri, fileName, maxCount: 50 });
      expect(found, fileName).toEqual(all);
    }
  }
  const gone = { filePathOrUri: join(cacheDir, 'gone.txt'), maxCount: 50 };
  await expect(parseBulkImportFile(gone)).rejects.toThrow();
});
