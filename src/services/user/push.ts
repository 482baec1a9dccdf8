import { module } from '@/platform/module';
import { wait } from '../waiting';
import { userUpdateInfo } from './api';

const push = module('RNMobPush');

let channelId = '';
let running: Promise<string> | undefined;

async function fetchChannelId(): Promise<string> {
  const id = (await push?.getRegistrationId?.().catch(() => ''))?.trim();
  return id ? `mob_${id}` : '';
}

/** Returns the push id. Concurrent calls share one request; an empty result is not cached. */
async function getChannelId(): Promise<string> {
  if (channelId) return channelId;
  running ??= fetchChannelId().finally(() => {
    running = undefined;
  });
  channelId = await running;
  return channelId;
}

export const getCachedMobPushChannelId = (): string => channelId;
export const prefetchMobPushChannelId = (): void => void getChannelId();

/**
 * Sends the push id to the server, so that messages reach this user. The SDK may need a moment to
 * know it.
 */
export async function syncMobPushChannelIdToServer(): Promise<void> {
  let id = await getChannelId();
  if (!id) {
    await wait(1500);
    id = await getChannelId();
  }
  if (id) await userUpdateInfo({ channel_id: id }, { silent: true }).catch(() => {});
}
