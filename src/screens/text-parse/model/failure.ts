import type { SourceInfoItem } from '@/screens/source-parse';
import type { TextParseFailFeedbackInput, TextParseTask } from '@/tasks';

/** What support is told of a task, or of the attempt to create one. */
export type FeedbackContext = Pick<
  TextParseTask,
  | 'task_title'
  | 'task_type'
  | 'source_url'
  | 'source_duration'
  | 'is_subtitle'
  | 'is_speaker_separate'
>;

export interface FailDetailParams {
  taskId?: string;
  /** Why no task came about, when the server sent no notice. */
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
  taskTitle: context.task_title,
  taskType: context.task_type,
  sourceUrl: context.source_url,
  sourceDurationSec: context.source_duration,
  isSubtitle: context.is_subtitle,
  isSpeakerSeparate: context.is_speaker_separate,
});

/** The app's own errors speak Chinese; those of sockets and libraries would tell the user nothing. */
export function messageForUser(error: unknown, fallback: string): string {
  const message = error instanceof Error ? error.message.trim() : '';
  return /[\u4e00-\u9fff]/.test(message) ? message : fallback;
}
