import { withCookies, withoutIdentity } from '../../src/services/downloadHeaders.ts';
import { type Cookie, cookieHeader, withCookie } from './browser/cookies.ts';

/**
 * Headers for the requests of a redirect chain. Some sites set a cookie in a redirect and require it
 * at the end.
 */
export class RedirectHeaders {
  private jar: Cookie[] = [];

  constructor(private headers: Record<string, string>) {}

  /** Cookies that the redirects have set for this URL, each as "name=value". */
  cookiesFor(url: URL): string[] {
    return cookieHeader(this.jar, url).split('; ').filter(Boolean);
  }

  for(url: URL): Record<string, string> {
    return withCookies(this.headers, this.cookiesFor(url));
  }

  follow(from: URL, to: URL, setCookies: string[]): void {
    for (const line of setCookies) this.jar = withCookie(this.jar, line, from);
    if (from.origin !== to.origin) this.headers = withoutIdentity(this.headers);
  }
}
