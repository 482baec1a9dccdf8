import type { RNMobPush } from '@/platform/contracts/RNMobPush';
import { module } from '@/platform/module';
import { wait } from '../waiting';
import { userUpdateInfo } from './api';

const push = module<RNMobPush>('RNMobPush');

let channelId = '';
let running: Promise<string> | undefined;

async function fetchChannelId(): Promise<string> {
  const id = (await push?.getRegistrationId?.().catch(() => ''))?.trim();
  return id ? `mob_${id}` : '';
}

/** One question to the phone at a time; an empty answer lets a later call ask again. */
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

/** Tells the server where messages for this user go. The phone may know its id only after a moment. */
export async function syncMobPushChannelIdToServer(): Promise<void> {
  let id = await getChannelId();
  if (!id) {
    await wait(1500);
    id = await getChannelId();
  }
  if (id) await userUpdateInfo({ channel_id: id }, { silent: true }).catch(() => {});
}
