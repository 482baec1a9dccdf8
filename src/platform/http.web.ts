import { boot } from './boot.web';
import type { HttpAnswer, HttpOptions } from './httpTypes';
import { limitConcurrency } from './limitConcurrency.web';
import { PhoneError } from './PhoneError';

export type { HttpAnswer, HttpOptions } from './httpTypes';

/**
 * Browsers open at most six connections to the phone. If a silent server occupied them all, the
 * app's own scripts and files could not be loaded.
 */
const waitingForServer = limitConcurrency(4);

async function* chunksOf({ body }: Response): AsyncIterable<string> {
  if (body) yield* body.pipeThrough(new TextDecoderStream());
}

/**
 * Sends a request to the app's server through the local phone, which avoids the browser's CORS
 * rules.
 */
export async function http(url: string, options: HttpOptions = {}): Promise<HttpAnswer> {
  const { signal, body = '', method = 'GET', headers = {} } = options;
  const send = () =>
    fetch(`/phone/${boot.key}/http`, {
      method: 'POST',
      body: `${JSON.stringify({ url, method, headers })}\n${body}`,
      signal,
    });
  const answer = await waitingForServer(send, signal);
  const failure = answer.headers.get('phone-failure');
  if (failure) throw new PhoneError(await answer.text(), failure);
  return {
    status: answer.status,
    statusText: answer.statusText,
    headers: answer.headers,
    text: () => answer.text(),
    chunks: () => chunksOf(answer),
  };
}
