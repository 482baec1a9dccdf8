/*
 * Defines what a post must provide for an export, and runs the export of one composed post.
 * exportPost lets the post assemble itself by the chosen mode and then looks at the outcome: a
 * message is shown as a toast, and a usable post goes to the Excel export together with the mode.
 * The remaining helpers are shared by the classes that implement Post.
 */
import { copy } from '@/services/clipboard';
import { showToast } from '@/services/overlays';
import { shuffle } from '@/services/shuffle';
import type { AiImageTask } from '@/tasks';
import { exportAiImageResultToExcel } from '../../export/exportToExcel';
import type {
  AiImageAllExportParams,
  AiImageResultExportParams,
  DataPickMode,
} from '../../export/sheets';
import { KINDS, type Kind } from '../../model/kinds';

/** A post composed of a task's results. */
export type AssembledPost = Omit<AiImageResultExportParams, 'dataPickMode'>;

/** The results of a task, with the user's selection. */
export interface Post {
  /** Returns an error message if something is not selected yet. */
  assemblePicked(): AssembledPost | string;
  /**
   * Ignores the selection. Title and body are empty if the results offer none.
   */
  assembleAtRandom(): AssembledPost;
  readonly everything: AiImageAllExportParams;
}

export const NO_TITLE_PICKED = '请先在标题中选中一条';
export const NO_BODY = '当前正文为空';

export const exportedTask = (kind: Kind, { task_id, create_time }: AiImageTask) => ({
  sceneLabel: KINDS[kind].name,
  taskId: task_id,
  createTime: create_time,
});

/**
 * Settles after the export has finished, so a caller can show progress until then. A toast instead
 * of an export also counts as finished, not as a failure.
 */
export async function exportPost(post: Post, dataPickMode: DataPickMode): Promise<void> {
  const assembled = dataPickMode === 'manual' ? post.assemblePicked() : post.assembleAtRandom();
  if (typeof assembled === 'string') showToast(assembled, { type: 'info' });
  else if (!assembled.title && !assembled.body) showToast('没有可组装的文案', { type: 'info' });
  else await exportAiImageResultToExcel({ ...assembled, dataPickMode });
}

export const copyPicked = (text: string) => copy(text, { toastText: '已选中并复制' });

/**
 * Gives 0 to count - 1, and 0 for an empty list. pickSome adds one, so at most 3 of 5 entries
 * means one to three.
 */
const randomBelow = (count: number) => Math.floor(Math.random() * count);

/**
 * For an empty list this reads index 0, which gives undefined.
 */
export const pickRandom = <T>(list: readonly T[]): T | undefined => list[randomBelow(list.length)];

/** Returns a random selection of one to `most` entries. */
export const pickSome = <T>(list: readonly T[], most = list.length): T[] =>
  shuffle(list).slice(0, 1 + randomBelow(Math.min(most, list.length)));
