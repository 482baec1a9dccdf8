import { makeAutoObservable } from 'mobx';
import { Keyboard } from 'react-native';
import { copy, paste } from '@/services/clipboard';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { ToolWork } from '../../tool-work/ToolWork';
import {
  aiFixSensitiveWords,
  detectSensitiveWords,
  FindingType,
  type HighlightPosition,
} from '../api';
import { FilterStore } from './FilterStore';
import { showLoadingModal } from './LoadingModal';

export interface Report {
  /** The checked text, or the corrected one after an AI fix. */
  text: string;
  positions: HighlightPosition[];
  /** Content of the input when the request started. */
  inputText: string;
}

const detecting = {
  dialog: {
    title: '检测中...',
    description: '正在检测文案违禁词，请稍候',
    footerText: '检测中...',
  },
  failure: '检测失败，请重试',
};
const fixing = {
  dialog: { title: 'AI 修复中...', description: '正在为您优化文案内容', footerText: '修复中...' },
  failure: 'AI 修复失败，请稍后重试',
};

const isFinding = ({ type }: HighlightPosition) =>
  type === FindingType.FORBIDDEN || type === FindingType.SENSITIVE;

export class CheckStore {
  readonly filters = new FilterStore();
  readonly work: ToolWork<Report>;
  private isOpen = true;

  constructor(initialText?: string) {
    // A report on another text, such as a corrected one, would be wrong about a script.
    this.work = new ToolWork('forbidden', initialText, ({ text }) => text === initialText);
    makeAutoObservable(this, { work: false }, { autoBind: true });
  }

  get inputText(): string {
    return this.work.shown.input;
  }

  get report(): Report | undefined {
    return this.work.result;
  }

  /** Sets the text from the clipboard or the batch screen, and hides the old report. */
  takeText(text: string): void {
    if (!text) return;
    // The user may have moved to another text while the batch screen was opening.
    if (this.report || !text.startsWith(this.inputText)) this.work.begin();
    this.work.change({ input: text });
    this.filters.close();
  }

  async handlePaste(): Promise<void> {
    const text = await paste(false);
    if (!text) return;
    const typed = this.inputText;
    const needsBreak = typed && !typed.endsWith('\n') && !text.startsWith('\n');
    this.takeText(typed + (needsBreak ? '\n' : '') + text);
  }

  async handleDetect(): Promise<Report | undefined> {
    const { inputText } = this;
    if (!inputText.trim()) return void showToast('请输入内容后再检测');
    Keyboard.dismiss();
    this.filters.close();
    return this.makeReport(detecting, () => this.detect(inputText, inputText));
  }

  /** Copies a corrected text as the report shows it, also after the input was changed. */
  handleCopy(): void {
    const { report, inputText } = this;
    const text = (!this.isFixed && inputText) || report?.text;
    if (text) copy(text, { toastText: '内容已复制' });
  }

  async handleBatchModify(): Promise<void> {
    const report = this.currentReport ?? (await this.handleDetect());
    if (!report) return;
    if (!report.positions.some(isFinding)) return showToast('没有发现违禁词');
    navigate('AIVioBatchModify', {
      ...this.filters.keys,
      text: report.text,
      initialDetectResult: { highlight_positions: report.positions },
    });
  }

  async handleAIModify(): Promise<void> {
    const { id } = this.work.shown;
    const report = this.currentReport ?? (await this.handleDetect());
    if (!report) return;
    if (!report.positions.length) return showToast('没有发现违禁词');
    const sensitive_words = report.positions.map(({ word = '' }) => word);
    const fix = async () => {
      const answer = await aiFixSensitiveWords({ text: report.text, sensitive_words });
      return answer?.fixed_text ? this.detect(answer.fixed_text, report.inputText) : undefined;
    };
    const fixed = await this.makeReport(fixing, fix, id);
    if (fixed) showToast('已完成 AI 修复并重新检测');
  }

  /** A running request goes on, but no longer opens anything. */
  unload(): void {
    this.isOpen = false;
  }

  /** Whether the report is on a text that AI has corrected. */
  private get isFixed(): boolean {
    return this.report?.text !== this.report?.inputText;
  }

  /** The report, or undefined if the text has changed since. */
  private get currentReport(): Report | undefined {
    return this.report?.inputText === this.inputText ? this.report : undefined;
  }

  private async detect(text: string, inputText: string): Promise<Report | undefined> {
    const result = await detectSensitiveWords({ text, ...this.filters.keys });
    return result && { text, inputText, positions: result.highlight_positions ?? [] };
  }

  /** The user can close the dialog and start again, which replaces this request. */
  private async makeReport(
    texts: typeof detecting,
    work: () => Promise<Report | undefined>,
    id?: string,
  ) {
    const dialog = showLoadingModal(texts.dialog);
    try {
      const report = await this.work.request(work, id);
      return this.isOpen ? report : undefined;
    } catch (error) {
      if (this.isOpen) reportFailure(error, texts.failure);
    } finally {
      dialog.hide();
    }
  }
}
