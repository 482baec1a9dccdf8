/*
 * Gathers the content of the failure page: the notice to show and a feedback text prepared from
 * the task's details. With a task id both are fetched; without one the notice comes from the
 * parameters. Missing data and errors become an errorText, so the caller has a single result to
 * handle.
 */
import type { SourceInfoItem } from '@/screens/source-parse';
import {
  buildTextParseFailFeedbackContent,
  extractTextParseQueryFailReason,
  fetchTextParseTaskQuerySilent,
  summarizeTextParseFailNoticeList,
} from '@/tasks';
import { FAIL_NOTICE_UNAVAILABLE, fetchTextParseFailNotice } from '../model/api';
import { type FailDetailParams, feedbackFieldsOf } from '../model/failure';

export type Explanation =
  { notice: SourceInfoItem; feedback: string } | { errorText: string; canRetry?: boolean };

const noticeOf = (text: string): SourceInfoItem => ({
  info_type: 'notice',
  title: '',
  notice_list: [{ type: 'text', text, notice_style: 'body', skip_line_badge: true }],
});

/** Returns the content of the failure page. Never rejects. */
export async function explainFailure(params: FailDetailParams = {}): Promise<Explanation> {
  // An id of only spaces becomes empty and counts as none.
  const taskId = params.taskId?.trim();
  const message = params.createPhaseMessage?.trim();
  try {
    // The notice is required, so its error ends in the catch below. The task only enriches the
    // feedback, so its failure is turned into undefined.
    const [notice, task] = taskId
      ? await Promise.all([
          fetchTextParseFailNotice({ task_id: taskId }),
          fetchTextParseTaskQuerySilent(taskId).catch(() => undefined),
        ])
      : [params.prefetchedFailNotice ?? (message ? noticeOf(message) : undefined)];
    if (!notice && !taskId) return { errorText: '缺少任务信息' };
    // A retry is offered only with a task id, since the parameters alone would give the same
    // result again.
    if (!notice?.notice_list?.length)
      return { errorText: FAIL_NOTICE_UNAVAILABLE, canRetry: !!taskId };
    // Prefers the context passed in, then the fetched task, then the bare id.
    const fields = feedbackFieldsOf(params.feedbackContext ?? task ?? { task_id: taskId });
    const feedback = buildTextParseFailFeedbackContent({
      ...fields,
      scene: fields.taskId ? '转文字失败说明页' : '转文字失败说明页（创建阶段）',
      failReason: extractTextParseQueryFailReason(task),
      failNoticeSummary: summarizeTextParseFailNoticeList(notice.notice_list) || message,
    });
    return { notice, feedback };
  } catch (error) {
    return { errorText: (error as Error).message, canRetry: true };
  }
}
