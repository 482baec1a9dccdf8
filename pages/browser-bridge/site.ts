import type { PageMessage, ProxiedSite } from '@/platform/contracts/SiteProxy';

/** Set by the phone just before this script. */
export const site = (window as unknown as { __site: ProxiedSite }).__site;

/** The app has another origin, so the top page has no `frameElement` either. */
export const isTopPage = !window.frameElement;

export const withRealOrigin = (text: string): string =>
  text.replaceAll(location.origin, site.origin);

/** Leads the site's own URLs through the proxy, which has its cookies. */
export const withProxyOrigin = (url: string): string =>
  url.startsWith(`${site.origin}/`) ? location.origin + url.slice(site.origin.length) : url;

/** Rewrites a frame or form with an absolute URL. Relative ones use the proxy anyway. */
export function leadThroughProxy(
  element: Element,
  attribute: 'src' | 'action' | 'formaction',
): void {
  const written = element.getAttribute(attribute)?.trim() ?? '';
  if (!/^(https?:)?\/\//i.test(written) || !URL.canParse(written, site.origin)) return;
  const { href } = new URL(written, site.origin);
  if (withProxyOrigin(href) !== href) element.setAttribute(attribute, withProxyOrigin(href));
}

export const postToApp = (message: PageMessage): void =>
  parent.postMessage(message, site.appOrigin);
