/*
 * Carries the app's HTTP requests over Node's `fetch` and reports their progress as device events.
 * `sendRequest` returns at once; the response, the data and the completion follow as events that
 * carry the request's id. Requests stay in a shared map until they complete, which serves both
 * aborting and `isBusy`.
 */
import type { Runtime } from './runtime.ts';

/** The native module behind React Native's `XMLHttpRequest` on Android. */
export function createNetworking({ emit, errors }: Runtime) {
  const running = new Map<number, AbortController>();

  async function exchange(id: number, url: string, request: RequestInit, isIncremental: boolean) {
    // An empty string counts as a payload too; only an undefined body passes without the header.
    if (request.body !== undefined && !new Headers(request.headers).has('content-type')) {
      const refusal = 'Payload is set but no content-type header specified';
      errors.push(`${refusal}: ${url}`);
      throw new Error(refusal);
    }
    // The port of the local server differs in each run.
    const address = url.replace(/^http:\/\/localhost:\d+/, process.env.API_URL!);
    const { status, headers, body } = await fetch(address, request);
    // Reports the URL that the app asked for, not the rewritten address.
    emit('didReceiveNetworkResponse', [id, status, Object.fromEntries(headers), url]);
    const decoder = new TextDecoder();
    let whole = '';
    for await (const chunk of body ?? []) {
      // Streaming mode holds back a character whose bytes are split between two chunks until the
      // rest arrives.
      const text = decoder.decode(chunk, { stream: true });
      if (isIncremental) emit('didReceiveNetworkIncrementalData', [id, text, 0, -1]);
      else whole += text;
    }
    if (!isIncremental) emit('didReceiveNetworkData', [id, whole]);
  }

  return {
    isBusy: () => running.size > 0,
    sendRequest(
      method: string,
      url: string,
      id: number,
      headers: [string, string][],
      data: { string?: string },
      _responseType: string,
      isIncremental: boolean,
    ) {
      const stop = new AbortController();
      running.set(id, stop);
      const request = { method, headers: [...headers], body: data.string, signal: stop.signal };
      // A failure, including an abort, completes the request with its message. The id is removed
      // only after that event, so `isBusy` stays true until the app has heard of the end.
      exchange(id, url, request, isIncremental)
        .then(
          () => emit('didCompleteNetworkResponse', [id, null]),
          ({ message }) => emit('didCompleteNetworkResponse', [id, message, false]),
        )
        .finally(() => running.delete(id));
    },
    abortRequest: (id: number) => running.get(id)?.abort(),
  };
}
