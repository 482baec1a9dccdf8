import type { SiteData } from './contracts/SiteData';
import { module } from './module';

/** The text of any web page, with a plain GET. */
export const readPage = async (url: string): Promise<string> => (await fetch(url)).text();

/** Cookies and storage of the visited sites; never the app's own. */
export async function clearSiteData(): Promise<void> {
  const siteData = module<SiteData>('SiteData');
  if (!siteData) throw new Error('This phone cannot clear site data');
  await siteData.clear();
}
