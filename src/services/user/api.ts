import { AppConfig } from '../AppConfig';
import { type RequestOptions, request } from '../request';
import { Session, type UserInfo } from './session';

interface Silence {
  silent?: boolean;
}
interface TokenInfo {
  token: string;
}
interface LoginAnswer {
  token_info?: TokenInfo;
  user_info?: UserInfo;
}
interface LoginParams {
  openid: string;
  package: string;
  info?: object;
}
/** The device that shows a login QR code. */
export interface QrcodeDevice {
  platform?: string;
  device?: string;
  location?: string;
}

/** The response may only have a token; then the user's record is fetched as well. */
async function signIn<T extends LoginAnswer>(options: RequestOptions): Promise<T | undefined> {
  const answer = await request<T>({ ...options, signsIn: true });
  if (answer?.token_info && !Session.shared().isLogin) await fetchUserInfo();
  return answer;
}

async function login(path: string, login_type: string, params: LoginParams): Promise<void> {
  const requestParams = { login_type, ...params };
  const answer = await signIn({ api: `/api/user/login/${path}`, requestParams });
  if (!answer?.token_info?.token) throw new Error('登录失败，请重试');
}

export const userLoginByToken = () => request<LoginAnswer>({ api: '/api/user/login/token' });
export const userLoginByWechat = (params: LoginParams) => login('wechat', 'wechat', params);
export const userLoginByPhone = (params: LoginParams) => login('phone-sms', 'phone', params);
export const userLoginByOneKey = (params: LoginParams) => login('phone-onekey', 'phone', params);
export const userLoginByVerify = (params: LoginParams) => login('phone-verify', 'phone', params);
export const userLoginByGuest = (params: LoginParams) => login('guest', 'guest', params);

/** When silent, it may be rejected with the `error_code` "SMS_DAILY_LIMIT": no more codes today. */
export const userLoginSendVerifyCode = ({ phone }: { phone: string }, options?: Silence) =>
  request({
    api: '/api/user/phone-sms/send',
    requestParams: { package: AppConfig.SkinType, phone },
    ...options,
  });

export const fetchUserInfo = () => request<LoginAnswer>({ api: '/api/user/info' });
/** Includes the accounts that are bound to this one, such as WeChat. */
export const fetchUserFullInfo = () => request<LoginAnswer>({ api: '/api/user/info/full' });

export const userUpdateInfo = (params: { channel_id: string }, options?: Silence) =>
  request({ api: '/api/user/info/update', requestParams: params, ...options });

export const userBindPhone = ({ phone, code }: { phone: string; code: string }) =>
  request({
    api: '/api/user/bind/phone',
    requestParams: {
      package: AppConfig.SkinType,
      app_id: AppConfig.SkinType,
      info: { phone, auth_type: 'sms_code', auth_data: { code, platform: 'aliyun' } },
    },
  });

export const userLogoff = () =>
  request({ api: '/api/user/cancel', requestParams: { package: AppConfig.SkinType } });
export const userCancelRevoke = () => request({ api: '/api/user/cancel/revoke' });

/**
 * Creates a QR code that another device scans to log this one in. `poll_interval` is in seconds.
 */
export const createAppLoginQrcode = () =>
  request<{ qrcode: string; poll_interval: number }>({
    api: '/api/user/app-qrcode/create',
    texts: ['qrcode'],
  });

/** `status` 2: confirmed, and this response logs the user in; 3: expired. */
export const checkAppLoginQrcodeStatus = ({ qrcode }: { qrcode: string }) =>
  signIn<LoginAnswer & { status: number }>({
    api: '/api/user/app-qrcode/status/check',
    requestParams: { qrcode },
    silent: true,
  });

interface QrcodeStep {
  qrcode: string;
  /** 1 when scanned, 2 when confirmed. */
  qrcode_action: 1 | 2;
}
export const updateAppLoginQrcode = (params: QrcodeStep, options?: Silence) =>
  request<QrcodeDevice>({
    api: '/api/user/app-qrcode/info/update',
    requestParams: { ...params },
    ...options,
  });
export const userQrcodeUpdate = (params: QrcodeStep) =>
  request<QrcodeDevice>({ api: '/api/user/qrcode/info/update', requestParams: { ...params } });
