import type { RNQuickFloat } from '@/platform/contracts/RNQuickFloat';
import { module } from '@/platform/module';
import { handlers } from '@/services/handlers';
import { navigate, navigationRef, switchToTab } from '@/services/navigation';

const float = module<RNQuickFloat>('RNQuickFloat');

async function takeNavigation(): Promise<void> {
  if ((await float?.getPendingNavigation?.()) === 'login') navigate('Login');
}

async function takeScreenRecording(): Promise<void> {
  const filePath = (await handlers.takeScreenRecording())?.filePath;
  if (!filePath) return;
  setTimeout(() => {
    switchToTab('TextParse');
    // The tab draws itself first.
    setTimeout(() => handlers.parseScreenRecording(filePath), 320);
  });
}

const isStarted = (): boolean =>
  navigationRef.isReady() && navigationRef.getRootState()?.routes[0]?.name === 'TabBar';

/**
 * Takes what the phone's side has left for the app: a login that the float ball asks for, and a
 * finished screen recording. Both are given out once, and the start-up closes every screen at its
 * end, so they wait for the tab bar.
 */
export async function checkPendingNavigation(): Promise<void> {
  if (!isStarted()) return;
  await takeNavigation().catch(() => {});
  await takeScreenRecording().catch(() => {});
}
