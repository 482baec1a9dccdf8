/*
 * Shows websites in a browser by loading them through a proxy into a sandboxed frame. Opening,
 * going back and reloading all end in `reload`, which loads the last entry of `history`, so that
 * entry must be set first. The bridge script sent along with each page reports through window
 * messages, which change the history or call the parent. Asynchronous loads are numbered by
 * `loads`, and only the newest one may reach the screen.
 */
import { forwardRef, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { View } from 'react-native';
import { siteProxy } from '../browsing.web';
import { errorPage, noticePage, type PageMessage } from '../contracts/SiteProxy';
import { useFocusGuard } from './focusGuard.web';
import type { WebBrowserHandle, WebBrowserProps } from './webBrowserProps';
import { isWebAddress } from './webPageProps';

const LONGEST_TITLE = 300;

const addressFor = (page: string) => `data:text/html;charset=utf-8,${encodeURIComponent(page)}`;
const STOPPED = addressFor(noticePage('网页已停止', '它抢走了正在输入的焦点，可以刷新后重试'));

/**
 * Each page gets a new frame, and this component keeps the history. Navigating within one frame
 * would add to the browser's own history, which the back key uses.
 */
export const WebBrowser = forwardRef<WebBrowserHandle, WebBrowserProps>(
  function WebBrowser(props, ref) {
    // The handle and the message listener are created once and keep the functions of the first
    // render, so these read the props from here to see current values.
    const latest = useRef(props);
    latest.current = props;
    const frame = useRef<HTMLIFrameElement>(null);
    const history = useRef<string[]>([]).current;
    const loads = useRef(0);
    const [page, setPage] = useState<{ key: number; src: string }>();

    const note = (url: string, replaces: boolean) => {
      // Replacing turns [a, b] into [a, c]. Noting b again leaves [a, b], so going back never
      // lands on the same page twice in a row.
      if (replaces || url === history.at(-1)) history.pop();
      history.push(url);
    };
    const reload = async () => {
      const url = history.at(-1);
      if (!url || !latest.current.onShouldStartLoad({ url })) return;
      // Taken before anything is awaited: if load 1 finishes after load 2 has started, its key no
      // longer matches and its result is dropped. As the key of the iframe, it also forces a new
      // frame when the address is unchanged.
      const key = ++loads.current;
      const { default: bridge } = await import('../pages/browser-bridge');
      const { script, userAgent } = latest.current;
      const src = await siteProxy
        .addressOf(url, { script: `${bridge};\n${script}`, userAgent, appOrigin: location.origin })
        .catch(() => addressFor(errorPage));
      if (key === loads.current) setPage({ key, src });
    };
    const open = (url: string, replaces = false) => {
      note(url, replaces);
      void reload();
    };

    const goBack = () => {
      // The first entry stays, since there is nothing before it to show.
      if (history.length < 2) return;
      history.pop();
      void reload();
    };
    const isTyping = useFocusGuard(frame, () => {
      // Synchronous, because the page can read the next key as long as its frame exists.
      flushSync(() => setPage({ key: ++loads.current, src: STOPPED }));
    });

    // Must stand before the next effect, as effects run in order and `reload` reads the entry
    // noted here.
    useEffect(() => note(props.url, false), [props.url]);
    useEffect(() => void reload(), [props.url, props.userAgent]);

    useEffect(() => {
      const hear = async ({ source, origin, data }: MessageEvent<PageMessage | null>) => {
        // Accepts messages only from the frame on screen, so a page that was just replaced can no
        // longer change the history.
        if (!data || source !== frame.current?.contentWindow) return;
        if (typeof data.url !== 'string' || !isWebAddress(data.url)) return;
        if (data.type === 'message') latest.current.onMessage({ ...data, data: String(data.text) });
        if (data.type === 'open') open(data.url, data.replaces);
        if (data.type === 'moved') note(data.url, data.replaces);
        if (data.type === 'back') goBack();
        if (data.type !== 'shown') return;
        // The page may have ended up at another address than the one requested, so its entry is
        // corrected rather than a new one added.
        note(data.url, true);
        // The app stores titles, so a page may only report those of its own site.
        const site = await siteProxy.siteAt(origin).catch(() => undefined);
        // The slash keeps a longer host name that merely begins with the site's from matching.
        if (!site || !data.url.startsWith(`${site}/`)) return;
        const title = String(data.title).slice(0, LONGEST_TITLE);
        latest.current.onLoadStart({ url: data.url, title });
      };
      window.addEventListener('message', hear);
      return () => window.removeEventListener('message', hear);
    }, []);

    useImperativeHandle(
      ref,
      () => ({
        open,
        goBack,
        reload,
        // Keeps the page on screen: [a, b, c] becomes [c].
        clear: () => void history.splice(0, history.length - 1),
      }),
      [],
    );

    return (
      <View style={props.style}>
        {page && (
          <iframe
            key={page.key}
            ref={frame}
            title="网页"
            src={page.src}
            // `allow-same-origin` refers to the site's origin at the proxy, not to the app's.
            sandbox="allow-scripts allow-forms allow-same-origin"
            allow="autoplay *; fullscreen *"
            referrerPolicy="no-referrer"
            // Pressing Tab would look like the page stealing the focus.
            tabIndex={-1}
            style={{
              flex: 1,
              minHeight: 0,
              width: '100%',
              border: 0,
              pointerEvents: isTyping ? 'none' : 'auto',
            }}
          />
        )}
      </View>
    );
  },
);
