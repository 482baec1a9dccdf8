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

/** For a frame or a form that names its page in full. Others lead through the proxy by themselves. */
export function leadThroughProxy(
  element: Element,
  attribute: 'src' | 'action' | 'formaction',
): void {
  const written = element.getAttribute(attribute)?.trim() ?? '';
  if (!/^(https?:)?\/\//i.test(written) || !URL.canParse(written, site.origin)) return;
  const { href } = new URL(written, site.origin);
  if (withProxyOrigin(href) !== href) element.setAttribute(attribute, withProxyOrigin(href));
}

export const tellApp = (message: PageMessage): void => parent.postMessage(message, site.appOrigin);
