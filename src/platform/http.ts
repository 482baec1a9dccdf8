import type { HttpAnswer, HttpOptions } from './httpTypes';

export type { HttpAnswer, HttpOptions } from './httpTypes';

/**
 * Sends a request to the app's server. Not by React Native's `fetch`, which does not stream
 * responses.
 */
export function http(url: string, options: HttpOptions = {}): Promise<HttpAnswer> {
  const { signal, body, method = 'GET', headers = {} } = options;
  const request = new XMLHttpRequest();
  let failure: Error | undefined;
  let wake = () => {};
  const fail = (message: string) => () => {
    failure ??= new Error(message);
    wake();
  };

  async function* chunks(): AsyncIterable<string> {
    for (let read = 0; ; ) {
      const text = request.responseText;
      if (failure) throw failure;
      if (text.length > read) {
        yield text.slice(read);
        read = text.length;
      } else if (request.readyState === XMLHttpRequest.DONE) return;
      else {
        await new Promise<void>((resolve) => {
          wake = resolve;
        });
      }
    }
  }

  return new Promise((resolve, reject) => {
    if (signal?.aborted) throw new Error('Aborted');
    signal?.addEventListener('abort', () => request.abort());
    request.onerror = fail('Network request failed');
    request.ontimeout = fail('Network request timed out');
    request.onabort = fail('Aborted');
    // Without this listener, React Native returns the text only at the end.
    request.onprogress = () => wake();
    request.onreadystatechange = () => {
      if (request.readyState === XMLHttpRequest.HEADERS_RECEIVED) {
        resolve({
          status: request.status,
          statusText: '',
          headers: { get: (name) => request.getResponseHeader(name) },
          chunks,
          async text() {
            let whole = '';
            for await (const chunk of chunks()) whole += chunk;
            return whole;
          },
        });
      }
      wake();
    };
    request.onloadend = () => {
      if (failure) reject(failure);
      wake();
    };
    request.open(method, url);
    // Android sends no body without a content type. The caller's own header replaces this one.
    if (body !== undefined) request.setRequestHeader('Content-Type', 'text/plain;charset=UTF-8');
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.send(body);
  });
}
