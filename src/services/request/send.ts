import { type HttpAnswer, http } from '@/platform/http';
import { settings } from '@/platform/settings';
import { CryptoHelper, decryptResponse, encryptParams } from '../crypto';
import { getApiHost } from './host';
import { normalize } from './normalize';
import { buildFinalRequestParams, mergeUri, type Params, stringifyParams } from './params';
import type { ApiResponseEnvelope } from './RequestRejectError';

export interface Call {
  /** Path on the server, such as "/api/user/info". */
  api: string;
  requestParams?: Params;
  method?: 'POST' | 'GET' | 'POSTRAW' | 'GETRAW';
  /** Milliseconds; 30000 by default. */
  timeout?: number;
  /** See `TextFields`. */
  texts?: readonly string[];
}

const TIMEOUT_MS = 30_000;

/** Aborts the request if `work` takes more than `limit` milliseconds, or with the caller's signal. */
async function withinTime<T>(
  limit: number,
  work: (signal: AbortSignal) => Promise<T>,
  caller?: AbortSignal,
): Promise<T> {
  const aborter = new AbortController();
  caller?.addEventListener('abort', () => aborter.abort());
  if (caller?.aborted) aborter.abort();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(new Error('请求超时'));
      aborter.abort();
    }, limit);
  });
  try {
    return await Promise.race([work(aborter.signal), late]);
  } finally {
    clearTimeout(timer);
  }
}

async function read(answer: HttpAnswer): Promise<unknown> {
  const text = await answer.text();
  if (answer.headers.get('content-type')?.includes('application/json')) return JSON.parse(text);
  try {
    return decryptResponse(text, settings.XXTEA_DECRYPT_KEY);
  } catch {
    throw text;
  }
}

const encipher = (params: Params): string => encryptParams(params, settings.XXTEA_ENCRYPT_KEY);

/** Sends a request and returns the response, whatever its code. */
export const send = async (call: Call): Promise<ApiResponseEnvelope> =>
  normalize(await exchange(call), ['msg', ...(call.texts ?? [])]) as ApiResponseEnvelope;

async function exchange(call: Call): Promise<unknown> {
  const { method = 'POST', timeout = TIMEOUT_MS } = call;
  const url = mergeUri(getApiHost(), call.api);
  const params = buildFinalRequestParams(call.requestParams);
  if (method === 'POSTRAW' || method === 'GETRAW') {
    const form = stringifyParams(params);
    const answer = await (method === 'POSTRAW'
      ? http(url, { method: 'POST', body: form })
      : http(`${url}?${form}`, { method: 'GET' }));
    return JSON.parse(await answer.text());
  }
  const body = encipher(params);
  return withinTime(timeout, async (signal) =>
    read(
      await (method === 'POST'
        ? http(url, { method, body, signal })
        : http(`${url}?secdata=${CryptoHelper.urlEncode(body)}`, { method, signal })),
    ),
  );
}

/**
 * Sends a request whose response is an event stream; the caller reads its lines. Once it has begun, it
 * may take as long as it likes.
 */
export function requestStream(
  { api, requestParams }: Pick<Call, 'api' | 'requestParams'>,
  { isPlainForm, signal }: { isPlainForm?: boolean; signal?: AbortSignal } = {},
): Promise<HttpAnswer> {
  const params = buildFinalRequestParams(requestParams);
  const headers = { Accept: 'text/event-stream', 'Cache-Control': 'no-cache' };
  const formHeaders = { ...headers, 'Content-Type': 'application/x-www-form-urlencoded' };
  const order = {
    method: 'POST',
    headers: isPlainForm ? formHeaders : headers,
    body: isPlainForm ? stringifyParams(params) : encipher(params),
  };
  const url = mergeUri(getApiHost(), api);
  return withinTime(TIMEOUT_MS, (own) => http(url, { ...order, signal: own }), signal);
}
