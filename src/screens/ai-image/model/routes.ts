/** Values from an earlier task to fill the form with. */
export interface Prefill {
  image?: string;
  link_url?: string;
  /** 0 is the link; all other numbers mean the picture. */
  source_tab?: number;
  ratio?: string;
  style?: string;
  other?: string;
  prompt?: string;
  effect_category?: string;
  effect_label?: string;
  effect_prompt?: string;
}

/** `prefill` is ignored without `prefillFromTaskId`. */
export type GeneratorParams = { prefill?: Prefill; prefillFromTaskId?: string } | undefined;

declare module '@/services/routes' {
  interface Routes {
    /** Undefined if a server action opens the screen without parameters. */
    AiImageTaskDetail: { task_id: string; task_type: string } | undefined;
    AiImageTaskRecords: { task_type: string } | undefined;
    TextCreateAiImageProduct: GeneratorParams;
    TextCreateAiImageTushengwanwu: GeneratorParams;
    TextCreateAiImageYijuhuagaitu: GeneratorParams;
    TextCreateAiImageBaokuanfengmian: GeneratorParams;
    TextCreateAiImageJimengqushuiyin: GeneratorParams;
    TextCreateAiImageDoubaoqushuiyin: GeneratorParams;
    TextCreateAiImageDuibiao: GeneratorParams;
  }
}
