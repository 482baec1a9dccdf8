/*
 * Remembers the last login method in storage and turns it into a button label or the place of the
 * bubble. The label table doubles as the list of valid methods, checked on writing and on reading,
 * so an unknown stored value counts as none.
 */
import { getStorage, setStorage } from '../storage';

const labels = {
  phone: '手机号登录',
  wechat: '微信登录',
  apple: 'Apple 登录',
  guest: '游客登录',
  one_key: '本机一键登录',
};
export type LoginMethod = keyof typeof labels;

/**
 * Inherited names such as "toString" are refused too, which `in` would accept.
 */
const isMethod = (value: unknown): value is LoginMethod =>
  typeof value === 'string' && Object.hasOwn(labels, value);

export const saveLastLoginMethod = (method: LoginMethod): void => {
  if (isMethod(method)) setStorage('last-login-method', method);
};

export function getLastLoginMethod(): LoginMethod | undefined {
  const stored = getStorage('last-login-method');
  return isMethod(stored) ? stored : undefined;
}

export const getLastLoginMethodLabel = (method?: LoginMethod): string | undefined =>
  isMethod(method) ? labels[method] : undefined;

/** Which login button shows the "last used" bubble; null for the phone form, which needs none. */
export const getLastLoginPhoneBubbleSlot = (
  method?: LoginMethod,
): 'wechat' | 'apple' | 'guest' | null =>
  method === 'wechat' || method === 'apple' || method === 'guest' ? method : null;
