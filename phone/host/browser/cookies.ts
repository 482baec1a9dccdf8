export interface Cookie {
  name: string;
  value: string;
  host: string;
  /** Set with a Domain attribute, so subdomains of `host` get it too. */
  isShared: boolean;
  path: string;
  isSecure: boolean;
  isHttpOnly: boolean;
  /** Epoch milliseconds. */
  expires?: number;
}

/** The limits of browsers, so that no page can fill the phone's storage. */
const LONGEST_LINE = 4096;
const MAX_COOKIES_PER_HOST = 180;

/** Domains under which anyone can register a site, such as "com" and "com.cn". */
const isPublicSuffix = (domain: string) =>
  /^([^.]+|(com?|net|org|gov|edu|ac)\.[a-z]{2}|[\d.]+)$/.test(domain);

const isAlive = ({ expires = Infinity }: Cookie) => expires > Date.now();

function pairOf(text: string): [name: string, value: string] {
  const [name = '', ...value] = text.split('=');
  return [name.trim(), value.join('=').trim()];
}

function parse(line: string, { hostname, pathname }: URL): Cookie | undefined {
  const [[name, value] = ['', ''], ...rest] = line.split(';').map(pairOf);
  const given = new Map(rest.map(([key, text]) => [key.toLowerCase(), text]));
  const domain = given.get('domain')?.replace(/^\./, '').toLowerCase();
  const isOwnDomain =
    !domain || domain === hostname || (hostname.endsWith(`.${domain}`) && !isPublicSuffix(domain));
  // Other characters cannot be sent in a header.
  if (!name || !isOwnDomain || /[^ -~\x80-\xff]/.test(name + value)) return undefined;
  const expires = given.has('max-age')
    ? Date.now() + 1000 * Number(given.get('max-age'))
    : Date.parse(given.get('expires') ?? '');
  return {
    name,
    value,
    host: domain || hostname,
    isShared: !!domain,
    path: given.get('path') || pathname.replace(/\/[^/]*$/, '') || '/',
    isSecure: given.has('secure'),
    isHttpOnly: given.has('httponly'),
    expires: Number.isNaN(expires) ? undefined : expires,
  };
}

/**
 * Returns the cookie jar after the site at `url` has set a cookie, by a "Set-Cookie" header or by
 * script.
 */
export function withCookie(jar: Cookie[], line: string, url: URL): Cookie[] {
  const cookie = line.length <= LONGEST_LINE && parse(line, url);
  if (!cookie) return jar;
  const isOther = ({ name, host, path }: Cookie) =>
    name !== cookie.name || host !== cookie.host || path !== cookie.path;
  const kept = [...jar.filter(isOther), cookie].filter(isAlive);
  const oldest = kept.filter(({ host }) => host === cookie.host).at(-MAX_COOKIES_PER_HOST - 1);
  return kept.filter((other) => other !== oldest);
}

export const cookieHeader = (jar: Cookie[], url: URL, { forScript = false } = {}): string =>
  jar
    .filter(isAlive)
    .filter(
      ({ host, isShared }) =>
        url.hostname === host || (isShared && url.hostname.endsWith(`.${host}`)),
    )
    .filter(({ path }) => `${url.pathname}/`.startsWith(path.replace(/\/?$/, '/')))
    .filter(({ isSecure }) => !isSecure || url.protocol === 'https:')
    .filter(({ isHttpOnly }) => !isHttpOnly || !forScript)
    .map(({ name, value }) => `${name}=${value}`)
    .join('; ');
