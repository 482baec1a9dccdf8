/** The description of a failed task with which the feedback form opens. */
export type TaskFailFeedbackContent = string;

/** A line without a value is left out. */
export type FeedbackLine = [label: string, value: string | undefined];

/** For a line that always stands. */
export const orNone = (value: string | undefined): string => value || '（无）';

export function formatTaskFailFeedback(
  problem: string,
  scene: string,
  lines: readonly FeedbackLine[],
): TaskFailFeedbackContent {
  const all: FeedbackLine[] = [['问题类型', problem], ['来源', scene], ...lines];
  const written = all.filter(([, value]) => value).map(([label, value]) => `【${label}】${value}`);
  return [...written, '', '请协助排查，谢谢。'].join('\n');
}
