/*
 * Connects the picture generators to the shared task handling. The generator table supplies the
 * config, title and price for a task type, and `generate` does the work. Submitting and hiding go
 * straight to the task family, while query and history first move a failure's reason into the
 * result.
 */
import { generators } from '../ai-image/configs.ts';
import { generate } from '../ai-image/generate.ts';
import { pageOf } from '../host/pages.ts';
import { ApiError, type Params, type Routes } from '../host/routes.ts';
import { taskFamily } from '../host/tasks.ts';

/**
 * Checks for an own key, so that inherited names such as `constructor` are rejected like other
 * unknown types.
 */
function generatorOf(taskType: unknown) {
  if (!Object.hasOwn(generators, String(taskType))) throw new ApiError(400, '不支持的任务类型');
  return generators[String(taskType)]!;
}

const tasks = taskFamily({
  name: 'ai-image',
  status: { queued: 0, running: 1, done: 2, failed: 3 },
  // Keeps only these two fields of the request. The copy also turns missing content into an empty
  // object.
  input: (params) => ({
    task_type: String(params.task_type),
    content: { ...(params.content as Params) },
  }),
  title: ({ task_type }) => generatorOf(task_type).config.name,
  price: ({ task_type }) => generatorOf(task_type).price,
  work: ({ task_type, content }, files) => generate(task_type, content, files),
});

/** Tasks of this family contain the reason for a failure in their result. */
const withError = ({ reason, ...task }: { reason?: string }) =>
  reason ? { ...task, result: { error: reason } } : task;

export default {
  '/api/ai-tools/ai-image/config': ({ task_type }) => generatorOf(task_type).config,
  '/api/ai-tools/ai-image/submit': tasks.create,
  async '/api/ai-tools/ai-image/query'(params, exchange) {
    const task = await tasks.query(params, exchange);
    return task && withError(task);
  },
  '/api/ai-tools/ai-image/history'(params) {
    // The app also updates its badge without a login.
    const all = params.token ? tasks.list(params) : [];
    // Filters by type before paging, so that tasks of other types don't take up places on a page.
    const page = pageOf(
      all.filter(({ task_type }) => task_type === params.task_type),
      params.cursor,
      100,
    );
    return { task_list: page.list.map(withError), cursor: page.cursor };
  },
  '/api/ai-tools/ai-image/hide': tasks.remove,
} satisfies Routes;
