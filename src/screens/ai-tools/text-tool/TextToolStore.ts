import { makeAutoObservable, reaction, runInAction } from 'mobx';
import { Keyboard } from 'react-native';
import { markdownToPlainText } from '@/components';
import { copy } from '@/services/clipboard';
import { keepWork, readWork } from '@/services/keptWork';
import { showToast } from '@/services/overlays';
import { errorMessage, reportFailure } from '@/services/request';
import { type AIToolModule, toolItemConfig } from '@/tasks';
import { type AIToolAnswer, fetchAIToolAsk } from './api';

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

function allows({ model_id, min = 0, max = 0, item_list = [] }: AIToolModule, value: string) {
  if (model_id === 'slide_model') return Number(value) >= min && Number(value) <= max;
  return !model_id.endsWith('select_model') || Number(value) < item_list.length;
}

/** A writing tool, whose texts and settings form are defined by the server. */
export class TextToolStore {
  readonly config;
  inputText: string;
  loading = false;
  isResultShown = false;
  answer: AIToolAnswer = {};
  /** The user's settings with the type of their control, because the form can change meanwhile. */
  private readonly changes = new Map<string, { kind: string; value: string }>();

  constructor(private readonly toolId: string) {
    this.config = toolItemConfig(toolId);
    this.inputText = readWork(toolId)?.input ?? '';
    makeAutoObservable(this, { config: false }, { autoBind: true });
    reaction(
      () => this.inputText,
      (input) => keepWork(toolId, { input }),
    );
  }

  get modules(): AIToolModule[] {
    return this.config.value?.tool_feature_config?.module_list ?? [];
  }

  get toolParams(): Record<string, string> {
    const entries = this.modules.flatMap((module) => {
      const change = this.changes.get(module.server_key);
      const isKept = change && change.kind === module.model_id && allows(module, change.value);
      const value = isKept ? change.value : defaultOf(module);
      return value === undefined ? [] : [[module.server_key, value]];
    });
    return Object.fromEntries(entries);
  }

  get canGenerate(): boolean {
    return !this.loading && !!this.inputText.trim();
  }

  async loadConfig(): Promise<void> {
    try {
      await this.config.fetch();
      if (!this.config.value) showToast('配置数据为空', { type: 'error' });
    } catch (error) {
      if (!this.config.value) reportFailure(error, '加载配置失败');
    }
  }

  setInputText(text: string): void {
    this.inputText = text;
  }

  setParam({ server_key, model_id }: AIToolModule, value: string): void {
    this.changes.set(server_key, { kind: model_id, value });
  }

  async handleGenerate(): Promise<void> {
    if (!this.canGenerate) return;
    Keyboard.dismiss();
    // Keeps the previous result, which the user has paid for, if the request fails.
    let { answer } = this;
    this.answer = {};
    this.loading = true;
    this.isResultShown = true;
    try {
      const question = { content: this.inputText.trim(), tool_params: this.toolParams };
      const fresh = await fetchAIToolAsk({ ...question, item_type: this.toolId });
      if (fresh?.content) answer = fresh;
      else showToast('生成失败，请重试', { type: 'error' });
    } catch (error) {
      reportFailure(error, errorMessage(error, '生成失败，请重试'));
    }
    runInAction(() => {
      this.answer = answer;
      this.loading = false;
    });
  }

  handleCopy(): void {
    const { content, content_type } = this.answer;
    if (content) copy(content_type === 'markdown' ? markdownToPlainText(content) : content);
  }

  handleReset(): void {
    this.isResultShown = false;
    this.answer = {};
  }
}
