import type { ViewProps } from 'react-native';

/** A web address, or a page of the app's own. */
export type WebPageSource = { uri: string } | { html: string };

export interface WebPageProps extends Omit<ViewProps, 'children'> {
  source: WebPageSource;
  /** Runs in a page of the app's own once it has loaded. */
  injectedJavaScript?: string;
  /** What the page sent with `window.ReactNativeWebView.postMessage`. */
  onMessage?(text: string): void;
  onLoadStart?(): void;
  /** The title is empty when the page has none. */
  onLoad?(page: { title: string }): void;
  onError?(error: Error): void;
}

export interface WebPageHandle {
  /** Runs a script in a page of the app's own. */
  run(script: string): void;
  /** False when there is no earlier page. */
  goBack(): boolean;
  reload(): void;
}

/** Other kinds of address would run scripts, open files or start apps. */
export const isWebAddress = (uri: string): boolean => /^https?:\/\//i.test(uri);
