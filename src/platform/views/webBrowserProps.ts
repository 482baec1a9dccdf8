import type { StyleProp, ViewStyle } from 'react-native';

/**
 * Shows any website, with a script of the app injected into each page. All data from there are
 * untrusted.
 */
export interface WebBrowserProps {
  /** An http or https URL. */
  url: string;
  /** Runs in every document before its own scripts. */
  script: string;
  /** Changing it reloads the page. */
  userAgent: string;
  style?: StyleProp<ViewStyle>;
  onShouldStartLoad(request: { url: string }): boolean;
  onLoadStart(page: { url: string; title: string }): void;
  /** Called when the page at `url` uses `window.ReactNativeWebView.postMessage`. */
  onMessage(message: { url: string; data: string }): void;
}

export interface WebBrowserHandle {
  open(url: string): void;
  /** Does nothing on the first page. */
  goBack(): void;
  reload(): void;
  /** Deletes cache, form data and history. */
  clear(): void;
}
