// @vitest-environment node
import './testing/phone';
import { readFileSync } from 'node:fs';
import { read, utils } from '@e965/xlsx';
import { expect, it } from 'vitest';
import { cacheDir } from './testing/phone';
import { writeWorkbook } from './workbook';

it('writes all sheets with their column widths, and truncates long cells after a complete line', async () => {
  // Each line takes 10,000 characters with its line break. Five exceed the limit of 32,767, and
  // the last break within it is at index 29,999, so three lines remain.
  const addresses = (count: number) => Array(count).fill('a'.repeat(9999)).join('\n');
  const path = `${cacheDir}/book.xlsx`;
  await writeWorkbook(path, [
    { name: '内容', rows: [{ 序号: 1, 图片: addresses(5) }], widths: [6, 40] },
    { name: '明细', rows: [{ 序号: 2 }] },
  ]);
  // Without `cellStyles`, the reader does not return the column widths.
  const { SheetNames, Sheets } = read(readFileSync(path), { cellStyles: true });
  expect(SheetNames).toEqual(['内容', '明细']);
  expect(utils.sheet_to_json(Sheets.内容!)).toEqual([{ 序号: 1, 图片: addresses(3) }]);
  expect(Sheets.内容!['!cols']).toMatchObject([{ wch: 6 }, { wch: 40 }]);
});
