import { randomBytes } from 'node:crypto';
import { type Account, caller, userInfo } from './accounts.ts';
import { charge, refund } from './credits.ts';
import { jsonStore } from './jsonStore.ts';
import { pageOf } from './pages.ts';
import { ApiError, type Params, type Route, type Routes } from './routes.ts';
import { resolveTaskEnd, type TaskEnd } from './taskEnds.ts';
import {
  ensureResult,
  readResult,
  removeResult,
  type TaskFiles,
  type TaskResult,
} from './taskResults.ts';

type State = 'queued' | 'running' | 'done' | 'failed';

export interface TaskFamily<Input, Result> {
  /** Name of the file that stores the tasks. */
  name: string;
  /** Title of a charge in the ledger. */
  title: string | ((input: Input) => string);
  price: number | ((input: Input) => number);
  /** The app's number for each state. */
  status: Record<State, number>;
  statusField?: 'status' | 'task_status';
  /** Fields of a new task's record. */
  input(params: Params): Input;
  /**
   * Fields that are added when the task is done. Throwing a `TaskFailure` fails the task with that
   * reason.
   */
  work(input: Input, files: TaskFiles, account: Account): Result | Promise<Result>;
}

interface Task<Input> {
  id: string;
  owner: string;
  /** Unix time in milliseconds. */
  created: number;
  end: TaskEnd;
  input: Input;
  edits?: object;
  chargeId?: string;
  queriesToLose: number;
}

const QUEUED_MS = 1000;
const USUAL_MS = 3000;
const durations: Partial<Record<TaskEnd, number>> = {
  instant: 0,
  slow: 30_000,
  never: Number.POSITIVE_INFINITY,
};

/**
 * Tasks of one family. The state is derived from a task's age, so that there are no timers that a
 * restart could lose.
 */
export function taskFamily<Input extends object, Result extends object>(
  family: TaskFamily<Input, Result>,
) {
  const tasks = jsonStore<Task<Input>>(`tasks-${family.name}`);

  const work = ({ id, input }: Task<Input>, account: Account) =>
    ensureResult(id, (files) => family.work(input, files, account));

  function outcomeOf(task: Task<Input>, account: Account): TaskResult<Result> | undefined {
    if (Date.now() - task.created < (durations[task.end] ?? USUAL_MS)) return undefined;
    if (task.end === 'fail') return { reason: '素材处理失败，请更换素材后重试' };
    void work(task, account);
    return readResult(task.id);
  }

  function recordOf(task: Task<Input>, account: Account) {
    const outcome = outcomeOf(task, account);
    let state: State = Date.now() - task.created < QUEUED_MS ? 'queued' : 'running';
    if (outcome) state = 'result' in outcome ? 'done' : 'failed';
    if (state === 'failed' && task.chargeId) refund(account, task.chargeId);
    const gained = outcome && 'result' in outcome ? outcome.result : outcome;
    const record = {
      ...task.input,
      ...(gained as Partial<Result> & { reason?: string }),
      ...task.edits,
      task_id: task.id,
      create_time: Math.floor(task.created / 1000),
    };
    return Object.assign(record, { [family.statusField ?? 'status']: family.status[state] });
  }

  function find(params: Params) {
    const account = caller(params);
    const task = tasks.records[String(params.task_id)];
    if (task?.owner !== account.user_code) throw new ApiError(404, '任务不存在或已删除');
    return { task, account };
  }

  async function create(params: Params) {
    const account = caller(params);
    const input = family.input(params);
    const end = await resolveTaskEnd(account, input, params);
    const { price, title } = family;
    const paid = charge(
      account,
      typeof price === 'function' ? price(input) : price,
      typeof title === 'function' ? title(input) : title,
    );
    const id = `t${randomBytes(8).toString('hex')}`;
    const task = { id, owner: account.user_code, created: Date.now(), end, input };
    const kept = { ...task, chargeId: paid?.id, queriesToLose: end === 'lost' ? 2 : 0 };
    tasks.records[id] = kept;
    tasks.save();
    if (end === 'instant') await work(kept, account);
    else if (end !== 'fail' && end !== 'never') void work(kept, account);
    // The app updates its balance from any response that contains the user.
    return { task_id: id, user_info: userInfo(account) };
  }

  /** Returns the record of one of the caller's tasks. */
  function get(params: Params) {
    const { task, account } = find(params);
    return recordOf(task, account);
  }

  const query: Route = (params, { response }) => {
    const { task, account } = find(params);
    // Includes the user, because a failed task has just been refunded.
    if (!task.queriesToLose) return { ...get(params), user_info: userInfo(account) };
    task.queriesToLose--;
    // Sends a part of the response before disconnecting, because clients automatically repeat a
    // request without any response.
    response.writeHead(200, { 'content-length': 2 });
    return new Promise((sent) => response.write(' ', sent)).then(() => void response.destroy());
  };

  /** Returns the caller's records, sorted from newest to oldest. */
  function list(params: Params) {
    const account = caller(params);
    return Object.values(tasks.records)
      .filter(({ owner }) => owner === account.user_code)
      .map((task) => recordOf(task, account))
      .reverse();
  }

  function history(params: Params) {
    const page = pageOf(list(params), params.cursor);
    return { task_list: page.list, cursor: page.cursor };
  }

  /** Changes fields of one of the caller's tasks, e.g. when its result is edited. */
  function edit(params: Params, changes: Partial<Input & Result>): void {
    const { task } = find(params);
    task.edits = { ...task.edits, ...changes };
    tasks.save();
  }

  async function remove(params: Params): Promise<void> {
    // Reads the task first, because that refunds a failure that nobody has seen yet.
    const { task_id } = get(params);
    delete tasks.records[task_id];
    tasks.save();
    await removeResult(task_id);
  }

  /** Creates the four routes that most families have below a common prefix. */
  const routes = (prefix: string): Routes => ({
    [`${prefix}create`]: create,
    [`${prefix}query`]: query,
    [`${prefix}history`]: history,
    [`${prefix}delete`]: remove,
  });

  return { create, get, query, list, history, edit, remove, routes };
}
