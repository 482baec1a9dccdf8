import type { ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';

/** Sends a text piece by piece, as language models write it, until it ends or nobody listens any more. */
export async function streamText(response: ServerResponse, text: string): Promise<void> {
  const send = (data: string) => response.write(`data: ${data}\n\n`);
  response.writeHead(200, {
    'content-type': 'text/event-stream; charset=utf-8',
    'cache-control': 'no-cache',
  });
  for (const content of text.match(/[\s\S]{1,4}/gu) ?? []) {
    if (response.destroyed) return;
    send(JSON.stringify({ choices: [{ delta: { content } }] }));
    await wait(30);
  }
  send('[DONE]');
}
