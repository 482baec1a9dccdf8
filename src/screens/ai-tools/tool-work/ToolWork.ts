import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { Keyboard } from 'react-native';
import {
  type KeptWork,
  keepResult,
  keepWork,
  newWork,
  putInFront,
  readWorks,
  requests,
} from '@/services/keptWork';
import { onLifecycle } from '@/services/lifecycle';
import { errorMessage, getRejectCode, ResponseCode, reportFailure } from '@/services/request';
import { UserStore } from '@/services/user';

/** By tool, the one that was opened last, also after the user has left it. */
export const opened = new Map<string, ToolWork<object>>();
onLifecycle('accountChanged', () => opened.forEach((work) => void work.open()));
// A guest takes along the text that he has opened a tool with.
onLifecycle('accountEntered', () => opened.forEach((work) => void work.open(work.shown.input)));

/**
 * Shows one of a tool's latest works; changing it puts it in front. The user has paid for a result,
 * so it stays until the next one has arrived, even if the tool is closed or the phone ends the app.
 */
export class ToolWork<Result extends object> {
  shown: KeptWork<Result>;
  /** Those that are stored, and the one that is shown. */
  works: KeptWork<Result>[] = [];
  /** Stays in view below a cleared text until the next result. */
  private formerResult: Result | undefined;

  constructor(
    private readonly tool: string,
    text?: string,
    /** Whether a result may be shown with a text that another screen hands over. */
    private readonly fits = (_: Result) => true,
  ) {
    this.shown = newWork(tool);
    this.open(text);
    makeAutoObservable<this, 'fits' | 'formerResult'>(
      this,
      { shown: observableRef, works: observableRef, formerResult: observableRef, fits: false },
      { autoBind: true },
    );
    opened.set(tool, this as unknown as ToolWork<object>);
  }

  get result(): Result | undefined {
    return this.shown.result ?? this.formerResult;
  }

  get isPending(): boolean {
    return requests.has(this.shown.id);
  }

  get canGenerate(): boolean {
    return !this.isPending && !!this.shown.input.trim();
  }

  /** Stays with the shown work if the user has it stored, and otherwise shows `text` or the latest. */
  open(text = ''): void {
    const works = readWorks<Result>(this.tool);
    const isWanted = ({ input, result }: KeptWork<Result>) =>
      !text || (input === text && (!result || this.fits(result)));
    const kept = works.find(({ id }) => id === this.shown.id) ?? works.find(isWanted);
    this.shown = kept ?? newWork(this.tool, text);
    this.works = kept ? works : [this.shown, ...works];
    this.formerResult = undefined;
  }

  /**
   * The shown work is not always stored: a text from another screen only once it is changed or a
   * result is asked for, and a copy of another work no longer.
   */
  private refresh(): void {
    const works = readWorks<Result>(this.tool);
    this.shown = works.find(({ id }) => id === this.shown.id) ?? this.shown;
    this.works = works.includes(this.shown) ? works : [this.shown, ...works];
  }

  /** Leads from the last one back to the first. */
  showEarlier(): void {
    Keyboard.dismiss();
    const { works, shown } = this;
    const next = works[(works.findIndex(({ id }) => id === shown.id) + 1) % works.length]!;
    // Its result may have arrived meanwhile.
    this.shown = readWorks<Result>(this.tool).find(({ id }) => id === next.id) ?? next;
    this.formerResult = undefined;
  }

  change(changes: Partial<KeptWork<Result>>): void {
    this.shown = { ...this.shown, ...changes };
    this.works = putInFront(this.shown, this.works);
    keepWork(this.shown);
  }

  /** Leaves the text and its result as an earlier work. */
  begin(formerResult?: Result): void {
    this.change({ ...newWork(this.tool), result: undefined });
    this.formerResult = formerResult;
  }

  async generate(ask: (text: string) => Promise<Result | undefined>): Promise<void> {
    if (!this.canGenerate) return;
    Keyboard.dismiss();
    try {
      await this.request(() => ask(this.shown.input.trim()));
    } catch (error) {
      reportFailure(error, errorMessage(error, '生成失败，请重试'));
    }
  }

  /**
   * The result goes to the work with this `id`. Resolves with nothing if a newer request has taken
   * its place, or the account has left.
   */
  async request(
    ask: () => Promise<Result | undefined>,
    id = this.shown.id,
  ): Promise<Result | undefined> {
    const own = {};
    const isLatest = () => requests.get(id) === own;
    const isKept = () => readWorks(this.tool).some((work) => work.id === id);
    requests.set(id, own);
    if (id === this.shown.id) this.change({});
    try {
      const result = await ask();
      if (!result) throw new Error('The response is empty');
      keepResult(id, result, !isLatest());
      opened.get(this.tool)?.refresh();
      return isLatest() && isKept() ? result : undefined;
    } catch (error) {
      if (!isLatest() || !isKept()) return undefined;
      // Opens the login if that has expired.
      if (getRejectCode(error) === ResponseCode.LOGIN_INVALID) UserStore.shared().checkLogin();
      throw error;
    } finally {
      if (isLatest()) runInAction(() => requests.delete(id));
    }
  }
}
