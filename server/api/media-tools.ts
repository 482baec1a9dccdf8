/*
 * Exposes the image tools and four families of media tasks. `routesOf` takes the routes that a
 * family defines under its prefix and adds a history, which filters the family's tasks and then
 * pages them.
 */
import { pageOf } from '../host/pages.ts';
import type { Params, Routes } from '../host/routes.ts';
import { denoisings, removals, separations, translations } from '../media-tools/families.ts';
import { processImage } from '../media-tools/imageTools.ts';

interface Family<Task> {
  routes(prefix: string): Routes;
  list(params: Params): Task[];
}

/** The app also updates its badges without a login, so return no tasks then. */
function routesOf<Task>(
  prefix: string,
  family: Family<Task>,
  { pageSize = 10, matches = (_task: Task, _cursor: Params): boolean => true } = {},
): Routes {
  function history(params: Params) {
    // The cursor also carries filters: `matches` reads `media_type` from it. Copying makes it an
    // empty object when the request has none.
    const cursor = { ...(params.cursor as Params) };
    const tasks = params.token ? family.list(params).filter((task) => matches(task, cursor)) : [];
    const page = pageOf(tasks, cursor, pageSize);
    return { task_list: page.list, cursor: page.cursor };
  }
  return { ...family.routes(prefix), [`${prefix}history`]: history };
}

export default {
  '/api/ai-tools/img-tools': processImage,
  // The app never requests a second page.
  ...routesOf('/api/ai-tools/image-translate/', translations, { pageSize: 100 }),
  ...routesOf('/api/voice-separation/task/', separations),
  ...routesOf('/api/voice-denoise/task/', denoisings),
  ...routesOf('/api/voice-remover/task/', removals, {
    // Without a media type, the history contains the tasks of all types.
    matches: (task, { media_type }) => media_type == null || task.media_type === media_type,
  }),
} satisfies Routes;
