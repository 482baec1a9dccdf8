/*
 * Runs speech synthesis as tasks that are paid with a character quota. Creating a task parses the
 * order and compares its count with the remaining characters, and the task consumes them once the
 * audio is done. Queries and the history both show task records in the form that toRecord gives
 * them. The other routes answer with configuration, the quota and lookups for single words.
 */
import { parseSynthesisOrder } from '../dubbing/order.ts';
import { consume, nextRenewal, quotaOf } from '../dubbing/quota.ts';
import { synthesize } from '../dubbing/synthesize.ts';
import { defaultVoice } from '../dubbing/voices.ts';
import { readNumber, synonymsOf, wordTonesOf } from '../dubbing/words.ts';
import { caller } from '../host/accounts.ts';
import { pageOf } from '../host/pages.ts';
import { ApiError, type Routes } from '../host/routes.ts';
import { taskFamily } from '../host/tasks.ts';
import { picture } from '../pictures/picture.ts';
import { voiceGroups } from '../samples/voices.ts';

/** For texts from this length on, the app offers to leave the task in the background. */
const LONG_TEXT = 300;

const tasks = taskFamily({
  name: 'dubbing',
  title: '配音合成',
  // Paid with the character quota instead of credits.
  price: 0,
  status: { queued: 0, running: 0, done: 1, failed: 2 },
  statusField: 'task_status',
  input: parseSynthesisOrder,
  async work(order, files, account) {
    const result = await synthesize(order, files, account);
    // Comes after synthesize has finished, so a synthesis that throws consumes nothing.
    consume(account, order.consumed_char_count);
    return result;
  },
});

type TaskRecord = ReturnType<typeof tasks.get>;

/**
 * A reason marks a failure: it is renamed to fail_reason, and the count is shown as 0 because
 * nothing was consumed. Without one, the key is left out.
 */
const toRecord = ({ reason, ...record }: TaskRecord) =>
  reason ? { ...record, fail_reason: reason, consumed_char_count: 0 } : record;

export default {
  '/api/peiyin/config': () => ({
    default_voice: { voice_info: defaultVoice },
    voice_group_list: voiceGroups,
  }),

  '/api/peiyin/task/create': async (params) => {
    // Parsed here only for the count and the length. tasks.create receives the raw params, as the
    // task family has the same parser as its input step.
    const { text, consumed_char_count } = parseSynthesisOrder(params);
    // An order may use up the quota exactly: with 120 characters left, 120 pass and 121 are
    // refused.
    if (consumed_char_count > quotaOf(caller(params)).remaining_chars) {
      throw new ApiError(201, '本月配音字数已用完，请精简文案或下月再试');
    }
    // The mode is added to the answer after the task has been created, and does not change how the
    // task runs.
    return { ...(await tasks.create(params)), mode: text.length > LONG_TEXT ? 'async' : 'sync' };
  },
  '/api/peiyin/task/query': async (params, exchange) => {
    const record = await tasks.query(params, exchange);
    // A missing record is passed on as it is, since toRecord would throw on destructuring it.
    return record && toRecord(record as TaskRecord);
  },
  '/api/peiyin/record/list': (params) => {
    // Trials are left out before paging, so they take up no places on a page.
    const records = tasks.list(params).filter(({ is_trial }) => !is_trial);
    return pageOf(records.map(toRecord), params.cursor);
  },
  '/api/peiyin/record/delete': tasks.remove,
  '/api/peiyin/quota/info': (params) => ({
    ...quotaOf(caller(params)),
    next_update_time: nextRenewal(),
    title_image_url: '',
    title_logo_url: null,
    guide_image_list: [picture('quotaGuide')],
  }),

  '/api/peiyin/word/correct': ({ text }) => ({ word_tones: wordTonesOf(String(text)) }),
  '/api/peiyin/word/digital-read': ({ text }) => readNumber(String(text)),
  '/api/peiyin/word/synonyms': ({ text }) => ({ list: synonymsOf(String(text)) }),
} satisfies Routes;
