/** Data left by the sites that were visited in the app's browser. */
export interface SiteData {
  /** Deletes all cookies and site storage. */
  clear(): void;
}
