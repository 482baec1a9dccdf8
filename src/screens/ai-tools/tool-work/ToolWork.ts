import { makeAutoObservable, observableRef } from 'mobx';
import { Keyboard } from 'react-native';
import {
  findGivenWork,
  findLastWork,
  type KeptWork,
  keepWork,
  openWork,
  readWork,
} from '@/services/keptWork';
import { latest } from '@/services/latest';
import { onLifecycle } from '@/services/lifecycle';
import { errorMessage, getRejectCode, ResponseCode, reportFailure } from '@/services/request';
import { UserStore } from '@/services/user';

/** The works that were opened last, and those that wait for a result. */
const opened = new Set<ToolWork<object>>();
const accounts = latest();
onLifecycle('accountChanged', () => {
  accounts.drop();
  for (const work of opened) if (work.isPending) opened.delete(work);
});
// A tool that a guest has opened stays open when he logs in.
onLifecycle('accountEntered', () => {
  for (const work of opened) work.showKept();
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
    /** What the user enters is kept under this key. */
    private readonly key: string,
    { input, result }: KeptWork<Result>,
  ) {
    this.input = input;
    this.result = result;
    makeAutoObservable<this, 'tool' | 'key' | 'requests'>(
      this,
      { result: observableRef, tool: false, key: false, requests: false },
      { autoBind: true },
    );
  }

  /**
   * Returns to a tool that was left while it was working, so that its result appears. A text from
   * another screen and what the user enters in the tool itself are two works.
   */
  static open<Result extends object>(tool: string, initialText = ''): ToolWork<Result> {
    const key = initialText ? findGivenWork(tool, initialText) : findLastWork(tool);
    const others = [...opened].filter((work) => work.tool === tool) as ToolWork<Result>[];
    const pending = others.find((work) => work.isPending && work.key === key);
    for (const work of others) if (!work.isPending || work === pending) opened.delete(work);
    const kept = openWork<Result>(key);
    const content = { ...kept, input: kept?.input || initialText };
    const work = pending ?? new ToolWork<Result>(tool, initialText ? key : tool, content);
    opened.add(work);
    return work;
  }

  /** The one that the user is looking at. */
  static last<Result extends object>(tool: string): ToolWork<Result> | undefined {
    return [...opened].findLast((work) => work.tool === tool) as ToolWork<Result> | undefined;
  }

  get canGenerate(): boolean {
    return !this.isPending && !!this.input.trim();
  }

  showKept(): void {
    if (this.key !== this.tool) return;
    const { input = '', result } = openWork<Result>(findLastWork(this.tool)) ?? {};
    this.input = input;
    this.result = result;
  }

  setInput(text: string): void {
    this.input = text;
    this.keepInput();
  }

  private keepInput(): void {
    const { key, input, result } = this;
    // The work on a text from another screen may have been opened as the tool's own.
    keepWork(key, { result, ...readWork(key), input });
  }

  setResult(result: Result | undefined): void {
    this.result = result;
    keepWork(this.key, { input: this.input, result });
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
    this.keepInput();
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
