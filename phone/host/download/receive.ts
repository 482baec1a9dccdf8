import type { IncomingMessage } from 'node:http';
import { fail } from '../fail.ts';
import { refuseErrorPage } from './errorPage.ts';
import { partsRefused } from './errors.ts';
import type { PartialFile } from './partialFile.ts';
import { writerAt } from './writer.ts';

/** Timeout for a response that has started and then stops sending. */
const STALL_MS = 10_000;

interface Part {
  /** Offset in the file at which the response starts. */
  from: number;
  length: number | undefined;
  /**
   * Bytes received earlier that the response has to repeat, if it starts before the end of the
   * partial file.
   */
  known?: Buffer;
  onBytes(received: number): void;
}

/** Node discards the buffered rest of an aborted response unless it is read explicitly. */
async function* bodyOf(answer: IncomingMessage): AsyncGenerator<Buffer> {
  try {
    yield* answer;
  } catch (error) {
    for (let rest = answer.read(); rest; rest = answer.read()) yield rest;
    throw error;
  }
}

/**
 * Writes a response's body to the partial file and returns the offset of its end. After a failure,
 * the bytes received so far are kept.
 */
export async function receive(
  answer: IncomingMessage,
  partial: PartialFile,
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
  // Without a length, a connection closed by the timeout looks like the end of the file. A response
  // with one may have given its connection back.
  if (answer.socket?.errored) throw answer.socket.errored;
  if (position === 0) checkStart(Buffer.alloc(0));
  if (length !== undefined && position < length) throw fail('CUT', 'The file came in part');
  return position;
}
