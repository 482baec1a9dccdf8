/*
 * Describes the feedback endpoints and the shapes of their data. Each exported function passes its
 * parameters to one helper, which builds the path and sends the request. Most answer fields are
 * optional, so callers supply their own defaults.
 */
import type { PageCursor } from '@/services/PagedList';
import { request, type TextFields } from '@/services/request';

/**
 * The value is what a submission sends as its category, and the label is what the user reads.
 */
export const FEEDBACK_TYPE_OPTIONS = [
  { label: '产品建议', value: 'suggestion' },
  { label: '系统BUG', value: 'bug' },
  { label: '充值或账号问题', value: 'account_issue' },
  { label: '其他', value: 'other' },
] as const;

/**
 * The numbers double as positions in the label table of the question card, so both must change
 * together.
 */
export const FeedbackStatus = { waiting: 0, inProgress: 1, resolved: 2, closed: 3 } as const;

/**
 * Ids are compared with ===, so 1 and '1' count as different feedback.
 */
export type FeedbackId = string | number;

export interface FeedbackRecord {
  feedback_id: FeedbackId;
  content?: string;
  /** Formatted for display. */
  created_at?: string;
  status?: number;
  /** 1 if there are unread replies. */
  has_unread?: number;
}

export interface FeedbackReply {
  id: string | number;
  /** 0 for the support team. */
  sender_type?: number;
  content?: string;
  images?: string[];
  created_at?: string;
}

export interface FeedbackDetailInfo extends FeedbackRecord {
  category?: string;
  images?: string[];
  replies?: FeedbackReply[];
  reply_count?: number;
}

/**
 * Merges the route into the shared Routes interface, which types the parameters of the detail
 * screen.
 */
declare module '@/services/routes' {
  interface Routes {
    FeedbackDetail: { feedback_id?: FeedbackId } | undefined;
  }
}

interface Message {
  content: string;
  /** URLs of uploaded pictures, or null. */
  images: string[] | null;
}

/**
 * The path 'list' becomes '/api/feedback/list'. Spreading the parameters gives the request an
 * object of its own.
 */
const call = <Answer>(path: string, params: object, texts?: TextFields<Answer>) =>
  request<Answer>({ api: `/api/feedback/${path}`, requestParams: { ...params }, texts });

export const submitFeedback = (params: Message & { category: string }) => call('submit', params);

export const fetchFeedbackList = (params: { cursor: PageCursor; page_count: number }) =>
  call<{ list?: FeedbackRecord[]; cursor?: PageCursor }>('list', params, ['content']);

export const fetchFeedbackDetail = (feedback_id: FeedbackId) =>
  call<FeedbackDetailInfo>('detail', { feedback_id }, ['content']);

export const replyFeedback = (params: Message & { feedback_id: FeedbackId }) =>
  call<FeedbackReply>('reply', params, ['content']);

export const deleteFeedback = (feedback_id: FeedbackId) => call('delete', { feedback_id });

export const fetchFeedbackUnreadCount = () => call<{ unread_count?: number }>('unread_count', {});
