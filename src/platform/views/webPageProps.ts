import type { ViewProps } from 'react-native';

/** A URL, or the HTML of one of the app's own pages. */
export type WebPageSource = { uri: string } | { html: string };

export interface WebPageProps extends Omit<ViewProps, 'children'> {
  source: WebPageSource;
  /** Runs in one of the app's own pages after it has loaded. */
  injectedJavaScript?: string;
  /** Called when the page uses `window.ReactNativeWebView.postMessage`. */
  onMessage?(text: string): void;
  onLoadStart?(): void;
  /** `title` is '' if the page has none. */
  onLoad?(page: { title: string }): void;
  onError?(error: Error): void;
}

export interface WebPageHandle {
  /** Runs a script in one of the app's own pages. */
  run(script: string): void;
  /** Returns false if there is no previous page. */
  goBack(): boolean;
  reload(): void;
}

/** Other URL schemes could run scripts, open files or start apps. */
export const isWebAddress = (uri: string): boolean => /^https?:\/\//i.test(uri);
