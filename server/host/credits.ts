import { openPage } from '../samples/tools.ts';
import { type Account, saveAccounts } from './accounts.ts';
import { jsonStore } from './jsonStore.ts';
import { ApiError } from './routes.ts';

export interface LedgerEntry {
  id: string;
  title: string;
  /** Negative for spent credits. */
  amount: number;
  /** Unix time in seconds. */
  create_time: number;
  remark?: string;
  /** Id of the refunded charge. */
  refunds?: string;
}

/** Keyed by account, sorted from oldest to newest. */
const ledgers = jsonStore<LedgerEntry[]>('ledger');

export const now = () => Math.floor(Date.now() / 1000);

/** Starts with the account's initial credits, so that the entries add up to the balance. */
function entriesOf({ user_code, credits }: Account, openedAt = now()): LedgerEntry[] {
  if (!ledgers.records[user_code]) {
    const gift = { id: `${user_code}0001`, title: '新用户礼包', amount: credits };
    ledgers.records[user_code] = [{ ...gift, create_time: openedAt }];
    ledgers.save();
  }
  return ledgers.records[user_code]!;
}

export function book(
  account: Account,
  fields: Omit<LedgerEntry, 'id' | 'create_time'>,
  create_time = now(),
): LedgerEntry {
  const entries = entriesOf(account, create_time);
  const id = account.user_code + String(entries.length + 1).padStart(4, '0');
  const entry = { ...fields, id, create_time };
  entries.push(entry);
  account.credits += entry.amount;
  ledgers.save();
  saveAccounts();
  return entry;
}

/** Sorted from newest to oldest. */
export const ledgerOf = (account: Account): LedgerEntry[] =>
  [...entriesOf(account)].reverse().sort((a, b) => b.create_time - a.create_time);

export const reward = (account: Account, amount: number, title: string): LedgerEntry =>
  book(account, { title, amount });

const TOO_FEW = '当前积分不足，完成任务即可获得积分';
const earnCreditsDialog = {
  title: '积分不足',
  description: TOO_FEW,
  buttons: [
    { text: '去领积分', dp_actions: openPage('CreditsCenter', { entry_from: 'credits_dialog' }) },
    { text: '我知道了', style: 'secondary' },
  ],
};

export const tooFewCredits = () =>
  new ApiError(101, TOO_FEW, { rich_dialog_detail: earnCreditsDialog });

/** Throws if the balance is too low. Adds no entry if the price is 0. */
export function charge(account: Account, price: number, title: string): LedgerEntry | undefined {
  if (account.credits < price) throw tooFewCredits();
  return price > 0 ? book(account, { title, amount: -price }) : undefined;
}

/** Refunds a charge. Has no effect when called again. */
export function refund(account: Account, chargeId: string): void {
  const entries = entriesOf(account);
  const paid = entries.find(({ id }) => id === chargeId);
  if (!paid || entries.some(({ refunds }) => refunds === chargeId)) return;
  const remark = '任务失败，积分已退回';
  book(account, { title: paid.title, amount: -paid.amount, remark, refunds: chargeId });
}
