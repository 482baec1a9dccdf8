import type { PageMessage, ProxiedSite } from '@/platform/contracts/SiteProxy';

/** Written by the phone just before this script. */
export const site = (window as unknown as { __site: ProxiedSite }).__site;

/** The app is of another origin, and so is no `frameElement`. */
export const isTopPage = !window.frameElement;

export const withRealOrigin = (text: string): string =>
  text.replaceAll(location.origin, site.origin);

/** The site's own addresses go through the proxy, which has its cookies. */
export const withProxyOrigin = (url: string): string =>
  url.startsWith(`${site.origin}/`) ? location.origin + url.slice(site.origin.length) : url;

export const tellApp = (message: PageMessage): void => parent.postMessage(message, site.appOrigin);
