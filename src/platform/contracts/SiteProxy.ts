export interface PageOptions {
  /** Runs in every document before its content. */
  script: string;
  userAgent: string;
  /** The only origin that the page's messages may reach: another site may have framed it. */
  appOrigin: string;
}

/**
 * Only the local phone has it. A browser lets no page script a frame of another site, so the phone
 * serves each visited site from a loopback origin of its own.
 */
export interface SiteProxy {
  /** Where a frame can load that page. */
  addressOf(url: string, options: PageOptions): string;
  /** The real origin of the site that is served at that origin of the proxy. */
  siteAt(proxyOrigin: string): string | undefined;
  /** The text of a page, read without cookies. */
  readPage(url: string): string;
  /** Forgets all sites and cookies. Each address, loaded in a frame, empties the storage of one site. */
  forgetSites(): string[];
}

/** What the phone tells the scripts that it adds to a page. */
export interface ProxiedSite extends Omit<PageOptions, 'script'> {
  /** The site's real one. */
  origin: string;
  /** Those that scripts may read, as `document.cookie` gives them. */
  cookies: string;
}

/** From a visited page to the view around it. The page may forge any of them. */
export type PageMessage =
  | { type: 'message'; url: string; text: string }
  | { type: 'shown'; url: string; title: string }
  /** "open" wants another document; "moved" has changed its address by script. */
  | { type: 'open' | 'moved'; url: string; replaces: boolean }
  /** From the page at `url` to the one before it. */
  | { type: 'back'; url: string };

/** The proxy's own paths at every site. */
export const proxyPaths = {
  script: '/.phone/page.js',
  cookie: '/.phone/cookie',
  clear: '/.phone/clear',
};

/** What stands in place of a page. */
export const noticePage = (title: string, text: string): string =>
  `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<body style="margin:30vh 24px 0;font:14px/1.8 sans-serif;text-align:center;color:#86909c">
<b style="font-size:18px;color:#222">${title}</b><br>${text}`;

export const errorPage = noticePage('网页无法打开', '请检查网址和网络后重试');
