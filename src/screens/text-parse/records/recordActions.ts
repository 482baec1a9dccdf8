/*
 * Carries out the copy, share and feedback buttons of a record. Each action first asks the server
 * for what the list row lacks: the full text, or the reason for a failure.
 */
import { shareText } from '@/media';
import { copy } from '@/services/clipboard';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import {
  buildTextParseFailFeedbackContent,
  extractTextParseQueryFailReason,
  fetchTextParseTask,
  fetchTextParseTaskQuerySilent,
  type TextParseTask,
} from '@/tasks';
import { feedbackFieldsOf } from '../model/failure';

/** Records in the list only contain the beginning of the text. */
async function withFullText(task: TextParseTask, ifEmpty: string, use: (text: string) => unknown) {
  try {
    // Text that consists only of blanks counts as empty and leads to the ifEmpty message.
    const text = (await fetchTextParseTask(task.task_id))?.result_ori_text?.trim();
    // Awaited so that a failed copy or share is also caught and reported below.
    if (text) await use(text);
    else showToast(ifEmpty);
  } catch (error) {
    reportFailure(error, '获取全文失败，请稍后重试');
  }
}

export const copyRecord = (task: TextParseTask) => withFullText(task, '暂无可复制内容', copy);

export const shareRecord = (task: TextParseTask) =>
  withFullText(task, '暂无可分享内容', (text) => shareText({ title: '分享文字', text }));

export async function giveFeedback(task: TextParseTask): Promise<void> {
  // A failed query gives undefined, so the feedback page still opens, built from the task's own
  // fields.
  const queried = await fetchTextParseTaskQuerySilent(task.task_id).catch(() => undefined);
  const initialContent = buildTextParseFailFeedbackContent({
    ...feedbackFieldsOf(task),
    scene: '转文字历史记录',
    failReason: extractTextParseQueryFailReason(queried),
  });
  navigate('Feedback', { initialContent });
}
