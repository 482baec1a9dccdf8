import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { parseJson } from '@/services/json';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { wait } from '@/services/waiting';
import { AiStatus, type AiTaskType, queryAiTask, streamAiTask } from '../../store/api';
import { TextParseResultController } from '../../store/TextParseResultController';

export interface AiTool<Result> {
  type: AiTaskType;
  /** Parses stored content. Returns undefined if it is empty. */
  read(content: unknown): Result | undefined;
  /** Streams JSON, which only serves as a preview. The result is requested at the end. */
  isStructured?: boolean;
  /** Shown until the server returns a result. */
  preset?(): Result | undefined;
  params?(): object;
}

const LOOKUP_TIMEOUT_MS = 10_000;
const STORING_MS = 150;

const showError = (message: string) => showToast(message || '生成失败', { type: 'error' });

/** Runs one AI tool for the visible task: loads the stored result and generates new ones. */
export class AiToolRun<Result> {
  isQuerying = true;
  isBusy = false;
  result: Result | undefined;
  /** Text received so far from the current generation. */
  streamed = '';
  private hasStarted = false;
  private isOpen = true;
  private readonly taskId = TextParseResultController.shared().task?.task_id ?? '';

  constructor(private readonly tool: AiTool<Result>) {
    this.result = tool.preset?.();
    makeAutoObservable<this, 'tool'>(
      this,
      { tool: false, result: observableRef },
      { autoBind: true },
    );
  }

  /** A response after the time-out is still used, unless the user has started a generation. */
  async lookUp(): Promise<void> {
    const endQuerying = (failure?: unknown) => {
      if (failure && this.isQuerying && this.isOpen) reportFailure(failure);
      runInAction(() => (this.isQuerying = false));
    };
    const timer = setTimeout(() => endQuerying(new Error('Timed out')), LOOKUP_TIMEOUT_MS);
    const answer = await queryAiTask(this.taskId, this.tool.type).catch(endQuerying);
    clearTimeout(timer);
    if (this.hasStarted || !this.isOpen) return;
    if (answer?.status === AiStatus.DONE)
      this.finish(this.tool.read(answer.content) ?? this.result);
    if (answer?.status !== AiStatus.GENERATING) return endQuerying();
    runInAction(() => {
      this.isQuerying = false;
      this.isBusy = true;
    });
    this.finish((await this.poll()) ?? this.result);
  }

  async start(): Promise<void> {
    if (this.isBusy) return;
    const { tool, result: previous } = this;
    this.hasStarted = true;
    this.isQuerying = false;
    this.isBusy = true;
    this.result = undefined;
    let failure: string | undefined;
    await streamAiTask(
      this.taskId,
      tool.type,
      { onDelta: this.append, onDone() {}, onError: (message) => (failure = message) },
      tool.params?.(),
    );
    if (!this.isOpen) return;
    // The server rejects a request with an ordinary response, which contains no text.
    if (failure !== undefined || !this.streamed) showError(failure ?? '');
    if (!this.streamed) this.finish(previous);
    else if (!tool.isStructured) this.finish(tool.read(this.streamed));
    else this.finish(failure === undefined ? await this.fetchStored() : undefined);
  }

  /** The stream continues, so that the server stores its result, but errors are no longer shown. */
  close(): void {
    this.isOpen = false;
  }

  private append(piece: string): void {
    this.streamed += piece;
  }

  private finish(result: Result | undefined): void {
    this.result = result;
    this.streamed = '';
    this.isBusy = false;
  }

  private async poll(): Promise<Result | undefined> {
    const answer = await TextParseResultController.shared().createAiTaskQuery(this.tool.type);
    return this.tool.read(answer?.content);
  }

  private async fetchStored(): Promise<Result | undefined> {
    await wait(STORING_MS);
    const answer = await queryAiTask(this.taskId, this.tool.type).catch(() => undefined);
    if (!this.isOpen) return undefined;
    const stored = answer?.status === AiStatus.DONE ? this.tool.read(answer.content) : undefined;
    const awaited = answer?.status === AiStatus.GENERATING ? await this.poll() : stored;
    const result = awaited ?? this.tool.read(parseJson(this.streamed));
    if (!result && this.isOpen) showError('');
    return result;
  }
}
