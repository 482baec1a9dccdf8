import type { SniffMediaItem } from '@/platform/contracts/RNWebViewSniffer';
import { module } from '@/platform/module';
import { parseJson } from '@/services/json';
import { quietly } from '@/services/quietly';

const native = module('RNWebViewSniffer');
const listeners: { onSourceChange?: (list: SniffMediaItem[]) => void } = {};

native?.on('ON_FOUND_MEDIA_EVENT_NAME', (event) => {
  const list = parseJson(event.infos);
  if (Array.isArray(list)) listeners.onSourceChange?.(list);
});

/** Access to the phone's sniffer. Without one, no media are ever found. */
export const SnifferStatic = {
  isAvailable: !!native,
  setListener(name: 'onSourceChange', listener: (list: SniffMediaItem[]) => void): void {
    listeners[name] = listener;
  },
  removeListener(name: 'onSourceChange'): void {
    listeners[name] = undefined;
  },
  startSniffer(): void {
    quietly(native?.startSniffer());
    quietly(native?.setup());
  },
  stopSniffer(): void {
    quietly(native?.deSetup());
    quietly(native?.stopSniffer());
  },
  startLoadNewWeb: ({ url = '', title = '', currentTitle = '' }): void =>
    quietly(native?.startLoadNewWeb(url, title, currentTitle)),
  addUrlToQueue: (url: string): void => quietly(native?.addUrlToQueue(url, '', '')),
  updateUserAgent: (userAgent: string): void => quietly(native?.updateUserAgent(userAgent)),
};
