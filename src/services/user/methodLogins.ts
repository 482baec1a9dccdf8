/*
 * Collects the credentials for each way of logging in and hands them to the function of the same
 * name in `api`, which rejects if the answer has no token. The login with the SIM card's number
 * also saves the method, shows a toast and emits `login`; the others just resolve once the request
 * has succeeded.
 */
import { AppConfig } from '../AppConfig';
import { DEVICE_CONSTANTS } from '../device';
import { emitter } from '../emitter';
import { showToast } from '../overlays';
import { waitAtMost } from '../waiting';
import { AliyunAuthStatic } from './aliyunAuth';
import * as api from './api';
import { saveLastLoginMethod } from './lastLoginMethod';
import { ERR_WECHAT_NOT_INSTALLED, isWechatAppInstalled, loginWithPlatform } from './wechat';

const app = { package: AppConfig.SkinType };

export async function userLoginByWechat(): Promise<void> {
  if (!(await isWechatAppInstalled())) {
    showToast('请先安装微信客户端', { type: 'info' });
    throw ERR_WECHAT_NOT_INSTALLED;
  }
  const profile = await loginWithPlatform('wechat');
  if (!profile.openid) throw new Error('微信登录失败，请重试');
  const info = {
    app_id: AppConfig.WechatAppId,
    nick_name: profile.nickname,
    head_image_url: profile.headimgurl,
    unionid: profile.unionid,
  };
  await api.userLoginByWechat({ openid: profile.openid, ...app, info });
}

export async function userLoginByPhone({ phone, code }: { phone: string; code: string }) {
  const auth = { auth_type: 'sms_code', platform: 'aliyun', auth_data: { code, ...app } };
  await api.userLoginByPhone({ openid: phone, ...app, info: { phone, ...auth } });
}

/**
 * A page that fails to close must neither stop a login that already has its token nor hide the
 * error that the caller is about to rethrow, so the rejection is dropped.
 */
const closePage = (animated?: boolean) =>
  waitAtMost(2000, AliyunAuthStatic.quitLoginPage(animated)).catch(() => {});

export async function userLoginByOneKey(): Promise<void> {
  try {
    const { token } = await AliyunAuthStatic.getLoginToken();
    await closePage();
    const info = { auth_type: 'one_key', platform: 'aliyun', auth_data: { token } };
    await api.userLoginByOneKey({ openid: '', ...app, info });
  } catch (error) {
    // Also runs if the request fails after the page was closed above; a second close does no harm,
    // since its failure is ignored.
    await closePage(false);
    throw error;
  }
  saveLastLoginMethod('one_key');
  showToast('登录成功', { type: 'success' });
  emitter.emit('login');
}

export async function userLoginByVerify(phone: string): Promise<void> {
  const { token } = await AliyunAuthStatic.getVerifyToken();
  const auth = { auth_type: 'verify_mobile', platform: 'aliyun', auth_data: { token } };
  await api.userLoginByVerify({ openid: phone, ...app, info: { phone, ...auth } });
}

export async function userLoginByGuest(): Promise<void> {
  await api.userLoginByGuest({ openid: DEVICE_CONSTANTS.idfa, ...app });
}
