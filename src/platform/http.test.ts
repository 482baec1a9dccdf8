/*
 * Drives `http` by hand through a fake `XMLHttpRequest`: the test decides when headers, text, the
 * end or a failure arrive, and checks what the caller then sees.
 */
import { expect, it, vi } from 'vitest';
// Imports the phone's version. Without the extension, it would be the browser's.
import { http } from './http.ts';

class Request {
  static HEADERS_RECEIVED = 2;
  static DONE = 4;
  static last: Request;
  readyState = 0;
  status = 200;
  responseText = '';
  onreadystatechange = () => {};
  onprogress = () => {};
  onabort = () => {};
  ontimeout = () => {};
  onloadend = () => {};
  open() {}
  setRequestHeader() {}
  getResponseHeader = (name: string) => name;
  send() {
    // `http` sends before it returns, so the test can take its request from here at once.
    Request.last = this;
  }
  enter(state: number) {
    this.readyState = state;
    this.onreadystatechange();
  }
  receive(text: string) {
    this.responseText += text;
    this.onprogress();
  }
  abort() {
    // Keeps the order that `http` relies on: the first event stores the failure, `onloadend` then
    // rejects with it.
    this.onabort();
    this.onloadend();
  }
}
vi.stubGlobal('XMLHttpRequest', Request);

it("streams the response's text until it ends or fails", async () => {
  const stop = new AbortController();
  for (const isCut of [false, true]) {
    const asked = http('http://server/', { signal: stop.signal });
    const request = Request.last;
    request.enter(Request.HEADERS_RECEIVED);
    const parts = (await asked).chunks()[Symbol.asyncIterator]();
    const first = parts.next();
    request.receive('一');
    expect((await first).value).toBe('一');
    request.receive('二');
    // Nobody is reading yet, so both pieces wait in `responseText` and arrive as one chunk.
    request.receive('三');
    expect((await parts.next()).value).toBe('二三');
    // Already waiting when the request ends or is aborted, so this also checks that either event
    // wakes the reader.
    const last = parts.next();
    if (isCut) stop.abort();
    else request.enter(Request.DONE);
    await (isCut
      ? expect(last).rejects.toThrow('Aborted')
      : expect(last).resolves.toMatchObject({ done: true }));
  }
  const refused = http('http://server/');
  // No headers have arrived, so the promise of `http` itself must reject, not its chunks.
  Request.last.abort();
  await expect(refused).rejects.toThrow('Aborted');
  const late = http('http://server/');
  Request.last.ontimeout();
  Request.last.onloadend();
  await expect(late).rejects.toThrow('timed out');
});
