import { getRejectCode, isDialogShown, ResponseCode } from '@/services/request';
import { Session } from '@/services/user/session';

export interface PollOptions<Task> {
  query(): Promise<Task | undefined>;
  /** Whether the task has ended; status codes differ between the tools. */
  isFinal(task: Task): boolean;
  /** Pause after each response, so that only one query is running at a time. */
  intervalMs: number;
  /** Delay before the first query; none by default. */
  firstAfterMs?: number;
  /** Limit of queries, including failed ones. */
  maxQueries?: number;
  deadlineMs?: number;
  /**
   * Which failed queries to retry. "network": lost connections, up to four in a row, but no error
   * responses. Even "all" gives up when the login has ended or the user has seen a dialog.
   */
  retryOn: 'nothing' | 'network' | 'all';
  /** Called with every response, including the final one. */
  onAnswer?(task: Task): void;
  signal?: AbortSignal;
}

export type PollEnd<Task> =
  | { end: 'final'; task: Task }
  | { end: 'stopped' }
  | { end: 'timeout' }
  | { end: 'failed'; error: unknown };

const MAX_LOST_IN_A_ROW = 5;
const STOPPED = { end: 'stopped' } as const;

const endsLogin = (error: unknown): boolean => {
  const code = getRejectCode(error);
  return code === ResponseCode.LOGIN_INVALID || code === ResponseCode.ACCOUNT_LOGOFF_PENDING;
};

/** Whether the request layer has already reacted, by a dialog or by ending the login. */
export const isRefusalHandled = (error: unknown): boolean =>
  isDialogShown(error) || endsLogin(error);

function isRetried(
  error: unknown,
  retryOn: PollOptions<unknown>['retryOn'],
  failures: number,
): boolean {
  if (retryOn === 'all') return !isDialogShown(error);
  return (
    retryOn === 'network' && getRejectCode(error) === undefined && failures < MAX_LOST_IN_A_ROW
  );
}

/** Polls a task until it has ended. Stops when `signal` aborts or the login changes. */
export function pollTask<Task>(options: PollOptions<Task>): Promise<PollEnd<Task>> {
  const { query, isFinal, intervalMs, firstAfterMs, retryOn, onAnswer, signal } = options;
  const { maxQueries = Number.POSITIVE_INFINITY, deadlineMs = Number.POSITIVE_INFINITY } = options;
  const deadline = Date.now() + deadlineMs;
  const login = Session.shared().generation;
  const isStopped = () => !!signal?.aborted || Session.shared().generation !== login;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const pause = (milliseconds: number) =>
    new Promise<void>((resume) => {
      timer = setTimeout(resume, milliseconds);
    });

  async function poll(): Promise<PollEnd<Task>> {
    if (firstAfterMs && !isStopped()) await pause(firstAfterMs);
    for (let queries = 1, failures = 0; !isStopped(); queries++) {
      if (Date.now() > deadline) return { end: 'timeout' };
      let task: Task | undefined;
      try {
        task = await query();
        failures = 0;
      } catch (error) {
        // Check this before `isStopped()`: this very error has changed the login.
        if (endsLogin(error)) return { end: 'failed', error };
        if (!isStopped() && !isRetried(error, retryOn, ++failures)) return { end: 'failed', error };
      }
      if (isStopped()) break;
      if (task) {
        onAnswer?.(task);
        if (isFinal(task)) return { end: 'final', task };
      }
      if (queries >= maxQueries) return { end: 'timeout' };
      await pause(intervalMs);
    }
    return STOPPED;
  }

  return new Promise((resolve, reject) => {
    const stop = () => {
      clearTimeout(timer);
      resolve(STOPPED);
    };
    signal?.addEventListener('abort', stop);
    poll()
      .then(resolve, reject)
      .finally(() => signal?.removeEventListener('abort', stop));
  });
}
