import { AppConfig } from '../AppConfig';
import { UmengHelper } from '../analytics';
import { DEVICE_CONSTANTS } from '../device';
import { getStorage, storage } from '../storage';
import { unixSeconds } from '../unixSeconds';
import { Session } from '../user/session';

export type Params = Record<string, unknown>;

/** Parameters of every request, in the order in which they are sent. */
export const BASE_PARAMS = {
  lan: 'zh_Hans',
  platform: 'android',
  package: AppConfig.SkinType,
  chn: DEVICE_CONSTANTS.channel,
  nonce: String(Math.random()),
  /** Offset from UTC in seconds, positive to the east. */
  time_zone: new Date().getTimezoneOffset() * -60,
  time_stamp: unixSeconds(),
  binary_version: DEVICE_CONSTANTS.appVersion,
  bundle_id: DEVICE_CONSTANTS.bundleId,
  idfa: DEVICE_CONSTANTS.idfa,
  udid: '',
  channel_id: '',
  system_version: DEVICE_CONSTANTS.systemVersion,
  first_open_time: 0,
  device_info: { model: '', localized_model: '' },
  logined: false,
  token: '' as string | undefined,
  debug: false,
};

function ensureFirstOpenTime(): number {
  const STORAGE_KEY = 'first_open_time_epoch';
  const known = storage.getNumber(STORAGE_KEY) ?? 0;
  if (known > 1) return known;
  const now = unixSeconds();
  storage.set(STORAGE_KEY, now);
  return now;
}

function buildDeviceInfoPayload() {
  const { brand, model } = DEVICE_CONSTANTS;
  return { model, localized_model: [brand, model].filter(Boolean).join(' ').trim() };
}

/**
 * Fills in what is only known at run time. `udid`, the advertising identifier, may follow later.
 */
export async function updateBaseParams(): Promise<void> {
  BASE_PARAMS.first_open_time = ensureFirstOpenTime();
  BASE_PARAMS.device_info = buildDeviceInfoPayload();
  BASE_PARAMS.udid = UmengHelper.getCachedOAID() ?? '';
  BASE_PARAMS.idfa = DEVICE_CONSTANTS.idfa;
  void UmengHelper.getOAID().then((oaid) => {
    BASE_PARAMS.udid = oaid;
  });
}

/** Later fields override earlier ones, but keep their position. */
export const mergeParams = (base: Params, extra: Params = {}): Params => ({ ...base, ...extra });

export const buildFinalRequestParams = (own?: Params): Params =>
  mergeParams(
    {
      ...BASE_PARAMS,
      nonce: String(Math.random()),
      time_stamp: unixSeconds(),
      token: getStorage('token'),
      logined: Session.shared().isLogin,
    },
    own,
  );

export const mergeUri = (host: string, path: string): string =>
  `${host}/${path.replace(/^\//, '')}`;

const asText = (value: unknown): string =>
  typeof value === 'object' && value ? JSON.stringify(value) : String(value ?? '');

/** Encodes parameters as a URL query or form body. */
export const stringifyParams = (params: Params): string =>
  Object.entries(params)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(asText(value))}`)
    .join('&');
