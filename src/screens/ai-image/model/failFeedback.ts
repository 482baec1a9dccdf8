/*
 * Builds the texts that explain a failed task: the reason for the detail screen and the initial
 * text of the feedback form. Content and result are read through the checking helpers, so a
 * missing field gives an empty string instead of an exception. Empty pieces stay in the lists
 * until one filter removes them before joining.
 */
import { type AiImageTask, formatTaskFailFeedback } from '@/tasks';
import { cutTo, type Fields, fieldsOf, firstText, linkOf, textOf } from './content';
import { findKind, KINDS, type Kind } from './kinds';

/**
 * With error ' ' and message ' why ' the result is 'why'. An empty result means that no reason is
 * known, and the callers then show a text of their own.
 */
export function getAiImageFailReasonText(task: AiImageTask): string {
  const { error, message } = fieldsOf(task.result);
  return textOf(error) || textOf(message);
}

const piece = (label: string, value: string) => value && `${label}：${value}`;

/** Prefers `own`, even if it is empty. */
const ownText = (own: unknown, other: unknown) => textOf(typeof own === 'string' ? own : other);

function summaryPieces(kind: Kind, content: Fields): string[] {
  const { prompt, effect_prompt } = content;
  const hasImage = !!textOf(content.image);
  const ratio = piece('画面比例', firstText(content.ratio));
  const note = piece('补充说明', cutTo(textOf(content.other), 200));
  const link = piece('链接', cutTo(linkOf(content), 120));
  const reference = hasImage ? '已上传参考图' : '未上传参考图';
  const withoutImage = link ? '通过链接解析素材' : '未提供图片或链接';
  // A picture wins over a link in this piece, even if the task has both.
  const source = hasImage ? reference : withoutImage;

  switch (kind) {
    case 'product':
      return [ratio, note, hasImage ? '已上传产品图' : '未上传产品图'];
    case 'yijuhuagaitu':
      return [ratio, piece('自定义描述', cutTo(ownText(prompt, effect_prompt), 200)), reference];
    case 'tushengwanwu':
      return [
        ratio,
        piece('效果分类', textOf(content.effect_category)),
        piece('效果项', textOf(content.effect_label)),
        piece('提示词', cutTo(ownText(effect_prompt, prompt), 120)),
        reference,
      ];
    case 'baokuanfengmian':
      return [ratio, piece('画面风格', firstText(content.style)), note, link, source];
    case 'jimengqushuiyin':
    case 'doubaoqushuiyin':
      return [link, source];
    case 'duibiaotuwen':
      return [link, ratio, piece('风格', firstText(content.style))];
  }
}

/** Initial text of the feedback form for a failed task. */
export function buildAiImageHistoryFailFeedbackContent(
  task: AiImageTask,
  taskType: string,
): string {
  // `findKind` has no default, unlike `kindOf`, so an unknown type keeps its raw name in the form
  // and gets no summary.
  const kind = findKind(taskType);
  const name = kind && KINDS[kind].name;
  const pieces = kind ? summaryPieces(kind, fieldsOf(task.content)) : [];
  return formatTaskFailFeedback('AI图文生成失败', `${name ?? 'AI图文'}历史记录`, [
    ['任务ID', String(task.task_id)],
    ['任务类型', name ?? taskType],
    ['失败原因', getAiImageFailReasonText(task) || '未返回具体原因'],
    ['提交信息', pieces.filter(Boolean).join('；') || '（无额外信息）'],
  ]);
}
