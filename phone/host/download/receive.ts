import type { IncomingMessage } from 'node:http';
import { fail } from '../fail.ts';
import { refuseErrorPage } from './errorPage.ts';
import type { Partial } from './partial.ts';
import { partsRefused } from './trouble.ts';
import { writerAt } from './writer.ts';

/** An answer that has begun to flow and then stays silent this long is taken for dead. */
const STALL_MS = 10_000;

interface Part {
  /** Where in the file the answer begins. */
  from: number;
  length: number | undefined;
  /** What must come first, when the answer begins before the end of what is there. */
  known?: Buffer;
  onBytes(received: number): void;
}

/** Node drops what it has buffered of an answer that is cut, unless that is asked for. */
async function* bodyOf(answer: IncomingMessage): AsyncGenerator<Buffer> {
  try {
    yield* answer;
  } catch (error) {
    for (let rest = answer.read(); rest; rest = answer.read()) yield rest;
    throw error;
  }
}

/**
 * Writes an answer's body into the partial file, and gives the position of its end. What arrived before a
 * failure stays there.
 */
export async function receive(
  answer: IncomingMessage,
  partial: Partial,
  { from, length, known = Buffer.alloc(0), onBytes }: Part,
): Promise<number> {
  const checkStart = (start: Buffer) => {
    if (partial.origin.compression) return;
    refuseErrorPage(partial.file, answer.headers['content-type'], start);
  };
  const file = await partial.open();
  const writer = writerAt(file, from);
  let position = from;
  try {
    for await (const chunk of bodyOf(answer)) {
      const seen = position - from;
      if (!seen && !answer.complete) answer.socket.setTimeout(STALL_MS);
      if (seen < known.length) {
        const expected = known.subarray(seen, seen + chunk.length);
        if (!expected.equals(chunk.subarray(0, expected.length))) throw partsRefused;
      }
      if (position === 0) checkStart(chunk);
      position += chunk.length;
      await writer.add(chunk);
      onBytes(position);
    }
  } finally {
    await writer.end().finally(() => file.close());
  }
  if (position === 0) checkStart(Buffer.alloc(0));
  if (length !== undefined && position < length) throw fail('CUT', 'The file came in part');
  return position;
}
