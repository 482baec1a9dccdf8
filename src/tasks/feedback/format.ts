/** Prefilled text of the feedback form, describing a failed task. */
export type TaskFailFeedbackContent = string;

/** A line of the text; left out if it has no value. */
export type FeedbackLine = [label: string, value: string | undefined];

/** For lines that must appear even without a value. */
export const valueOrNone = (value: string | undefined): string => value || '（无）';

export function formatTaskFailFeedback(
  problem: string,
  scene: string,
  lines: readonly FeedbackLine[],
): TaskFailFeedbackContent {
  const all: FeedbackLine[] = [['问题类型', problem], ['来源', scene], ...lines];
  const written = all.filter(([, value]) => value).map(([label, value]) => `【${label}】${value}`);
  return [...written, '', '请协助排查，谢谢。'].join('\n');
}
