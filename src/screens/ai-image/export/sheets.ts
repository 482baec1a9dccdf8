import type { Worksheet } from '@/media';
import { formatDateTime } from '@/services/formatters';

export type DataPickMode = 'random' | 'manual';

export interface ExportedTask {
  sceneLabel: string;
  taskId: string;
  /** Unix seconds. */
  createTime?: number;
  sourceLink?: string;
  ratio?: string;
  style?: string;
}

/** A post composed of a task's results. */
export interface AiImageResultExportParams extends ExportedTask {
  dataPickMode: DataPickMode;
  title: string;
  body: string;
  topicsLine?: string;
  imageUrls: string[];
}

export interface AiImageAllExportParams extends ExportedTask {
  titles: string[];
  bodies: { group?: string; content: string }[];
  topics?: string[];
  imageUrls: string[];
}

/** Creates a worksheet with three common columns at the start. */
const sheetOf = (
  task: ExportedTask,
  name: string,
  widths: number[],
  rows: object[],
): Worksheet => ({
  name,
  widths: [8, 12, 22, ...widths],
  rows: rows.map((row, index) => ({
    序号: index + 1,
    场景: task.sceneLabel,
    任务ID: task.taskId,
    ...row,
  })),
});

const timeColumn = ({ createTime }: ExportedTask) => ({
  生成时间: createTime ? formatDateTime(createTime) : '',
});

const sourceColumns = ({ sourceLink = '', ratio = '', style = '' }: ExportedTask) => ({
  来源链接: sourceLink.trim(),
  画面比例: ratio.trim(),
  平台风格: style.trim(),
});

const imageSheet = (task: ExportedTask, urls: string[]) =>
  sheetOf(
    task,
    '图片明细',
    [10, 60],
    urls.map((url, index) => ({ 图片序号: index + 1, 图片链接: url })),
  );

const hasRows = ({ rows }: Worksheet) => rows.length > 0;

/** Returns an empty array for a post without text. */
export function postSheets(post: AiImageResultExportParams): Worksheet[] {
  const [title, body] = [post.title.trim(), post.body.trim()];
  if (!title && !body) return [];
  const urls = post.imageUrls.filter(Boolean);
  const row = {
    ...timeColumn(post),
    选用数据: post.dataPickMode === 'random' ? '随机选择' : '根据我的选择',
    标题: title,
    正文: body,
    话题: post.topicsLine?.trim() ?? '',
    图片数量: urls.length,
    图片链接: urls.join('\n'),
    ...sourceColumns(post),
  };
  const widths = [20, 12, 28, 54, 24, 10, 60, 40, 12, 14];
  return [sheetOf(post, '发布内容', widths, [row]), imageSheet(post, urls)].filter(hasRows);
}

const dedupeStrings = (texts: string[]): string[] =>
  texts.filter(
    (text, index) =>
      text.trim() && texts.findIndex((other) => other.trim() === text.trim()) === index,
  );

const buildTextRows = (entries: AiImageAllExportParams['bodies']) =>
  entries
    .map(({ group = '', content }) => ({ 分组: group.trim(), 内容: content.trim() }))
    .filter((row) => row.内容);

/** Returns an empty array for a task without results. */
export function materialSheets(task: AiImageAllExportParams): Worksheet[] {
  const titles = dedupeStrings(task.titles).map((title) => ({ 内容: title }));
  const bodies = buildTextRows(task.bodies);
  const topics = buildTextRows((task.topics ?? []).map((content) => ({ content })));
  const urls = dedupeStrings(task.imageUrls);
  const lists = [
    sheetOf(task, '标题库', [40], titles),
    sheetOf(task, '正文库', [14, 60], bodies),
    sheetOf(task, '话题库', [14, 30], topics),
    imageSheet(task, urls),
  ].filter(hasRows);
  if (!lists.length) return [];
  const summary = {
    ...timeColumn(task),
    标题数量: titles.length,
    正文数量: bodies.length,
    话题数量: topics.length,
    图片数量: urls.length,
    ...sourceColumns(task),
  };
  return [sheetOf(task, '导出摘要', [20, 10, 10, 10, 10, 40, 12, 20], [summary]), ...lists];
}
