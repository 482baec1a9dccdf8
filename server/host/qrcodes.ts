import { randomBytes } from 'node:crypto';
import { type Account, issueToken } from './accounts.ts';
import { ApiError } from './routes.ts';

interface QrCode {
  platform: string;
  device: string;
  location: string;
  until: number;
  /** 0: displayed, 1: scanned, 2: confirmed. */
  step: number;
  account?: Account;
}

const codes = new Map<string, QrCode>();
const expired = 3;
const STALE = '二维码已失效，请刷新后重新扫描';

/** Creates the text of a QR code, which is scanned by another, logged-in device. */
export function showCode(platform: string, device: string): string {
  const text = `tamble-login:${platform}:${randomBytes(12).toString('base64url')}`;
  const until = Date.now() + 2 * 60_000;
  codes.set(text, { platform, device, location: '浙江杭州', until, step: 0 });
  return text;
}

const find = (text: unknown) => {
  const code = codes.get(String(text));
  return code && code.until > Date.now() ? code : undefined;
};

/** Called by the scanning device after the scan, and again when its user has confirmed. */
export function advanceQrcode(text: unknown, step: unknown, account: Account) {
  const code = find(text);
  const isOthers = !!code?.account && code.account !== account;
  if (!code || isOthers) throw new ApiError(400, STALE);
  if (step === 1 && code.step === 1) {
    // Cancelling sends no request, so a second scan means that the first was cancelled.
    codes.delete(String(text));
    throw new ApiError(400, STALE);
  }
  if (step !== code.step + 1 || code.step === 2) throw new ApiError(400, '请重新扫描二维码');
  Object.assign(code, { step, account });
  const { platform, device, location } = code;
  return { platform, device, location };
}

/** Returns undefined if the code is unknown or has expired. */
export const stepOf = (text: unknown): number | undefined => find(text)?.step;

/** Polled by the device that displays the code. Returns the login only once. */
export function statusOf(text: unknown) {
  const code = find(text);
  if (!code) return { status: expired };
  if (code.step !== 2) return { status: code.step };
  codes.delete(String(text));
  return { status: 2, ...issueToken(code.account!) };
}
