import { register as download } from '@/screens/download/register';
import { register as prompt } from '@/screens/prompt/register';
import { register as sourceParse } from '@/screens/source-parse/register';
import { register as textParse } from '@/screens/text-parse/register';

/** What features hang into the layers below them. All of it has run before the tab bar shows. */
export const registrations = [download, prompt, sourceParse, textParse];
