// @vitest-environment node
import '@/media/testing/phone';
import { rmSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { describeInput, EXTENDED_AUDIO_FORMAT_CONFIGS } from '@/media';
import { recordToasts, watchFolders } from '@/tools/common/testing/runJob';
import { makeTone } from '../common/testing/sounds';
import { ConvertTool } from './ConvertTool';

// Its components cannot be loaded in Node.
vi.mock('@/media/picker', () => ({}));

/**
 * Returns the table's own object, so asking twice for "ogg" gives the same reference, which
 * `handleFormatChange` compares.
 */
const target = (name: string) =>
  EXTENDED_AUDIO_FORMAT_CONFIGS.find(({ format }) => format === name)!;

test('saves only the result in the selected format, and only on request', async () => {
  const tool = new ConvertTool(await makeTone('a.wav', { seconds: 1, rate: 8000 }));
  const [toasts, saved] = [recordToasts(), watchFolders('Download')];
  await tool.open();
  // Converts to the first format of the table. The switch to OGG then drops that draft, so the
  // save after it has nothing to write.
  await tool.handleConvert();
  tool.handleFormatChange(target('ogg'));
  await tool.handleSaveAudio();
  expect(saved()).toEqual([]);

  // Two calls at once must count as one conversion: together they add a single success toast to
  // the list below. Selecting OGG again changes nothing, so this draft survives and can be saved.
  await Promise.all([tool.handleConvert(), tool.handleConvert()]);
  tool.handleFormatChange(target('ogg'));
  await tool.handleSaveAudio();
  expect(saved()).toEqual([expect.stringMatching(/音频转格式_\d{14}\.ogg$/)]);
  expect((await describeInput(saved()[0]!)).sounds).toMatchObject([{ codec: 'vorbis' }]);

  // With the draft's file gone, saving has to report an error instead of succeeding.
  rmSync(tool.draft.path!);
  await tool.handleSaveAudio();
  expect(toasts).toEqual([
    'success: 转换成功',
    'success: 转换成功',
    'success: 保存成功',
    'error: 转换后的文件不存在',
  ]);
});
