import { AppConfig } from '../AppConfig';
import { getStorage, removeStorage, setStorage } from '../storage';

const key = 'custom-api-host';

export const getDefaultApiHost = (): string => AppConfig.API_URL;
export const getCustomApiHost = (): string | undefined => getStorage(key) || undefined;
export const getApiHost = (): string => getCustomApiHost() ?? getDefaultApiHost();
export const isUsingCustomHost = (): boolean => getCustomApiHost() !== undefined;
export const clearCustomApiHost = (): void => removeStorage(key);

/** An empty text restores the default host. */
export function setCustomApiHost(text: string): void {
  const host = text.trim().replace(/\/$/, '');
  if (host) setStorage(key, host);
  else clearCustomApiHost();
}
