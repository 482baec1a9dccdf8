/*
 * Carries out the copy, share and export buttons of a result. Copy, share and TXT export resolve
 * the text of the current tab, trim it, and either use it or show a toast. SRT export always works
 * from the subtitles, whichever tab is open. The handlers read their state from the shared
 * controller, so it can change between their awaits.
 */
import { checkAndCreateDir, shareFile, shareText, writeFile } from '@/media';
import { AppConfig } from '@/services/AppConfig';
import { copy } from '@/services/clipboard';
import { showToast } from '@/services/overlays';
import { saveFailure } from '@/services/storageFull';
import { afterInteractions } from '@/services/waiting';
import { AiStatus, queryAiTask } from '../store/api';
import { mapAiTabKeyToTaskType } from '../store/options';
import { TextParseResultController } from '../store/TextParseResultController';
import { formatSpeakerText, formatSrtText, makeFileName, normalizeExportContent } from './formats';

/**
 * Keyed by tab type and looked up without a fallback, so a new tab type needs an entry here.
 */
const WORDS = {
  original_text: { suffix: '', shareTitle: '分享文字', copied: '已复制文字' },
  srt: { suffix: '_字幕', shareTitle: '分享字幕', copied: '已复制字幕' },
  spokesperson: { suffix: '_发言人', shareTitle: '分享发言人文本', copied: '已复制发言人文本' },
  ai: { suffix: '_AI', shareTitle: '分享文字', copied: '已复制' },
};

const store = TextParseResultController.shared;

function getCurrentText(): string {
  const { task, type, originalText, subtitles } = store();
  if (type === 'srt') return subtitles.map(({ text }) => text).join('\n');
  return type === 'spokesperson'
    ? formatSpeakerText(task?.result_speaker_text ?? [])
    : originalText;
}

/**
 * Returns the untrimmed text of the current tab. For an AI tool without a result, this is the
 * original text.
 */
async function resolveTextForExport(): Promise<string> {
  const { task, type, aiActiveToolKey, originalText } = store();
  if (!task || type !== 'ai') return getCurrentText();
  const taskType = mapAiTabKeyToTaskType(aiActiveToolKey);
  // A failed query counts as no result, so the export falls back to the original text instead of
  // rejecting.
  const answer = await queryAiTask(task.task_id, taskType).catch(() => undefined);
  // This is false unless the task is done, and '' when its content is blank. Both are falsy, so
  // `||` below moves on to the original text.
  const result = answer?.status === AiStatus.DONE && normalizeExportContent(answer.content).trim();
  return result || originalText || task.result_correction_text || '';
}

async function withCurrentText(ifEmpty: string, use: (text: string) => unknown): Promise<void> {
  const text = (await resolveTextForExport()).trim();
  if (text) await use(text);
  else showToast(ifEmpty);
}

async function exportFile(text: string, suffix: string, extension: string): Promise<void> {
  const title = makeFileName(store().task?.task_title, suffix, extension);
  const filePath = `${AppConfig.TextDir}/${title}`;
  // The folder has to exist before the file is written. A rejection from any of the three steps,
  // sharing included, ends in the error toast.
  try {
    await checkAndCreateDir(AppConfig.TextDir);
    await writeFile(filePath, text);
    await shareFile({ title, filePath });
  } catch (error) {
    showToast(saveFailure(error, '导出失败'), { type: 'error' });
  }
}

export async function didExportTXTButtonClicked(): Promise<void> {
  store().closeSheet();
  // Waits after closing the sheet, before the text is resolved and the file is shared.
  await afterInteractions();
  await withCurrentText('暂无可导出的文字', (text) =>
    exportFile(text, WORDS[store().type].suffix, 'txt'),
  );
}

export async function didExportSRTButtonClicked(): Promise<void> {
  const lines = store().subtitles;
  store().closeSheet();
  // Without subtitles there is nothing to write, so this stops before a file is created.
  if (!lines.length) return showToast('暂无字幕数据，请在创建任务时开启「生成字幕」');
  await afterInteractions();
  await exportFile(formatSrtText(lines), '', 'srt');
}

export function didShareButtonClicked(): Promise<void> {
  store().closeSheet();
  // Chosen before the text is resolved, so switching tabs during an AI query leaves the title as
  // it was.
  const title = WORDS[store().type].shareTitle;
  return withCurrentText('暂无可分享的文字', (text) => shareText({ title, text }));
}

export const didCopyButtonClicked = (): Promise<void> =>
  withCurrentText('暂无可复制的内容', (text) =>
    copy(text, { toastText: WORDS[store().type].copied }),
  );
