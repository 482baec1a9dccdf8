/*
 * Shows the app's own HTML or a foreign address in a sandboxed frame. Own pages talk through
 * window messages: they receive scripts from `run` and send back texts and their title. Foreign
 * pages send nothing that is used, so their first load event starts `inspectPage`, which supplies
 * the title or an error. A page that refuses frames opens in a new window, with a notice left in
 * its place.
 */
import { forwardRef, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { inspectPage, openWindow, sandboxOf, UnembeddablePage } from './foreignPage.web';
import { withListener } from './ownPage.web';
import { usePageKeyboard } from './pageKeyboard.web';
import { isWebAddress, type WebPageHandle, type WebPageProps } from './webPageProps';

type Told = { text?: string; title?: string };

export const WebPage = forwardRef<WebPageHandle, WebPageProps>(function WebPage(props, ref) {
  const { source } = props;
  const html = 'html' in source ? source.html : undefined;
  const uri = 'uri' in source ? source.uri : undefined;
  const refused = uri !== undefined && !isWebAddress(uri);
  const frame = useRef<HTMLIFrameElement>(null);
  usePageKeyboard(frame);
  const latest = useRef(props);
  latest.current = props;
  const loads = useRef(0);
  const [generation, setGeneration] = useState(0);
  const [elsewhere, setElsewhere] = useState<string>();
  // The sandbox gives own pages an opaque origin, which no target origin other than `*` can match.
  const run = (script: string) => frame.current?.contentWindow?.postMessage({ run: script }, '*');

  useEffect(() => {
    // A new source or generation starts over, so loads of the previous page do not count as steps
    // to go back.
    loads.current = 0;
    if (refused) props.onError?.(new Error('不支持的网址'));
    else props.onLoadStart?.();
  }, [html, uri, generation]);

  useEffect(() => {
    const hear = ({ source: from, data }: MessageEvent<Told>) => {
      if (html === undefined || from !== frame.current?.contentWindow) return;
      if (data.text !== undefined) latest.current.onMessage?.(data.text);
      // The title marks an own page as loaded. The injected script is sent before `onLoad`, so
      // scripts the parent runs from there arrive after it.
      if (data.title === undefined) return;
      if (latest.current.injectedJavaScript) run(latest.current.injectedJavaScript);
      latest.current.onLoad?.({ title: data.title });
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, [html]);

  const loaded = () => {
    loads.current++;
    // Later loads come from links followed within the frame, whose addresses are unknown here.
    if (uri === undefined || loads.current > 1) return;
    inspectPage(uri).then(
      ({ title, refusesFrames }) => {
        if (refusesFrames && frame.current) {
          setElsewhere(uri);
          openWindow(uri);
        }
        latest.current.onLoad?.({ title });
      },
      (error) => latest.current.onError?.(error),
    );
  };
  useImperativeHandle(
    ref,
    () => ({
      run: (script) => html !== undefined && run(script),
      goBack() {
        // The first load is the page itself, so going back takes at least two. The previous page
        // fires a load event too, hence minus 2: with 3 loads, 1 remains and that event makes it
        // 2.
        if (loads.current < 2) return false;
        loads.current -= 2;
        history.back();
        return true;
      },
      // The generation is the key of the iframe, so raising it builds a new frame and runs the
      // effect that resets the count.
      reload: () => setGeneration((last) => last + 1),
    }),
    [html],
  );

  // Comparing addresses lets a new `uri` get a frame again without resetting the state.
  const isElsewhere = uri !== undefined && uri === elsewhere;
  return (
    <View {...props}>
      {isElsewhere && <UnembeddablePage uri={uri} />}
      {!refused && !isElsewhere && (
        <iframe
          key={generation}
          ref={frame}
          title="网页"
          src={uri}
          srcDoc={html === undefined ? undefined : withListener(html)}
          sandbox={uri === undefined ? 'allow-scripts allow-forms allow-popups' : sandboxOf(uri)}
          onLoad={loaded}
          style={{ flex: 1, minHeight: 0, width: '100%', border: 0 }}
        />
      )}
    </View>
  );
});
