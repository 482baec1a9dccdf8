import { module } from '@/platform/module';
import { handlers } from '@/services/handlers';
import { navigate, navigationRef, switchToTab } from '@/services/navigation';

const float = module('RNQuickFloat');

async function takeNavigation(): Promise<void> {
  if ((await float?.getPendingNavigation?.()) === 'login') navigate('Login');
}

async function takeScreenRecording(): Promise<void> {
  const filePath = (await handlers.takeScreenRecording())?.filePath;
  if (!filePath) return;
  setTimeout(() => {
    switchToTab('TextParse');
    // Waits until the tab has rendered.
    setTimeout(() => handlers.parseScreenRecording(filePath), 320);
  });
}

const isStarted = (): boolean =>
  navigationRef.isReady() && navigationRef.getRootState()?.routes[0]?.name === 'TabBar';

/**
 * Handles requests from the native side: a login requested by the floating ball, and a finished
 * screen recording. Each can only be fetched once, and the start-up closes all screens at its end,
 * so this waits for the tab bar.
 */
export async function checkPendingNavigation(): Promise<void> {
  if (!isStarted()) return;
  await takeNavigation().catch(() => {});
  await takeScreenRecording().catch(() => {});
}
