import { makeAutoObservable, observableRef, reaction } from 'mobx';
import { Keyboard } from 'react-native';
import { keepWork, readWork } from '@/services/keptWork';
import { latest } from '@/services/latest';
import { onLifecycle } from '@/services/lifecycle';
import { errorMessage, reportFailure } from '@/services/request';

/** By tool, so that a tool which is opened again finds the result that it was left with. */
const pending = new Map<string, unknown>();
const accounts = latest();
onLifecycle('accountChanged', () => {
  accounts.drop();
  pending.clear();
});

/**
 * The text and the last result of a writing tool. The user has paid for the result, so it stays
 * until the next one has arrived, even if the tool is closed or the phone ends the app.
 */
export class ToolWork<Result extends object> {
  input: string;
  result: Result | undefined;
  isPending = false;
  private readonly requests = latest();

  private constructor(
    private readonly tool: string,
    initialText?: string,
  ) {
    const kept = readWork<Result>(tool);
    this.input = initialText || kept?.input || '';
    // With another text, the tool opens without the last result, which stays stored.
    this.result = this.input === (kept?.input ?? '') ? kept?.result : undefined;
    makeAutoObservable<this, 'tool' | 'requests'>(
      this,
      { result: observableRef, tool: false, requests: false },
      { autoBind: true },
    );
    reaction(
      () => this.input,
      (input) => keepWork(tool, { input }),
    );
  }

  static open<Result extends object>(tool: string, initialText?: string): ToolWork<Result> {
    const left = pending.get(tool) as ToolWork<Result> | undefined;
    const isWanted = !initialText || initialText === left?.input;
    return (isWanted && left) || new ToolWork(tool, initialText);
  }

  get canGenerate(): boolean {
    return !this.isPending && !!this.input.trim();
  }

  setInput(text: string): void {
    this.input = text;
  }

  setResult(result: Result | undefined): void {
    this.result = result;
    keepWork(this.tool, { result });
  }

  async generate(ask: (text: string) => Promise<Result | undefined>): Promise<void> {
    if (!this.canGenerate) return;
    Keyboard.dismiss();
    try {
      await this.request(() => ask(this.input.trim()));
    } catch (error) {
      reportFailure(error, errorMessage(error, '生成失败，请重试'));
    }
  }

  /** Resolves with nothing if a newer request or another account has taken its place. */
  async request(ask: () => Promise<Result | undefined>): Promise<Result | undefined> {
    const isLatest = this.requests.begin();
    const isSameAccount = accounts.current();
    const isWanted = () => isLatest() && isSameAccount();
    this.begin();
    try {
      const result = await ask();
      if (!isWanted()) return undefined;
      if (!result) throw new Error('The response is empty');
      this.setResult(result);
      return result;
    } catch (error) {
      if (isWanted()) throw error;
    } finally {
      if (isLatest()) this.end();
    }
  }

  private begin(): void {
    this.isPending = true;
    pending.set(this.tool, this);
    keepWork(this.tool, { input: this.input });
  }

  private end(): void {
    this.isPending = false;
    if (pending.get(this.tool) === this) pending.delete(this.tool);
  }
}
