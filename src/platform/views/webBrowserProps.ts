import type { StyleProp, ViewStyle } from 'react-native';

/** Shows any site, with a script of the app's in each page. What comes from there is foreign input. */
export interface WebBrowserProps {
  /** A web address. */
  url: string;
  /** Runs in every document before its content. */
  script: string;
  /** Another one loads the page anew. */
  userAgent: string;
  style?: StyleProp<ViewStyle>;
  onShouldStartLoad(request: { url: string }): boolean;
  onLoadStart(page: { url: string; title: string }): void;
  /** What the page at `url` sent with `window.ReactNativeWebView.postMessage`. */
  onMessage(message: { url: string; data: string }): void;
}

export interface WebBrowserHandle {
  open(url: string): void;
  /** Nothing happens on the first page. */
  goBack(): void;
  reload(): void;
  /** Forgets its cache, form data and earlier pages. */
  clear(): void;
}
