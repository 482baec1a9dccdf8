/*
 * Turns a chunked HTTP answer into text pieces followed by one closing callback. Chunks are joined
 * into lines, each line is parsed on its own, and lines without a usable piece are skipped. Read
 * failures are not caught here but pass to the caller.
 */
import type { HttpAnswer } from '@/platform/httpTypes';
import { parseJson } from '@/services/json';
import { linesOf } from '@/services/request/stream';
import { wait } from '@/services/waiting';

export interface StreamCallbacks {
  onDelta(text: string): void;
  onDone(): void;
  onError(message: string): void;
}

/**
 * Undefined stands for a line to skip, such as a comment, an empty piece or broken JSON.
 */
type ParsedLine = { done: true } | { error: string } | { content: string } | undefined;

function parseOpenAISseLine(line: string): ParsedLine {
  const trimmed = line.trim();
  if (!trimmed.startsWith('data:')) return undefined;
  const payload = trimmed.slice('data:'.length).trimStart();
  // Checked before parsing, because the end mark is not valid as the object expected below.
  if (payload === '[DONE]') return { done: true };
  // The fallback also covers a payload of `null`, which could not be destructured.
  const { error, choices } = (parseJson(payload) ?? {}) as {
    error?: unknown;
    choices?: { delta?: { content?: unknown } }[];
  };
  // Tested for truth, so `"error":false` is no error. An object is passed on as JSON text.
  if (error) return { error: typeof error === 'string' ? error : JSON.stringify(error) };
  const content = choices?.[0]?.delta?.content;
  return typeof content === 'string' && content ? { content } : undefined;
}

/** A stream that ends without its end mark counts as complete. */
export async function consumeSseStream(
  answer: Pick<HttpAnswer, 'chunks'>,
  { onDelta, onDone, onError }: StreamCallbacks,
): Promise<void> {
  for await (const line of linesOf(answer.chunks())) {
    const parsed = parseOpenAISseLine(line);
    if (!parsed) continue;
    // Leaves the loop for `onDone`, whereas an error returns and skips it. Anything after either
    // is ignored.
    if ('done' in parsed) break;
    if ('error' in parsed) return onError(parsed.error);
    onDelta(parsed.content);
    // Let each piece render before handling the next one.
    await wait(0);
  }
  onDone();
}
