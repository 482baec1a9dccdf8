import { module } from './module';

/** Loads the HTML of a web page. */
export const readPage = async (url: string): Promise<string> => (await fetch(url)).text();

/** Deletes cookies and storage of the visited sites, but not the app's own. */
export async function clearSiteData(): Promise<void> {
  const siteData = module('SiteData');
  if (!siteData) throw new Error('This phone cannot clear site data');
  await siteData.clear();
}
