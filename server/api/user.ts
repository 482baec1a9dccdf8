/*
 * Handles login, profile, phone binding, account deletion and login codes for other devices. An
 * identity is a platform with an openid, and for a phone the openid is the number itself, once its
 * SMS code has been checked. signIn takes such a pair, while binding a phone puts one on an
 * existing account. Routes that change an account do so on the object itself and call saveAccounts
 * afterwards.
 */
import { randomInt } from 'node:crypto';
import {
  caller,
  callerBeforeDeletion,
  displayName,
  findBound,
  saveAccounts,
  signIn,
  userInfo,
} from '../host/accounts.ts';
import { advanceQrcode, showCode, statusOf } from '../host/qrcodes.ts';
import { ApiError, type Params, type Routes } from '../host/routes.ts';
import { checkCode, sendCode } from '../host/sms.ts';

interface LoginInfo {
  phone?: string;
  nick_name?: string;
  head_image_url?: string;
  auth_data?: { code?: string };
}

/**
 * A missing info becomes an empty object, so callers can destructure it. The cast does not check
 * the fields.
 */
const infoOf = ({ info }: Params) => (info ?? {}) as LoginInfo;

/** Returns the phone number of a request after checking its SMS code. */
function provedPhone(params: Params): string {
  const { phone = '', auth_data } = infoOf(params);
  // The result is not looked at, so a wrong code has to make checkCode throw; otherwise the number
  // would count as proved.
  checkCode(phone, String(auth_data?.code ?? ''));
  return phone;
}

/** Login with an external account, which the app itself has authorised. */
function outsideLogin(platform: string) {
  return (params: Params) => {
    if (!params.openid) throw new ApiError(400, '授权信息已失效，请重试');
    const { nick_name, head_image_url } = infoOf(params);
    return signIn(platform, String(params.openid), nick_name, head_image_url);
  };
}

/**
 * caller is evaluated before advanceQrcode runs, so if it throws, the code stays in its state.
 */
const scan = (params: Params) => advanceQrcode(params.qrcode, params.qrcode_action, caller(params));

const passPhrases = ['春风十里', '海阔天空', '星河长明', '山高水长', '柳暗花明'];

export default {
  '/api/user/phone-sms/send': ({ phone }) => sendCode(String(phone)),
  '/api/user/login/phone-sms': (params) => signIn('phone', provedPhone(params)),
  '/api/user/login/wechat': outsideLogin('wechat'),
  '/api/user/login/apple': outsideLogin('apple'),
  '/api/user/login/guest': outsideLogin('guest'),
  '/api/user/login/token': (params) => ({ user_info: userInfo(caller(params)) }),
  '/api/user/info': (params) => ({ user_info: userInfo(caller(params)) }),
  '/api/user/info/full': (params) => {
    const account = caller(params);
    return { user_info: { ...userInfo(account), bindings: account.bindings } };
  },
  '/api/user/info/update': (params) => {
    caller(params);
  },
  '/api/user/bind/phone': (params) => {
    const account = caller(params);
    const openid = provedPhone(params);
    const owner = findBound('phone', openid);
    // An owner that is the caller's own account passes, so binding the same number again is no
    // error.
    if (owner && owner !== account) throw new ApiError(300, '该手机号已绑定其他账号');
    // Drops the previous number but keeps the other platforms, so an account has at most one phone
    // after this.
    const others = account.bindings.filter(({ platform }) => platform !== 'phone');
    const phone = { platform: 'phone', openid, display_name: displayName('phone', openid) };
    account.bindings = [phone, ...others];
    saveAccounts();
  },
  '/api/user/cancel': (params) => {
    // Deletion starts as a timestamp on the account, which stays in place, so that revoking only
    // has to remove the mark.
    caller(params).leaving = Date.now();
    saveAccounts();
  },
  '/api/user/cancel/revoke': (params) => {
    // Resolved with callerBeforeDeletion instead of caller, as this request comes from an account
    // that is marked as leaving.
    delete callerBeforeDeletion(params).leaving;
    saveAccounts();
  },
  '/api/user/app-qrcode/create': ({ device_info }) => {
    const { localized_model } = (device_info ?? {}) as { localized_model?: string };
    // An empty model name falls back to the general one too, which ?? would not do.
    return { qrcode: showCode('android', localized_model || '安卓手机'), poll_interval: 2 };
  },
  '/api/user/app-qrcode/status/check': ({ qrcode }) => statusOf(qrcode),
  '/api/user/app-qrcode/info/update': scan,
  '/api/user/qrcode/info/update': scan,
  '/api/user/pc-auth-code/create': (params) => {
    caller(params);
    // The upper bound of randomInt is exclusive, so the number has four digits, from 1000 to 9999,
    // as in "海阔天空4821".
    return { message: `${passPhrases[randomInt(passPhrases.length)]}${randomInt(1000, 10_000)}` };
  },
} satisfies Routes;
