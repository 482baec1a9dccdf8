/** What the server asks the app to open. */
export interface DeepLinkAction {
  /** "page", "webview" or "openAppSettings"; anything else does nothing. */
  type: string;
  /** For a page its `page` and route parameters; for a web page its `url` and `title`. */
  value?: Record<string, unknown>;
}
