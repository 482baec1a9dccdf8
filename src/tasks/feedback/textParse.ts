import { formatDuration } from '@/services/formatters';
import { TextParseStatus, type TextParseTask } from '../api/textParse';
import { formatTaskFailFeedback } from './format';

export interface TextParseFailFeedbackInput {
  /** Screen on which the user saw the failure. */
  scene: string;
  taskId?: string;
  taskTitle?: string;
  taskType?: string;
  sourceUrl?: string;
  sourceDurationSec?: number;
  isSubtitle?: number;
  isSpeakerSeparate?: number;
  /** The reason given by the task. */
  failReason?: string;
  /** Text of the failure notice, or the error message if the task was not created. */
  failNoticeSummary?: string;
}

const typeLabels = new Map([
  ['video', '视频转文字'],
  ['audio', '音频转文字'],
  ['link', '链接转文字'],
  ['float', '录屏转文字'],
]);

export const formatTextParseTaskTypeLabel = (taskType?: string): string =>
  taskType ? (typeLabels.get(taskType) ?? taskType) : '未知';

const trimmed = (text: unknown): string => (typeof text === 'string' ? text.trim() : '');

export const extractTextParseQueryFailReason = (task?: TextParseTask | null): string | undefined =>
  (task?.task_status === TextParseStatus.FAILED && trimmed(task.reason)) || undefined;

export const summarizeTextParseFailNoticeList = (
  list: readonly { type?: string; text?: unknown }[] = [],
): string =>
  list
    .map((block) => (block?.type === 'text' ? trimmed(block.text) : ''))
    .filter(Boolean)
    .join('\n')
    .slice(0, 2000);

function describeSettings(input: TextParseFailFeedbackInput): string {
  const { isSubtitle, isSpeakerSeparate, sourceDurationSec = 0 } = input;
  const onOrOff = (flag?: number) => (flag === 1 ? '开' : '关');
  const settings = `生成字幕：${onOrOff(isSubtitle)}；区分发言人：${onOrOff(isSpeakerSeparate)}`;
  return sourceDurationSec > 0
    ? `${settings}；素材时长：${formatDuration(sourceDurationSec)}`
    : settings;
}

export function buildTextParseFailFeedbackContent(input: TextParseFailFeedbackInput) {
  const reason = trimmed(input.failReason);
  const summary = trimmed(input.failNoticeSummary);
  const source = trimmed(input.sourceUrl);
  return formatTaskFailFeedback('转文字转写失败', input.scene, [
    ['任务ID', trimmed(input.taskId) || '（创建失败，无任务ID）'],
    ['标题', input.taskTitle],
    ['任务类型', input.taskType && formatTextParseTaskTypeLabel(input.taskType)],
    ['失败原因', reason || summary.slice(0, 900) || '未返回具体原因，请补充失败现象与素材情况'],
    ['设置', describeSettings(input)],
    ['资源', source.length > 200 ? `${source.slice(0, 200)}…` : source],
    ['失败说明摘要', reason && reason !== summary ? summary.slice(0, 1200) : undefined],
  ]);
}
