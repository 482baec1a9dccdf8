/** The form of an earlier task. */
export interface Prefill {
  image?: string;
  link_url?: string;
  /** 0 is the link, any other number the picture. */
  source_tab?: number;
  ratio?: string;
  style?: string;
  other?: string;
  prompt?: string;
  effect_category?: string;
  effect_label?: string;
  effect_prompt?: string;
}

/** A prefill counts only with its task's id. */
export type GeneratorParams = { prefill?: Prefill; prefillFromTaskId?: string } | undefined;

declare module '@/services/routes' {
  interface Routes {
    /** An action of the server may open these two without their parameters. */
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
