/*
 * Opens URLs and settings through the phone's `system` module. Without that module, no URL counts
 * as supported, so `openURL` rejects, while `openSettings` does nothing.
 */
import { system } from './phone.web';

export const Linking = {
  addEventListener: (_: 'url', listener: (event: { url: string }) => void) =>
    system?.on('url', listener) ?? { remove: () => {} },
  getInitialURL: async (): Promise<string | null> => null,
  canOpenURL: async (url: string) => (await system?.canOpenUrl(url)) ?? false,
  openURL: async (url: string) => {
    if (!(await Linking.canOpenURL(url))) throw new Error(`Could not open URL '${url}'`);
    await system?.openUrl(url);
  },
  openSettings: async () => system?.openSettings(),
  sendIntent: async () => {},
};
