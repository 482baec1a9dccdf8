/*
 * Serves one buffer over HTTP and misbehaves as a test asks. Each request is recorded, then handed
 * to the next handler in before, or answered from the content, in part if the client asks for a
 * range. The body leaves in pieces of up to 50,000 bytes, which are counted in sent, slowed down
 * and possibly cut off. The returned object is the state that the request handler reads, so a test
 * changes the behaviour by assigning to its content or faults.
 */
import { once } from 'node:events';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';

/** Faults of a test server with one file; by default it has none. */
export interface ServerFaults {
  /** Breaks the connection after this many bytes of a response, `cuts` times. */
  cutAfter?: number;
  /**
   * Counts down with each cut. Left out, it starts at 1e9, in practice without end.
   */
  cuts?: number;
  /**
   * Matters just for requests with a range. With "from elsewhere" the answer starts 1000 bytes too
   * early and says so in its content-range.
   */
  ranges?:
    | 'ignored'
    | 'refused'
    | 'not implemented'
    | 'not satisfiable'
    | 'of 1 MB'
    | 'from elsewhere';
  hidesLength?: boolean;
  /** Bytes per millisecond. */
  speed?: number;
  headers?: Record<string, string>;
  /** Handlers for the first requests, instead of the file. */
  before?: ((request: IncomingMessage, response: ServerResponse) => void)[];
}

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Starts a local server with one file, whose content and faults can be changed at any time. */
export async function serveWithFaults(content: Buffer, faults: ServerFaults = {}) {
  const state = { content, faults, sent: 0, requests: [] as IncomingMessage[] };
  const server = createServer(async (request, response) => {
    // These three are fixed for the whole response, whereas a new content takes effect even in a
    // running one.
    const { cutAfter = Number.POSITIVE_INFINITY, ranges, speed } = state.faults;
    state.requests.push(request);
    const early = state.faults.before?.shift();
    if (early) return early(request, response);
    const size = state.content.length;
    const headers: Record<string, string | number> = { ...state.faults.headers };
    // The version of the file that if-range is compared with. Without either header a request with
    // if-range gets the whole file.
    const mark = headers.etag ?? headers['last-modified'];
    // Takes the first number; an end given by the client is ignored.
    const wanted = /bytes=(\d+)-/.exec(request.headers.range ?? '')?.[1];
    const isSame = !request.headers['if-range'] || request.headers['if-range'] === mark;
    let [status, from, to] = [200, 0, size];
    if (wanted && ranges === 'refused') return response.writeHead(403).end('<html>No</html>');
    if (wanted && ranges === 'not implemented') return response.writeHead(501).end();
    // A start equal to the size is refused too, because no byte is left to send.
    if (wanted && (ranges === 'not satisfiable' || Number(wanted) >= size)) {
      return response.writeHead(416, { 'content-range': `bytes */${size}` }).end();
    }
    if (wanted && ranges !== 'ignored' && isSame) {
      [status, from] = [206, Number(wanted)];
      if (ranges === 'from elsewhere') from -= 1000;
      if (ranges === 'of 1 MB') to = Math.min(size, from + 1_000_000);
      headers['content-range'] = `bytes ${from}-${to - 1}/${size}`;
    }
    if (!state.faults.hidesLength) headers['content-length'] = to - from;
    response.writeHead(status, headers);
    // A response no longer than cutAfter gets through. With 4 MB and cutAfter at 1.5 MB, the
    // responses from 0 and 1.5 MB are cut, and the one from 3 MB is completed.
    const isCut = (state.faults.cuts ?? 1e9) > 0 && to - from > cutAfter;
    const end = isCut ? from + cutAfter : to;
    for (let at = from; at < end && !response.destroyed; at += 50_000) {
      const part = state.content.subarray(at, Math.min(at + 50_000, end));
      state.sent += part.length;
      // A broken connection never drains, so the wait ends after a second at the latest and the
      // loop can check destroyed.
      if (!response.write(part)) await Promise.race([once(response, 'drain'), pause(1000)]);
      // At a speed of 4000, a full piece is followed by 12.5 ms of waiting.
      if (speed) await pause(part.length / speed);
    }
    if (!isCut) return response.end();
    state.faults.cuts = (state.faults.cuts ?? 1e9) - 1;
    await pause(5); // what was written must leave first
    response.destroy();
  });
  server.listen(0, '127.0.0.1');
  await once(server, 'listening');
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/a.mp4`;
  const close = () => {
    // close alone would let slow responses run on.
    server.closeAllConnections();
    server.close();
  };
  return Object.assign(state, { url, close });
}
