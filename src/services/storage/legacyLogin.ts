import { module } from '@/platform/module';
import { parseJson } from '../json';
import { getStorage, setStorage } from './values';

const tool = module('RNTool');
const legacyStorage = module('LegacyStorage');

/** Extracts the token from what an older build stored: a text, a record, or either as JSON. */
function normalizeLegacyToken(value: unknown): string | undefined {
  if (typeof value === 'object') return normalizeLegacyToken((value as { token?: unknown })?.token);
  if (typeof value !== 'string') return undefined;
  const parsed = parseJson(value);
  if (typeof parsed === 'object') return normalizeLegacyToken(parsed);
  if (typeof parsed === 'boolean') return undefined;
  // Not the parsed value: a token of digits would lose precision as a number.
  return (typeof parsed === 'string' ? parsed : value).trim() || undefined;
}

export const markLegacyLoginMigrationDone = (): void =>
  setStorage('legacy-login-migration-done', true);

/** Migrates the login of an older build, once. If there is none, the next start looks again. */
export async function migrateLegacyLoginStorageIfNeeded(): Promise<void> {
  if (getStorage('legacy-login-migration-done')) return;
  if (!getStorage('token')) {
    const found = await tool?.getLegacyRnLoginInfo?.().catch(() => null);
    const token = normalizeLegacyToken(found);
    if (!token) return;
    setStorage('token', token);
  }
  markLegacyLoginMigrationDone();
}

export async function clearLegacyLoginStorage(): Promise<void> {
  await legacyStorage?.remove?.('v2_UD_KEY_DEFAULT_APP_TOKEN').catch(() => {});
}
