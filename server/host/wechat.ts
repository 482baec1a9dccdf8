import type { Account } from './accounts.ts';
import { jsonStore } from './jsonStore.ts';

/** State of an account's contact with the service's WeChat account. */
interface Contact {
  name: string;
  isBound: boolean;
  /** Number of forwarded posts. */
  posts: number;
}

/** Keyed by bind code. */
export const contacts = jsonStore<Contact>('wechat');

export const bindCodeOf = ({ user_code }: Account) => `绑定${user_code}`;

export function contactOf(account: Account): Contact {
  const code = bindCodeOf(account);
  contacts.records[code] ??= { name: account.nick_name, isBound: false, posts: 0 };
  return contacts.records[code];
}
