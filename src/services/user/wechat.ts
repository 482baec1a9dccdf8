/*
 * Wraps the native share module for WeChat login. If the module is absent, initialising does
 * nothing and WeChat counts as not installed, but a login throws. What the module returns is
 * brought into one profile shape first.
 */
import { module } from '@/platform/module';

const share = module('RNMobShare');

/** A toast has already told the user, so a `catch` should ignore this code. */
export const ERR_WECHAT_NOT_INSTALLED = 'ERR_WECHAT_NOT_INSTALLED';

interface WechatProfile {
  openid: string;
  unionid: string;
  nickname: string;
  headimgurl: string;
  [field: string]: unknown;
}

export const initMobShareSDK = async (): Promise<void> => share?.init?.();

/**
 * A rejected check becomes false through `catch`; `??` covers the undefined left by an absent
 * module or method.
 */
export const isWechatAppInstalled = async (): Promise<boolean> =>
  (await share?.isWechatInstalled?.().catch(() => false)) ?? false;

const asText = (value: unknown): string => String(value ?? '');

/** SDKs name these fields differently. */
function normalise(result: Record<string, unknown>): WechatProfile {
  const { sourceData } = result;
  // `typeof null` is 'object' too, so `source` may be null, hence the `?.` below.
  const source = typeof sourceData === 'object' ? (sourceData as typeof result | null) : null;
  return {
    ...result,
    openid: asText(result.openid || result.uid || source?.openid),
    unionid: asText(result.unionid || source?.unionid),
    headimgurl: asText(result.headimgurl ?? result.profileImage ?? result.icon),
    nickname: asText(result.nickname),
  };
}

export async function loginWithPlatform(platform: 'wechat'): Promise<WechatProfile> {
  if (!share?.loginWithPlatform) throw new Error('当前环境未集成微信登录原生模块');
  return normalise(await share.loginWithPlatform(platform));
}
