import { module } from './module.web';

export const siteProxy = module('SiteProxy')!;

export const readPage = (url: string): Promise<string> => siteProxy.readPage(url);

/** Loads a hidden frame, which is the only way to access the storage of a framed site. */
function loadUnseen(address: string): Promise<void> {
  const frame = Object.assign(document.createElement('iframe'), { src: address, hidden: true });
  return new Promise<void>((resolve) => {
    frame.onload = () => resolve();
    document.body.append(frame);
  }).then(() => frame.remove());
}

export async function clearSiteData(): Promise<void> {
  await Promise.all((await siteProxy.forgetSites()).map(loadUnseen));
}
