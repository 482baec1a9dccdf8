/**
 * Lists the generators with their names and routes, and maps type names from the server or a route
 * to them. `findKind` reports an unknown type as undefined, while `kindOf` replaces it for screens
 * that must show something.
 */
export const JIMENG_QUSHUIYIN_TASK_TYPE = 'jimengqushuiyin';
export const DOUBAO_QUSHUIYIN_TASK_TYPE = 'doubaoqushuiyin';

/** The generators by their `task_type` on the server. */
export const KINDS = {
  product: { name: 'AI产品图文', route: 'TextCreateAiImageProduct' },
  tushengwanwu: { name: '图生万物', route: 'TextCreateAiImageTushengwanwu' },
  yijuhuagaitu: { name: '一句话改图', route: 'TextCreateAiImageYijuhuagaitu' },
  baokuanfengmian: { name: '爆款封面', route: 'TextCreateAiImageBaokuanfengmian' },
  jimengqushuiyin: { name: '即梦去水印', route: 'TextCreateAiImageJimengqushuiyin' },
  doubaoqushuiyin: { name: '豆包去水印', route: 'TextCreateAiImageDoubaoqushuiyin' },
  duibiaotuwen: { name: '对标图文', route: 'TextCreateAiImageDuibiao' },
} as const;

/**
 * `summaryPieces` and `rowOf` switch over this without a default, so a new key needs a case in
 * both.
 */
export type Kind = keyof typeof KINDS;

export function findKind(taskType = ''): Kind | undefined {
  // Name in old tasks.
  if (taskType === 'mengqushuiyin') return JIMENG_QUSHUIYIN_TASK_TYPE;
  return Object.hasOwn(KINDS, taskType) ? (taskType as Kind) : undefined;
}

/** Unknown types are shown as comparison posts. */
export const kindOf = (taskType: string | undefined): Kind => findKind(taskType) ?? 'duibiaotuwen';
