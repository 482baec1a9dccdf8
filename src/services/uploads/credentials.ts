import { request } from '../request';

export type ApiSource = 'tencent' | 'aliyun';

/** Temporary credentials for writing into a bucket. */
interface OssTempTokenInfo {
  temp_secret_id: string;
  temp_secret_key: string;
  token: string;
  time: number;
  /** Epoch milliseconds. */
  expired_time: number;
}

const fetchOssTempToken = (params: { api_source: ApiSource }) =>
  request<{ oss_temp_token_info?: OssTempTokenInfo }>({
    api: '/api/oss/temp-token/info',
    requestParams: params,
  });

const cached: Partial<Record<ApiSource, OssTempTokenInfo>> = {};

/** Returns upload credentials, cached until a minute before they expire. */
export async function getOssTempToken(source: ApiSource): Promise<OssTempTokenInfo> {
  const known = cached[source];
  if (known && known.expired_time - 60_000 > Date.now()) return known;
  const fresh = (await fetchOssTempToken({ api_source: source }))?.oss_temp_token_info;
  if (!fresh) throw new Error('The answer holds no rights');
  cached[source] = fresh;
  return fresh;
}

/**
 * Forgets credentials after a failed upload. If the phone's clock is slow, they may have expired
 * already.
 */
export function dropOssTempToken(source: ApiSource): void {
  delete cached[source];
}
