export interface Cookie {
  name: string;
  value: string;
  host: string;
  /** It named a domain, and so holds below `host` too. */
  isShared: boolean;
  path: string;
  isSecure: boolean;
  isHttpOnly: boolean;
  /** Epoch milliseconds. */
  expires?: number;
}

/** As in browsers: a page could otherwise fill the phone. */
const LONGEST_LINE = 4096;
const MAX_COOKIES_PER_HOST = 180;

/** Names under which strangers have their sites, as "com" and "com.cn". */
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
  // Anything else cannot be sent in a header.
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

/** The jar after a "Set-Cookie" line of the site at that address, or after its script has set one. */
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
