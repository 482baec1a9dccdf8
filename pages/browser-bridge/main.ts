// Makes a page that is served by the local phone's proxy behave as in a phone's web view.
import { proxyPaths } from '@/platform/contracts/SiteProxy';
import { keepElementsInside } from './elements';
import { handOverNavigation } from './navigation';
import { isTopPage, postToApp, site, withProxyOrigin, withRealOrigin } from './site';

const { fetch } = window;
const { open } = XMLHttpRequest.prototype;

window.fetch = (input, options) =>
  fetch(input instanceof Request ? input : withProxyOrigin(String(input)), options);
XMLHttpRequest.prototype.open = function (this: XMLHttpRequest, ...args: unknown[]) {
  Reflect.apply(open, this, [args[0], withProxyOrigin(String(args[1])), ...args.slice(2)]);
};

// Browsers refuse cookies of a framed site, so the phone stores them.
Object.defineProperty(document, 'cookie', {
  get: () => site.cookies,
  set(cookie: string) {
    const request = new XMLHttpRequest();
    // Synchronous, because the page's next request must include the cookie.
    open.call(request, 'POST', location.origin + proxyPaths.cookie, false);
    request.send(JSON.stringify({ path: location.pathname, cookie }));
    site.cookies = request.responseText;
  },
});
Object.defineProperty(navigator, 'userAgent', { value: site.userAgent });

type Channel = { ReactNativeWebView?: { postMessage(text: string): void } };
(window as Channel).ReactNativeWebView = isTopPage
  ? {
      postMessage: (text) =>
        postToApp({
          type: 'message',
          url: withRealOrigin(document.baseURI),
          text: withRealOrigin(String(text)),
        }),
    }
  : (parent as Channel).ReactNativeWebView;

keepElementsInside();
if (isTopPage) handOverNavigation();
