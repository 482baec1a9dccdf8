import type { IncomingMessage } from 'node:http';

const line = Buffer.from('\r\n');
const blank = Buffer.from('\r\n\r\n');
const longestHead = 16_384;

interface SentFile {
  name: string;
  content: AsyncIterable<Buffer>;
}

/** Returns the first file of a multipart form. Its content is streamed, not held in memory. */
export async function fileOf(request: IncomingMessage): Promise<SentFile | null> {
  const [, quoted, plain] =
    /^multipart\/form-data;.*boundary=(?:"([^"]+)"|([^;\s]+))/i.exec(
      request.headers['content-type'] ?? '',
    ) ?? [];
  if (!quoted && !plain) return null;
  const boundary = Buffer.from(`\r\n--${quoted ?? plain}`);
  const chunks = request[Symbol.asyncIterator]() as AsyncIterator<Buffer>;
  // No line break precedes the first boundary.
  let held: Buffer = line;
  const more = async () => {
    const { value, done } = await chunks.next();
    if (!done) held = Buffer.concat([held, value]);
    return !done;
  };
  /** Yields everything up to `mark`; what follows the mark stays in `held`. */
  async function* until(mark: Buffer) {
    for (;;) {
      const end = held.indexOf(mark);
      if (end >= 0) {
        yield held.subarray(0, end);
        held = held.subarray(end + mark.length);
        return;
      }
      // Keep the last bytes: they may be the start of the mark.
      const sure = held.length - mark.length + 1;
      if (sure > 0) {
        yield held.subarray(0, sure);
        held = held.subarray(sure);
      }
      if (!(await more())) throw new Error('The form was cut off');
    }
  }
  for (;;) {
    for await (const _ of until(boundary));
    while (held.length < 2 && (await more()));
    if (held.toString('latin1', 0, 2) === '--') return null;
    let head = '';
    for await (const piece of until(blank)) {
      head += piece.toString('latin1');
      if (head.length > longestHead) return null;
    }
    const [, name] = /^content-disposition:.*;\s*filename="([^"\r\n]*)"/im.exec(head) ?? [];
    // Browsers send names in UTF-8, with quotes as %22.
    const written = name && Buffer.from(name, 'latin1').toString().replaceAll('%22', '"');
    if (written) return { name: written, content: until(boundary) };
  }
}
