import { proxyPaths, type SiteProxy } from '../../src/platform/contracts/SiteProxy.ts';
import { pageOptions } from '../host/browser/proxy.ts';
import { forgetSites, proxyAddressOf } from '../host/browser/sites.ts';
import { implement } from '../host/modules.ts';
import { fetchOutside, readAtMost } from '../host/outside.ts';

export default implement<SiteProxy>({
  addressOf(url, options) {
    Object.assign(pageOptions, options);
    return proxyAddressOf(new URL(url));
  },
  async readPage(url) {
    const answer = await fetchOutside(url, { signal: AbortSignal.timeout(15_000) });
    const charset = /charset=([\w-]+)/i.exec(answer.headers.get('content-type') ?? '')?.[1];
    return new TextDecoder(charset).decode(await readAtMost(answer, 1 << 20));
  },
  forgetSites: () => forgetSites().map((origin) => origin + proxyPaths.clear),
});
