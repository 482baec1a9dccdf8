import type { LegacyStorage } from '@/platform/contracts/LegacyStorage';
import type { RNTool } from '@/platform/contracts/RNTool';
import { module } from '@/platform/module';
import { parseJson } from '../json';
import { getStorage, setStorage } from './values';

const tool = module<RNTool>('RNTool');
const legacyStorage = module<LegacyStorage>('LegacyStorage');

/** The token in whatever an older build kept: a text, a record, or the JSON text of either. */
function normalizeLegacyToken(value: unknown): string | undefined {
  if (typeof value === 'object') return normalizeLegacyToken((value as { token?: unknown })?.token);
  if (typeof value !== 'string') return undefined;
  const parsed = parseJson(value);
  if (typeof parsed === 'object') return normalizeLegacyToken(parsed);
  if (typeof parsed === 'boolean') return undefined;
  // A token of digits keeps every one of them.
  return (typeof parsed === 'string' ? parsed : value).trim() || undefined;
}

export const markLegacyLoginMigrationDone = (): void =>
  setStorage('legacy-login-migration-done', true);

/** Moves the login of an older build over, once; without one, the next start looks again. */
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
