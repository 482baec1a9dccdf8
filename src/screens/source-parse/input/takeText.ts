import { pickFirstValidLinkFromText } from '@/services/validators';
import type { LinkTabController } from './watchContent';

/** Puts a text into the input of a tab and goes on with its link, if it has one. */
export async function takeText(tab: LinkTabController, text: string): Promise<void> {
  tab.mixController.setContent(text);
  if (pickFirstValidLinkFromText(text)) await tab.parsePasted(text);
}
