import { makeAutoObservable, observableRef, reaction } from 'mobx';
import { Keyboard } from 'react-native';
import { keepWork, readWork } from '@/services/keptWork';
import { latest } from '@/services/latest';
import { onLifecycle } from '@/services/lifecycle';
import { errorMessage, getRejectCode, ResponseCode, reportFailure } from '@/services/request';
import { UserStore } from '@/services/user';

/** The work that was opened last, by tool. */
const opened = new Map<string, ToolWork<object>>();
const accounts = latest();
onLifecycle('accountChanged', () => {
  accounts.drop();
  for (const [tool, { isPending }] of opened) if (isPending) opened.delete(tool);
});
// A tool that a guest has opened stays open when he logs in.
onLifecycle('accountEntered', () => {
  for (const work of opened.values()) work.showKept();
});

/**
 * The text and the last result of a writing tool. The user has paid for the result, so it stays
 * until the next one has arrived, even if the tool is closed or the phone ends the app.
 */
export class ToolWork<Result extends object> {
  input: string;
  result: Result | undefined;
  isPending = false;
  /** Whether it was opened with another text than the kept one, which stays stored meanwhile. */
  private readonly isGiven: boolean;
  private readonly requests = latest();

  private constructor(
    private readonly tool: string,
    initialText?: string,
  ) {
    const kept = readWork<Result>(tool);
    this.isGiven = !!initialText && initialText !== kept?.input;
    this.input = initialText || kept?.input || '';
    this.result = this.isGiven ? undefined : kept?.result;
    makeAutoObservable<this, 'tool' | 'isGiven' | 'requests'>(
      this,
      { result: observableRef, tool: false, isGiven: false, requests: false },
      { autoBind: true },
    );
    reaction(
      () => this.input,
      (input) => keepWork(tool, { input }),
    );
  }

  /** Returns to a tool that was left while it was working, so that its result appears. */
  static open<Result extends object>(tool: string, initialText?: string): ToolWork<Result> {
    const last = opened.get(tool) as ToolWork<Result> | undefined;
    if (last?.isPending && (!initialText || initialText === last.input)) return last;
    const work = new ToolWork<Result>(tool, initialText);
    opened.set(tool, work);
    return work;
  }

  get canGenerate(): boolean {
    return !this.isPending && !!this.input.trim();
  }

  showKept(): void {
    if (this.isGiven) return;
    const { input = '', result } = readWork<Result>(this.tool) ?? {};
    this.input = input;
    this.result = result;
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
    this.setPending(true);
    keepWork(this.tool, { input: this.input });
    try {
      const result = await ask();
      if (!isWanted()) return undefined;
      if (!result) throw new Error('The response is empty');
      this.setResult(result);
      return result;
    } catch (error) {
      if (!isWanted()) return undefined;
      // Opens the login if that has expired.
      if (getRejectCode(error) === ResponseCode.LOGIN_INVALID) UserStore.shared().checkLogin();
      throw error;
    } finally {
      if (isLatest()) this.setPending(false);
    }
  }

  private setPending(isPending: boolean): void {
    this.isPending = isPending;
  }
}
