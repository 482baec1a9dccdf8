import type { SourceInfoItem } from '@/screens/source-parse';
import type { TextParseFailFeedbackInput, TextParseTask } from '@/tasks';

/** Information for the support team about a task, or about the attempt to create one. */
export type FeedbackContext = Pick<
  Partial<TextParseTask>,
  | 'task_id'
  | 'task_title'
  | 'task_type'
  | 'source_url'
  | 'source_duration'
  | 'is_subtitle'
  | 'is_speaker_separate'
>;

export interface FailDetailParams {
  taskId?: string;
  /** Why creating the task failed, if the server sent no notice. */
  createPhaseMessage?: string;
  prefetchedFailNotice?: SourceInfoItem;
  feedbackContext?: FeedbackContext;
}

declare module '@/services/routes' {
  interface Routes {
    TextParseFailDetail: FailDetailParams | undefined;
  }
}

export const feedbackFieldsOf = (
  context: FeedbackContext = {},
): Partial<TextParseFailFeedbackInput> => ({
  taskId: context.task_id,
  taskTitle: context.task_title,
  taskType: context.task_type,
  sourceUrl: context.source_url,
  sourceDurationSec: context.source_duration,
  isSubtitle: context.is_subtitle,
  isSpeakerSeparate: context.is_speaker_separate,
});
