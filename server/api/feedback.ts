/*
 * Keeps feedback threads in a JSON store and answers the user's messages with prepared texts. An
 * answer is stored at once with a time a few seconds ahead, and stays hidden until then. Status
 * and unread marks aren't stored but derived from the replies that are due, so the list, the
 * details and the badge agree. Handlers change records in place and must save the store
 * afterwards.
 */
import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import { caller } from '../host/accounts.ts';
import { jsonStore } from '../host/jsonStore.ts';
import { pageOf } from '../host/pages.ts';
import { ApiError, type Params, type Routes } from '../host/routes.ts';

interface Message {
  content: string;
  images?: unknown;
  /** Unix time in milliseconds. */
  time: number;
}

/**
 * The inherited fields hold the opening message, so `replies` contains only what follows it.
 */
interface Feedback extends Message {
  feedback_id: string;
  user_code: string;
  category: unknown;
  /** Includes replies for a later time, so that no timers are needed and a restart loses none. */
  replies: (Message & { sender_type: number })[];
  /**
   * When the user last opened the details, in Unix milliseconds; 0 before the first time.
   */
  readUntil: number;
}

const ANSWERED_AFTER_MS = 3000;
const [SUPPORT, USER] = [0, 1];
/**
 * A reply to each message of the user. Their number is also the status: in progress, resolved,
 * closed.
 */
const answers = [
  '您好，反馈已收到，我们正在核实。方便的话，请补充出现问题的链接或截图。',
  '感谢补充！问题已经处理好了，请再试一次。如果还有问题，可以继续回复。',
  '感谢您的支持，本条反馈已关闭。遇到新的问题，欢迎再来告诉我们。',
];

const store = jsonStore<Feedback>('feedback-threads');

/**
 * The other lookups go through here, which keeps users to their own threads. The order is that of
 * creation, and the list route reverses it to show the newest first.
 */
function ownFeedback(params: Params): Feedback[] {
  const { user_code } = caller(params);
  return Object.values(store.records).filter((feedback) => feedback.user_code === user_code);
}

function find(params: Params): Feedback {
  const found = ownFeedback(params).find(({ feedback_id }) => feedback_id === params.feedback_id);
  if (!found) throw new ApiError(400, '反馈不存在或已删除');
  return found;
}

/**
 * Text or images alone are enough. The time is the server's, so it can be compared with the due
 * times.
 */
function messageOf({ content, images }: Params): Message {
  if (!content && !images) throw new ApiError(400, '请输入反馈内容');
  return { content: String(content ?? ''), images, time: Date.now() };
}

const shown = ({ content, images, time }: Message) => ({
  content,
  images,
  created_at: dayjs(time).format('YYYY-MM-DD HH:mm'),
});

/**
 * Numbers the replies before filtering and sorting, so an id stays the position in storage. If the
 * user writes again before the first answer is due, that message has id 2 but is shown before the
 * answer with id 1.
 */
const dueReplies = ({ replies }: Feedback) =>
  replies
    .map((reply, index) => ({ ...reply, id: index + 1 }))
    .filter(({ time }) => time <= Date.now())
    .sort((one, other) => one.time - other.time);

const isAnswer = ({ sender_type }: { sender_type: number }) => sender_type === SUPPORT;

/**
 * The status is the number of answers already visible, from 0 to 3. The user's own messages never
 * count as unread.
 */
function rowOf(feedback: Feedback) {
  const { feedback_id, category, readUntil } = feedback;
  const given = dueReplies(feedback).filter(isAnswer);
  const has_unread = Number(given.some(({ time }) => time > readUntil));
  return { feedback_id, category, status: given.length, has_unread, ...shown(feedback) };
}

/**
 * Counts stored answers, including those not yet due, so two quick messages get the first and
 * second text instead of the same one twice. After the third there is no text left, but saving is
 * still necessary for the message that the caller has just added.
 */
function answerSoon(feedback: Feedback): void {
  const content = answers[feedback.replies.filter(isAnswer).length];
  const time = Date.now() + ANSWERED_AFTER_MS;
  if (content) feedback.replies.push({ sender_type: SUPPORT, content, time });
  store.save();
}

export default {
  '/api/feedback/submit': (params) => {
    const feedback: Feedback = {
      feedback_id: randomUUID(),
      user_code: caller(params).user_code,
      category: params.category,
      replies: [],
      readUntil: 0,
      ...messageOf(params),
    };
    // Reached only with a valid message, because `messageOf` throws while the record is being
    // built.
    store.records[feedback.feedback_id] = feedback;
    answerSoon(feedback);
  },
  '/api/feedback/list': (params) =>
    pageOf(
      ownFeedback(params).reverse().map(rowOf),
      params.cursor,
      Number(params.page_count) || 20,
    ),
  '/api/feedback/detail': (params) => {
    const feedback = find(params);
    // Set before the row is built, so the response already shows the thread as read. An answer
    // that becomes due later is still unread.
    feedback.readUntil = Date.now();
    store.save();
    const replies = dueReplies(feedback).map(({ id, sender_type, ...message }) => ({
      id,
      sender_type,
      ...shown(message),
    }));
    return { ...rowOf(feedback), replies, reply_count: replies.length };
  },
  '/api/feedback/reply': (params) => {
    const feedback = find(params);
    // Closes only once the third answer is visible; until then the user can still write.
    if (rowOf(feedback).status === answers.length) throw new ApiError(400, '该反馈已关闭');
    const message = messageOf(params);
    // `push` returns the new length, which equals the id that dueReplies gives this message.
    const id = feedback.replies.push({ sender_type: USER, ...message });
    answerSoon(feedback);
    return { id, sender_type: USER, ...shown(message) };
  },
  '/api/feedback/delete': (params) => {
    // `find` throws for an unknown or foreign thread before anything is deleted.
    delete store.records[find(params).feedback_id];
    store.save();
  },
  '/api/feedback/unread_count': (params) => ({
    unread_count: ownFeedback(params).filter((feedback) => rowOf(feedback).has_unread).length,
  }),
} satisfies Routes;
