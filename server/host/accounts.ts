import { createHash, randomBytes, randomInt } from 'node:crypto';
import { picture } from '../pictures/picture.ts';
import { type Person, people } from '../samples/people.ts';
import { jsonStore } from './jsonStore.ts';
import { ApiError, type Params } from './routes.ts';

export interface Account {
  user_code: string;
  nick_name: string;
  head_image_url: string;
  credits: number;
  bindings: { platform: string; openid: string; display_name: string }[];
  /** When the user requested the deletion of the account. Unix time in milliseconds. */
  leaving?: number;
}

const accounts = jsonStore<Account>('accounts');
/** Maps token hashes to accounts. The tokens themselves aren't stored. */
const tokens = jsonStore<string>('tokens');
const hash = (token: string) => createHash('sha256').update(token).digest('base64url');
const graceDays = 7;

export const saveAccounts = accounts.save;

export const findBound = (platform: string, openid: string) =>
  Object.values(accounts.records).find(({ bindings }) =>
    bindings.some((binding) => binding.platform === platform && binding.openid === openid),
  );

const deletionDate = ({ leaving = 0 }: Account) => leaving + graceDays * 24 * 3600 * 1000;
const isGone = (account: Account) => !!account.leaving && deletionDate(account) < Date.now();

function create(platform: string, openid: string, name: string, image: string): Account {
  const user_code = String(randomInt(10_000_000, 99_999_999));
  const account = {
    user_code,
    nick_name: name || `创作者${user_code.slice(-4)}`,
    head_image_url: image,
    credits: openid === people.fewCredits.phone ? 1 : 320,
    bindings: [{ platform, openid, display_name: displayName(platform, openid, name) }],
  };
  accounts.records[user_code] = account;
  accounts.save();
  return account;
}

export const displayName = (platform: string, openid: string, name = '') =>
  platform === 'phone' ? openid.replace(/^(\d{3})\d{4}/, '$1****') : name;

/** Logs in with a phone number or an external account. Creates the account on the first login. */
export function signIn(platform: string, openid: string, name = '', image = '') {
  const known = findBound(platform, openid);
  if (known && isGone(known)) delete accounts.records[known.user_code];
  const account = known && !isGone(known) ? known : create(platform, openid, name, image);
  return issueToken(account);
}

export function issueToken(account: Account) {
  const token = randomBytes(24).toString('base64url');
  tokens.records[hash(token)] = account.user_code;
  tokens.save();
  refuseLeaving(account, token);
  return { token_info: { token }, user_info: userInfo(account) };
}

export function userInfo({ user_code, nick_name, head_image_url, credits }: Account) {
  const image = head_image_url || picture('avatar', { text: nick_name });
  return { user_code, nick_name, head_image_url: image, credits };
}

export function forgetToken({ token }: Params): void {
  delete tokens.records[hash(String(token))];
  tokens.save();
}

function refuseLeaving(account: Account, token: string): void {
  if (!account.leaving) return;
  const date = new Date(deletionDate(account)).toLocaleDateString('zh-CN', { dateStyle: 'long' });
  const rid = randomBytes(4).toString('hex');
  throw new ApiError(305, `账号将于${date}注销，在此之前可以放弃注销 [rid:${rid}]`, {
    data: { token_info: { token } },
  });
}

const find = ({ token }: Params): Account | undefined =>
  accounts.records[tokens.records[hash(String(token ?? ''))] ?? ''];

/** Returns the account of a token, even if its deletion is pending. */
export function callerBeforeDeletion(params: Params): Account {
  const account = find(params);
  if (!account || isGone(account)) throw new ApiError(100);
  return account;
}

/** Returns whether the caller is the test user for a special case. */
export const isFrom = (params: Params, person: Person): boolean =>
  !!find(params)?.bindings.some(({ openid }) => openid === people[person].phone);

/** Returns the caller, or undefined without a login. */
export const optionalCaller = (params: Params): Account | undefined => find(params);

/** Returns the caller. Rejects requests without a login. */
export function caller(params: Params): Account {
  const account = callerBeforeDeletion(params);
  refuseLeaving(account, String(params.token));
  return account;
}
