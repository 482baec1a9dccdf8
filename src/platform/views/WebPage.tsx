/*
 * Shows either the app's own HTML or a web address in a native web view. Only own pages get the
 * injected script and accept `run`, so foreign pages never receive code of the app. An unsupported
 * address reports an error and leaves an empty view.
 */
import { forwardRef, useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';
import { isWebAddress, type WebPageHandle, type WebPageProps } from './webPageProps';

export const WebPage = forwardRef<WebPageHandle, WebPageProps>(function WebPage(
  { source, injectedJavaScript, onMessage, onLoad, onError, ...props },
  ref,
) {
  const view = useRef<WebView>(null);
  // A ref rather than state, because only `goBack` reads it and a change needs no new render.
  const canGoBack = useRef(false);
  const own = 'html' in source;
  const refused = !own && !isWebAddress(source.uri);
  useEffect(() => {
    if (refused) onError?.(new Error('不支持的网址'));
  }, [refused]);
  useImperativeHandle(
    ref,
    () => ({
      run: (script) => own && view.current?.injectJavaScript(`${script};true;`),
      goBack() {
        // The result tells the caller whether the page handled the step back.
        if (canGoBack.current) view.current?.goBack();
        return canGoBack.current;
      },
      reload: () => view.current?.reload(),
    }),
    [own],
  );
  // Comes after the hooks, which React needs to run in the same order on every render.
  if (refused) return <View {...props} />;
  return (
    <WebView
      {...props}
      ref={view}
      source={source}
      // Opens links to new windows here, as they would otherwise open in an invisible web view.
      setSupportMultipleWindows={false}
      originWhitelist={own ? ['about:blank'] : ['http://*', 'https://*']}
      injectedJavaScript={own ? injectedJavaScript : undefined}
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
      onNavigationStateChange={(state) => {
        canGoBack.current = state.canGoBack;
      }}
      onLoad={({ nativeEvent }) => onLoad?.({ title: nativeEvent.title })}
      onError={({ nativeEvent }) => onError?.(new Error(nativeEvent.description))}
    />
  );
});
