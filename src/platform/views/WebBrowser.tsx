/*
 * Shows a website in a native web view and gives the parent a handle to steer it. An address
 * arrives through `source`, or through `open`, which navigates by a script inside the page, so the
 * web view's own history grows and `goBack` can use it. Events of the page reach the parent as
 * bare native events.
 */
import { forwardRef, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { WebView } from 'react-native-webview';
import type { WebBrowserHandle, WebBrowserProps } from './webBrowserProps';

export const WebBrowser = forwardRef<WebBrowserHandle, WebBrowserProps>(function WebBrowser(
  { url, script, userAgent, style, onShouldStartLoad, onLoadStart, onMessage },
  ref,
) {
  const view = useRef<WebView>(null);
  const loadedAs = useRef(userAgent);
  useEffect(() => {
    // Both are equal on the first run, so mounting does not load the page twice. A later change
    // reloads the page, which was requested under the old user agent.
    if (loadedAs.current !== userAgent) view.current?.reload();
    loadedAs.current = userAgent;
  }, [userAgent]);
  useImperativeHandle(
    ref,
    () => ({
      // JSON.stringify quotes and escapes the address, so a quote mark in it cannot end the string
      // early.
      open: (to) => view.current?.injectJavaScript(`location.href=${JSON.stringify(to)};true;`),
      goBack: () => view.current?.goBack(),
      reload: () => view.current?.reload(),
      clear() {
        // `clearFormData` and `clearHistory` exist only on Android, hence the optional calls.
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
      // Opens links to new windows here, as they would otherwise open in an invisible web view.
      setSupportMultipleWindows={false}
      renderError={() => (
        <View style={styles.failure}>
          <Text style={styles.title}>网页无法打开</Text>
          <Text style={styles.hint}>请检查网址和网络后重试</Text>
        </View>
      )}
      injectedJavaScriptBeforeContentLoaded={`${script};true;`}
      onShouldStartLoadWithRequest={onShouldStartLoad}
      onLoadStart={({ nativeEvent }) => onLoadStart(nativeEvent)}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent)}
    />
  );
});

const styles = StyleSheet.create({
  failure: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
  },
  title: { fontSize: 18, fontWeight: '700', color: '#222222' },
  hint: { marginTop: 8, fontSize: 14, color: '#666666' },
});
