/** What the sites that were visited in the app's browser have left on the phone. */
export interface SiteData {
  /** Deletes their cookies and their storage. */
  clear(): void;
}
