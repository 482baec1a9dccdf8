/*
 * Offers transcription tasks and the texts that are generated from their results. Task routes go
 * to the shared task family, directly or with a reshaped answer. A generated text is streamed to
 * the client and then stored under a key made of task and tool. A client without the stream can
 * query that key, which shows whether the text is still being sent, is stored or does not exist.
 */
import { caller } from '../host/accounts.ts';
import { streamText } from '../host/eventStream.ts';
import { jsonStore } from '../host/jsonStore.ts';
import { pageOf } from '../host/pages.ts';
import { ApiError, type Params, type Route, type Routes } from '../host/routes.ts';
import { resolveTaskEnd } from '../host/taskEnds.ts';
import { failNotice, textParseConfiguration } from '../samples/textParse.ts';
import { pictureText } from '../samples/transcript.ts';
import { generators } from '../transcription/generate.ts';
import { tasks } from '../transcription/tasks.ts';

const EXCERPT_LENGTH = 120;

const generated = jsonStore<{ content: unknown }>('text-parse-ai');
/**
 * Keys of the streams being sent right now. They are held in memory only, so a restart forgets
 * them.
 */
const generating = new Set<string>();

function keyOf(params: Params): string {
  // Inherited names such as "constructor" are refused too. The non-null assertion in stream relies
  // on this check.
  if (!Object.hasOwn(generators, String(params.task_type)))
    throw new ApiError(400, '不支持这个工具');
  return `${tasks.get(params).task_id}/${params.task_type}`;
}

/**
 * Ends as selected for the account's next task: "fail" sends an error, "lost" closes the
 * connection.
 */
const stream: Route = async (params, { response }) => {
  const key = keyOf(params);
  // A task without a result is not refused: the generator then gets an empty text and 0 seconds.
  const { result_ori_text: text = '', source_duration: seconds = 0 } = tasks.get(params);
  const end = await resolveTaskEnd(caller(params), {}, params);
  const { language } = (params.params ?? {}) as { language?: string };
  const content = generators[String(params.task_type)]!({ text, seconds, language });
  // An object is streamed as JSON text but stored below as the value itself, so a later query
  // returns the object and not a string.
  const written = typeof content === 'string' ? content : JSON.stringify(content);
  const breaksOff = end === 'fail' || end === 'lost' ? end : undefined;
  generating.add(key);
  // The key is released even if the stream fails; otherwise queries would report status 1 until a
  // restart.
  await streamText(response, written, { breaksOff }).finally(() => generating.delete(key));
  // A stream that broke off stores nothing, so an earlier result under the same key stays
  // available.
  if (breaksOff) return;
  generated.records[key] = { content };
  generated.save();
};

export default {
  '/api/text-parse/config': () => textParseConfiguration,
  '/api/text-parse/task-url/create': tasks.create,
  '/api/text-parse/task-video/create': tasks.create,
  '/api/text-parse/task/query': tasks.query,
  '/api/text-parse/task/record/delete': tasks.remove,
  '/api/text-parse/task/record/list'(params) {
    const { list, cursor } = pageOf(tasks.list(params), params.cursor);
    // Takes the long fields out of the copies for the list and cuts the text to 120 characters.
    // The stored tasks keep theirs.
    const brief = list.map(({ result_srt, result_speaker_text, source_info, ...task }) => ({
      ...task,
      result_ori_text: task.result_ori_text?.slice(0, EXCERPT_LENGTH),
    }));
    return { list: brief, cursor };
  },
  '/api/text-parse/task/fail-notice': (params) =>
    failNotice(tasks.get(params).reason ?? '素材无法处理'),
  '/api/text-parse/asr/subtitle/query': (params) => ({ content: tasks.get(params).result_srt }),
  '/api/text-parse/task/srt/update'(params) {
    const lines = tasks.get(params).result_srt;
    // Covers a task without subtitles as well as an index that is negative, fractional or past the
    // end.
    if (!lines?.[Number(params.index)]) throw new ApiError(400, '这条字幕不存在');
    const text = String(params.text);
    tasks.edit(params, {
      result_srt: lines.map((line, index) => (index === params.index ? { ...line, text } : line)),
    });
  },
  '/api/text-parse/ai-task/stream': stream,
  '/api/text-parse/ai-task/query'(params) {
    const key = keyOf(params);
    // Comes before the lookup, so an older result is not returned while a new one is being sent.
    if (generating.has(key)) return { status: 1, content: null };
    const stored = generated.records[key];
    // Status 2 means that a result is stored, 0 that there is none and none is on its way.
    return { status: stored ? 2 : 0, content: stored?.content ?? null };
  },
  async '/api/ai-tools/ocr'(params) {
    // A selected failure shows up as an empty text here, not as an error.
    const end = await resolveTaskEnd(caller(params), {}, params);
    return { text: end === 'fail' ? '' : pictureText };
  },
} satisfies Routes;
