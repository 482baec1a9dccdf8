import type { IncomingMessage } from 'node:http';
import { fail } from '../fail.ts';
import { isErrorPage } from './errorPage.ts';
import type { Partial } from './partial.ts';
import { partsRefused } from './trouble.ts';
import { writerAt } from './writer.ts';

interface Part {
  /** Where in the file the answer begins. */
  from: number;
  length: number | undefined;
  /** What must come first, when the answer begins before the end of what is there. */
  known?: Buffer;
  onBytes(received: number): void;
}

/** Writes an answer's body into the partial file; what arrived before a failure stays there. */
export async function receive(
  answer: IncomingMessage,
  partial: Partial,
  { from, length, known = Buffer.alloc(0), onBytes }: Part,
): Promise<void> {
  const refuseErrorPage = (start: Buffer) => {
    if (isErrorPage(partial.file, answer.headers['content-type'], start)) {
      throw fail('ERROR_PAGE', '服务器返回的不是媒体文件');
    }
  };
  const file = await partial.open();
  const writer = writerAt(file, from);
  let position = from;
  try {
    for await (const chunk of answer as AsyncIterable<Buffer>) {
      const seen = position - from;
      if (seen < known.length) {
        const expected = known.subarray(seen, seen + chunk.length);
        if (!expected.equals(chunk.subarray(0, expected.length))) throw partsRefused;
      }
      if (position === 0) refuseErrorPage(chunk);
      position += chunk.length;
      await writer.add(chunk);
      onBytes(position);
    }
  } finally {
    await writer.end().finally(() => file.close());
  }
  if (position === 0) refuseErrorPage(Buffer.alloc(0));
  if (length !== undefined && position < length) throw fail('CUT', 'The file came in part');
}
