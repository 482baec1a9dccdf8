/*
 * Answers the messages of the chat assistant. Reserved words report how an earlier job ended and
 * lead to an announcement or an explanation; other words are matched against the skills, and the
 * matching one builds the reply for a suitable medium. A reply with `execute` is only an
 * instruction: nothing is processed here, and the outcome arrives in a later message. Such replies
 * are kept in memory for each session, so that a retry can repeat them.
 */
import { formatFileSize } from '../../src/services/formatters.ts';
import {
  button,
  DONE,
  type Medium,
  type Reply,
  reply,
  say,
  suggestions,
  text,
} from '../assistant/replies.ts';
import { skills } from '../assistant/skills.ts';
import type { Params, Routes } from '../host/routes.ts';

/**
 * `user_message` decides which optional fields matter: DONE goes with `output_result` and
 * `execution_context`, the error word with `error_feedback`, and ordinary words with `media_list`.
 */
interface Message {
  session_id: string;
  user_message: string;
  media_list?: Medium[];
  error_feedback?: { error_logs: string };
  execution_context?: { outputs: { type: string }[] };
  output_result?: Medium;
}

/**
 * explainFailure puts this into the retry button and recognises it in `error_logs`, so both places
 * must use the same value.
 */
const RETRY = 'retry';
const share = button('分享', 'secondary', 'share');
const saveToFiles = button('存到文件', 'link', 'save_to_files');

/** Last reply with an instruction, keyed by conversation, for a retry. */
const lastJobs = new Map<string, Reply>();

/**
 * The last output determines the type, since earlier ones may be intermediate or additional
 * results.
 */
function announce({ output_result: result, execution_context: context }: Message): Reply {
  const outputs = context?.outputs ?? [];
  const type = outputs.at(-1)?.type;
  // Facts that are unknown are falsy and get filtered out before joining. A video of 1080×1920 and
  // 12.34 seconds shows its size, 1080×1920 and 12.3 秒.
  const facts = [
    result && formatFileSize(result.file_size, 1),
    result?.width && `${result.width}×${result.height}`,
    type !== 'image' && result?.duration && `${result.duration.toFixed(1)} 秒`,
  ];
  const save =
    outputs.length > 1
      ? button('全部保存', 'primary', 'save_all_to_album')
      : button(type === 'audio' ? '保存音频' : '保存到相册', 'primary', 'save_to_album');
  return reply(
    [
      ...(type === 'image' ? [{ type: 'image', image_placeholder: '{{OUTPUT}}' }] : []),
      {
        type: 'result',
        content: `处理完成：${facts.filter(Boolean).join('，')}`,
        style: { icon: '✅' },
      },
    ],
    { buttons: [save, share, saveToFiles], quick_options: suggestions },
  );
}

function explainFailure({ session_id, error_feedback }: Message): Reply {
  const logs = error_feedback?.error_logs;
  const job = lastJobs.get(session_id);
  // Sends the stored instruction again with a new message. If none is stored, for example after a
  // restart, the general error below is the answer.
  if (logs === RETRY && job) return { ...job, messages: [text('好的，再试一次。')] };
  const content = logs ? '这个文件没能处理成功' : '处理已停止：被取消，或者指令没有通过安全检查';
  return reply([{ type: 'error', content }], {
    buttons: [
      button('重试', 'primary', 'retry_feedback', { logs: RETRY }),
      button('换个文件', 'secondary', 'select_media'),
      button('反馈问题', 'link', 'navigate', { screen: 'Feedback' }),
    ],
  });
}

function answer(message: Message): Reply {
  const { user_message: words, media_list: media = [] } = message;
  if (words === DONE) return announce(message);
  if (words === '__ERROR_FEEDBACK__') return explainFailure(message);
  if (words === '__SAVE_FAILED__') {
    return say('没能保存这个文件，可以试试分享，或者存到文件。', { buttons: [share, saveToFiles] });
  }
  // The first match wins, so the order of the skills decides between overlapping patterns.
  const skill = skills.find((known) => known.words.test(words));
  if (!skill) return say('这个我还不会。试试下面这些吧：', { quick_options: suggestions });

  // Prefers the most recent suitable medium. For 水印 with a video at 0 and a picture at 1, the
  // picture counts as the logo and the result is 0.
  const index = media.findLastIndex(
    (medium) => skill.takes(medium) && !isLogo(medium, words, media),
  );
  if (index < 0) {
    return say(media.length ? '现在的文件不适合这样处理，换一个吧。' : '先选一个要处理的文件吧。', {
      buttons: [
        button('选择文件', 'primary', 'select_media'),
        button('选好了', 'secondary', 'send', { message: words }),
      ],
    });
  }
  const found = skill.answer({ words, medium: media[index]!, media });
  // Replies without an instruction aren't stored, so a question in between keeps the previous job
  // available for a retry.
  if (!found.execute) return found;
  // The index refers to `media_list` of this message, which tells the client which file to use.
  const job = { ...found, execute: { ...found.execute, input_index: index } };
  lastJobs.set(message.session_id, job);
  return job;
}

/**
 * A picture that was selected together with a video is the watermark, not the medium to be marked.
 */
const isLogo = ({ type, is_output }: Medium, words: string, media: Medium[]) =>
  words.includes('水印') &&
  type === 'image' &&
  !is_output &&
  media.some((other) => other.type === 'video');

export default {
  '/api/ai-chat/welcome': () =>
    say('你好！选一个文件，告诉我你想做什么。', { quick_options: suggestions }),
  '/api/ai-chat/message': (params: Params) => answer(params as unknown as Message),
} satisfies Routes;
