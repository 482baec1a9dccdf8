/*
 * Asks the server for a generated text, either as one reply or as a stream of pieces. Both ways
 * send the same parameters. For a stream, each line is parsed into a piece, an error or nothing,
 * and the callbacks receive the outcome.
 */
import { parseJson } from '@/services/json';
import { request, requestStream } from '@/services/request';
import { linesOf } from '@/services/request/stream';

export interface AIToolAnswer {
  content?: string;
  content_type?: 'text' | 'markdown';
  /**
   * The text that was sent, added by `TextToolStore` to the reply.
   */
  originalText?: string;
}

interface Question {
  content: string;
  item_type: string;
  tool_params?: Record<string, string>;
}

/**
 * `content` is spread last, so a setting with the same key cannot replace the user's text.
 */
const paramsOf = ({ content, item_type, tool_params }: Question) => ({
  item_type,
  tool_params: { ...tool_params, content },
});

export const fetchAIToolAsk = (question: Question) =>
  request<AIToolAnswer>({
    api: '/api/ai-tools/ask-gpt',
    requestParams: paramsOf(question),
    texts: ['content'],
  });

/** An event contains either the usual response object, or a raw chunk of the AI model. */
function readLine(line: string): AIToolAnswer | Error | undefined {
  // Lines that hold no JSON object, such as `data: [DONE]`, end up as no event.
  const { code, msg, data, choices } = (parseJson(line.trim().replace(/^data:/, '')) ?? {}) as {
    code?: number;
    msg?: string;
    data?: AIToolAnswer;
    choices?: { delta?: { content?: string } }[];
  };
  if (code === 200 && data) {
    return { content: data.content ?? '', content_type: data.content_type || 'text' };
  }
  if (choices?.length) {
    const content = choices[0]?.delta?.content;
    return content ? { content, content_type: 'text' } : undefined;
  }
  // A line without a code is skipped; one with a code other than 200 ends the stream.
  if (code !== undefined && code !== 200) return new Error(msg || `请求失败(code: ${code})`);
}

/**
 * Streams the AI's response. Returns a function that cancels it, after which no callback is called.
 */
export function fetchAIToolStreamWithCallback(
  question: Question,
  onChunk: (piece: AIToolAnswer) => void,
  onComplete: () => void,
  onError: (error: Error) => void,
): () => void {
  const aborter = new AbortController();
  const { signal } = aborter;

  async function read(): Promise<Error | undefined> {
    const call = { api: '/api/ai-tools/ask-gpt/stream', requestParams: paramsOf(question) };
    const answer = await requestStream(call, { isPlainForm: true, signal });
    if (answer.status < 200 || answer.status > 299) throw new Error(`HTTP ${answer.status}`);
    for await (const line of linesOf(answer.chunks())) {
      const event = readLine(line);
      // Lines already received can still follow a cancellation, so this is checked before each
      // callback.
      if (signal.aborted) break;
      // Returned and not thrown, so the server's message survives; anything thrown, also by
      // `onChunk`, becomes the general network error below.
      if (event instanceof Error) return event;
      if (event) onChunk(event);
    }
  }

  void read()
    .catch((cause) => new Error('网络请求失败', { cause }))
    .then((error) => {
      if (signal.aborted) return;
      if (!error) return onComplete();
      // Stops a response that may still be arriving after an error event.
      aborter.abort();
      onError(error);
    });
  return () => aborter.abort();
}
