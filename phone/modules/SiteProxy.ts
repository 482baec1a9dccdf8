/*
 * Translates between site URLs and their proxy addresses, and reads pages directly as text.
 * Options passed with a URL go into the proxy's shared page options, so they also apply beyond
 * that URL.
 */
import { proxyPaths, type SiteProxy } from '../../src/platform/contracts/SiteProxy.ts';
import { pageOptions } from '../host/browser/proxy.ts';
import { forgetSites, labelOf, originOf, proxyAddressOf } from '../host/browser/sites.ts';
import { implement } from '../host/modules.ts';
import { fetchOutside, readAtMost } from '../host/outside.ts';

export default implement<SiteProxy>({
  addressOf(url, options) {
    Object.assign(pageOptions, options);
    return proxyAddressOf(new URL(url));
  },
  siteAt: (proxyOrigin) => originOf(labelOf(proxyOrigin.replace('http://', '')) ?? ''),
  async readPage(url) {
    const answer = await fetchOutside(url, { signal: AbortSignal.timeout(15_000) });
    // The limit is 1,048,576 bytes.
    const page = await readAtMost(answer, 1 << 20);
    // Many Chinese sites only declare their charset in a meta tag.
    const told = `${answer.headers.get('content-type')} ${page.toString('latin1', 0, 1024)}`;
    // The header comes first in the searched text, so its charset wins over the meta tag. Without
    // a match the decoder uses UTF-8; an unknown charset name throws.
    return new TextDecoder(/charset=["']?([\w-]+)/i.exec(told)?.[1]).decode(page);
  },
  forgetSites: () => forgetSites().map((origin) => origin + proxyPaths.clear),
});
