import { module } from '@/platform/module';
import { quietly } from '../quietly';
import { storage } from '../storage';
import type { UmengEvent } from './events';

const umeng = module('RNUmeng');
const STORAGE_KEY = 'umeng_oaid';

type Parameters = Record<string, string | number>;

const sendable = (params: Record<string, unknown>): Parameters =>
  Object.fromEntries(
    Object.entries(params).filter(
      ([key, value]) => key && (typeof value === 'string' || Number.isFinite(value)),
    ),
  ) as Parameters;

/**
 * Analytics never disturb the app: errors are ignored, and without the native module nothing is
 * sent.
 */
export const UmengHelper = {
  /** The phone's advertising identifier (OAID); null until it is known. */
  oaid: null as string | null,

  init: (): void => quietly(umeng?.register?.()),

  onEvent(id: UmengEvent | '', params: Record<string, unknown> = {}): void {
    if (!id) return;
    const map = sendable(params);
    quietly(Object.keys(map).length ? umeng?.onEventWithMap?.(id, map) : umeng?.onEvent?.(id));
  },

  getCachedOAID: (): string | null => UmengHelper.oaid ?? storage.getString(STORAGE_KEY) ?? null,

  async getOAID(): Promise<string> {
    const known = UmengHelper.getCachedOAID();
    const oaid = known || (await umeng?.getOAID?.().catch(() => '')) || '';
    if (oaid && !known) storage.set(STORAGE_KEY, oaid);
    if (oaid) UmengHelper.oaid = oaid;
    return oaid;
  },
};
