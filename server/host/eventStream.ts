import type { ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';

const PAUSE_MS = 30;
/**
 * Maximum number of pieces. Long texts get longer pieces, so that no stream takes more than a few
 * seconds.
 */
const MAX_PIECES = 250;
/**
 * Held back until the next write, so that lines and multi-byte characters are split between two
 * chunks.
 */
const HELD_BYTES = 8;

interface StreamOptions {
  /** Stops halfway, with an error event or by closing the connection. */
  breaksOff?: 'fail' | 'lost';
}

/** Streams a text in pieces, like a language model. Continues after the client has disconnected. */
export async function streamText(
  response: ServerResponse,
  text: string,
  { breaksOff }: StreamOptions = {},
): Promise<void> {
  let held = Buffer.alloc(0);
  function send(data: string): void {
    const bytes = Buffer.concat([held, Buffer.from(`data: ${data}\n\n`)]);
    held = bytes.subarray(-HELD_BYTES);
    response.write(bytes.subarray(0, -HELD_BYTES));
  }
  response.writeHead(200, {
    'content-type': 'text/event-stream; charset=utf-8',
    'cache-control': 'no-cache',
  });
  const length = Math.max(4, Math.ceil(text.length / MAX_PIECES));
  const pieces = text.match(new RegExp(`[\\s\\S]{1,${length}}`, 'gu')) ?? [];
  for (const content of breaksOff ? pieces.slice(0, pieces.length / 2) : pieces) {
    send(JSON.stringify({ choices: [{ delta: { content } }] }));
    await wait(PAUSE_MS);
  }
  if (breaksOff === 'lost') return void response.destroy();
  send(breaksOff ? JSON.stringify({ error: '生成中断，请重试' }) : '[DONE]');
  response.write(held);
}
