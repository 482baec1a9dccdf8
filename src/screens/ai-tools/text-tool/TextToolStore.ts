/*
 * Keeps the state of one writing tool: its configuration, the user's settings and the work with
 * text and result. Settings are stored as the user's changes and merged with the module defaults
 * whenever `toolParams` is read, so a new configuration takes effect at once. `handleGenerate`
 * sends the merged values, and `ToolWork` stores the answer.
 */
import { makeAutoObservable } from 'mobx';
import { markdownToPlainText } from '@/components';
import { copy } from '@/services/clipboard';
import { type KeptWork, readWorks } from '@/services/keptWork';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { type AIToolModule, toolItemConfig } from '@/tasks';
import { ToolWork } from '../tool-work/ToolWork';
import { type AIToolAnswer, fetchAIToolAsk } from './api';

/**
 * Rounds a slider's middle down, also below zero: -10 to 5 gives -3. An unlisted kind gives
 * undefined, which keeps the module out of `toolParams`.
 */
function defaultOf({ model_id, min = 0, max = 0 }: AIToolModule): string | undefined {
  switch (model_id) {
    case 'slide_model':
      return String(Math.floor((max + min) / 2));
    case 'single_select_model':
    case 'tab_select_model':
      return '0';
    case 'input_model':
      return '';
    case 'switch_model':
      return 'false';
  }
}

/**
 * Slider limits are inclusive. A select value is an index, so '2' is refused once the list has two
 * items, and an empty list refuses every index from 0 up.
 */
function allows({ model_id, min = 0, max = 0, item_list = [] }: AIToolModule, value: string) {
  if (model_id === 'slide_model') return Number(value) >= min && Number(value) <= max;
  return !model_id.endsWith('select_model') || Number(value) < item_list.length;
}

/** A writing tool, whose texts and settings form are defined by the server. */
export class TextToolStore {
  readonly config;
  readonly work: ToolWork<AIToolAnswer>;
  /**
   * Keeps the result card open after an attempt that brought no result.
   */
  private hasGenerated = false;
  private changes: NonNullable<KeptWork['settings']>;

  constructor(private readonly toolId: string) {
    this.config = toolItemConfig(toolId);
    this.work = new ToolWork(toolId);
    // Takes the settings from the first stored work that has any, which need not be the one shown.
    this.changes = readWorks(toolId).find(({ settings }) => settings)?.settings ?? {};
    makeAutoObservable(this, { config: false, work: false }, { autoBind: true });
  }

  get modules(): AIToolModule[] {
    return this.config.value?.tool_feature_config?.module_list ?? [];
  }

  get toolParams(): Record<string, string> {
    const entries = this.modules.flatMap((module) => {
      const change = this.changes[module.server_key];
      // The kind is compared too, because a server key may return with another control, for which
      // the old value has no meaning.
      const isKept = change && change.kind === module.model_id && allows(module, change.value);
      const value = isKept ? change.value : defaultOf(module);
      return value === undefined ? [] : [[module.server_key, value]];
    });
    return Object.fromEntries(entries);
  }

  get answer(): AIToolAnswer {
    // Hides the former result during a request; after a failure it shows again.
    return (!this.work.isPending && this.work.result) || {};
  }

  get isResultShown(): boolean {
    return this.hasGenerated || this.work.isPending || !!this.work.result;
  }

  async loadConfig(): Promise<void> {
    try {
      await this.config.fetch();
      if (!this.config.value) showToast('配置数据为空', { type: 'error' });
    } catch (error) {
      // A failed reload stays silent while an earlier configuration is in use.
      if (!this.config.value) reportFailure(error, '加载配置失败');
    }
  }

  setParam({ server_key, model_id }: AIToolModule, value: string): void {
    // Builds a new object, as earlier works may still hold the former one.
    this.changes = { ...this.changes, [server_key]: { kind: model_id, value } };
    this.work.change({ settings: this.changes });
  }

  async handleGenerate(): Promise<void> {
    this.hasGenerated = true;
    await this.work.generate(async (content) => {
      const question = { content, tool_params: this.toolParams, item_type: this.toolId };
      const answer = await fetchAIToolAsk(question);
      // Undefined makes `ToolWork` treat an answer without content as a failure and keep the
      // former result.
      return answer?.content ? { ...answer, originalText: content } : undefined;
    });
  }

  handleCopy(): void {
    const { content, content_type } = this.answer;
    if (content) copy(content_type === 'markdown' ? markdownToPlainText(content) : content);
  }

  handleReset(): void {
    this.hasGenerated = false;
    this.work.change({ result: undefined });
  }
}
