/*
 * Issues login codes and checks them. A map holds one pending code per number, so sending again
 * replaces the old code and resets its attempts. A restart forgets them all.
 */
import { randomInt } from 'node:crypto';
import { people } from '../samples/people.ts';
import { ApiError } from './routes.ts';

const minute = 60_000;
const codes = new Map<string, { code: string; until: number; tries: number }>();

/** Reserved numbers with a fixed code, for the journeys. */
const isTestNumber = (phone: string) => phone.startsWith('1380000');

export function sendCode(phone: string): void {
  if (!/^1\d{10}$/.test(phone)) throw new ApiError(400, '请输入正确的手机号');
  if (phone === people.smsLimit.phone) {
    const error_code = 'SMS_DAILY_LIMIT';
    throw new ApiError(429, '该手机号今日获取验证码次数已达上限，请明天再试', { error_code });
  }
  // The upper bound is exclusive, so codes run from 1000 to 9999 and have four digits.
  const code = isTestNumber(phone) ? '1234' : String(randomInt(1000, 10_000));
  codes.set(phone, { code, until: Date.now() + 5 * minute, tries: 0 });
  console.log(`Login code for ${phone}: ${code}`);
}

/** A code can be used once, within five minutes and five attempts. */
export function checkCode(phone: string, code: string): void {
  const known = codes.get(phone);
  // Counts the attempt before comparing: the fifth is still compared, while the sixth removes even
  // a correct code.
  if (!known || known.until < Date.now() || ++known.tries > 5) {
    codes.delete(phone);
    throw new ApiError(400, '验证码已失效，请重新获取');
  }
  if (known.code !== code) throw new ApiError(400, '验证码错误');
  codes.delete(phone);
}
