import { forwardRef, useEffect, useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';
import type { WebBrowserHandle, WebBrowserProps } from './webBrowserProps';

export const WebBrowser = forwardRef<WebBrowserHandle, WebBrowserProps>(function WebBrowser(
  { url, script, userAgent, style, onShouldStartLoad, onLoadStart, onMessage },
  ref,
) {
  const view = useRef<WebView>(null);
  const loadedAs = useRef(userAgent);
  useEffect(() => {
    if (loadedAs.current !== userAgent) view.current?.reload();
    loadedAs.current = userAgent;
  }, [userAgent]);
  useImperativeHandle(
    ref,
    () => ({
      open: (to) => view.current?.injectJavaScript(`location.href=${JSON.stringify(to)};true;`),
      goBack: () => view.current?.goBack(),
      reload: () => view.current?.reload(),
      clear() {
        view.current?.clearCache?.(true);
        view.current?.clearFormData?.();
        view.current?.clearHistory?.();
      },
    }),
    [],
  );
  return (
    <WebView
      ref={view}
      source={{ uri: url }}
      style={style}
      userAgent={userAgent}
      injectedJavaScriptBeforeContentLoaded={`${script};true;`}
      onShouldStartLoadWithRequest={onShouldStartLoad}
      onLoadStart={({ nativeEvent }) => onLoadStart(nativeEvent)}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent)}
    />
  );
});
