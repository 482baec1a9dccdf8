/*
 * Sends the requests for the configuration, for the text in a picture and for the explanation of a
 * failed task. The first two pass a rejection on unchanged; the last replaces it with an error
 * whose message can be displayed.
 */
import { postTexts, type SourceInfoItem } from '@/screens/source-parse';
import { RequestRejectError, request } from '@/services/request';
import type { TextParseConfig } from './configuration';

export const FAIL_NOTICE_UNAVAILABLE = '加载失败，请稍后重试';

export const fetchTextParseConfig = () =>
  request<TextParseConfig>({ api: '/api/text-parse/config' });

export const createTextParseImageTask = (requestParams: { image_url: string }) =>
  request<{ text?: string }>({ api: '/api/ai-tools/ocr', requestParams, texts: ['text'] });

/** Rejects with a message that is meant for the user. */
export const fetchTextParseFailNotice = (requestParams: { task_id: string }) =>
  request<SourceInfoItem>({
    api: '/api/text-parse/task/fail-notice',
    requestParams,
    texts: postTexts,
    silent: true,
  }).catch((error) => {
    // Other errors give false, a missing response gives undefined, and an empty msg is falsy too,
    // so each of these cases ends at the fixed text below.
    const reason = error instanceof RequestRejectError && error.response?.msg;
    throw new Error(reason || FAIL_NOTICE_UNAVAILABLE);
  });
