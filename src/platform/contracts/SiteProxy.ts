export interface PageOptions {
  /** Runs in every document before its own scripts. */
  script: string;
  userAgent: string;
  /** The only origin that receives the page's messages, since another site may have embedded it. */
  appOrigin: string;
}

/**
 * Only on the local phone. Browsers do not let a page script a frame of another site, so the phone
 * serves each visited site from a loopback origin of its own.
 */
export interface SiteProxy {
  /** Returns the proxy URL at which a frame can load the page. */
  addressOf(url: string, options: PageOptions): string;
  /** Returns the real origin of the site behind a proxy origin. */
  siteAt(proxyOrigin: string): string | undefined;
  /** Returns a page's HTML, requested without cookies. */
  readPage(url: string): string;
  /**
   * Forgets all sites and cookies. Returns one URL per site; loading it in a frame clears that
   * site's storage.
   */
  forgetSites(): string[];
}

/** Passed to the scripts that the phone injects into a page. */
export interface ProxiedSite extends Omit<PageOptions, 'script'> {
  /** The site's real origin. */
  origin: string;
  /** The cookies that scripts may read, in the format of `document.cookie`. */
  cookies: string;
}

/** Messages from a visited page to the web view around it. The page may forge any of them. */
export type PageMessage =
  | { type: 'message'; url: string; text: string }
  | { type: 'shown'; url: string; title: string }
  /** "open" requests another document; "moved" reports a URL changed by script. */
  | { type: 'open' | 'moved'; url: string; replaces: boolean }
  /** The user goes back from the page at `url`. */
  | { type: 'back'; url: string };

/** Paths at which the proxy itself responds, on every site. */
export const proxyPaths = {
  script: '/.phone/page.js',
  cookie: '/.phone/cookie',
  clear: '/.phone/clear',
};

/** HTML of a page that shows a message instead of the site. */
export const noticePage = (title: string, text: string): string =>
  `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<body style="margin:30vh 24px 0;font:14px/1.8 sans-serif;text-align:center;color:#86909c">
<b style="font-size:18px;color:#222">${title}</b><br>${text}`;

export const errorPage = noticePage('网页无法打开', '请检查网址和网络后重试');
