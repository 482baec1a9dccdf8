import { mimeTypes } from '@/platform/mimeTypes';

/** File name endings for the list of endings and types that a file chooser takes. */
export function acceptedEndings(accept: string): string[] {
  const endings = accept.split(',').flatMap((entry) => {
    const name = entry.trim().toLowerCase();
    if (name.startsWith('.')) return name;
    const kind = name.replace('*', '');
    return Object.keys(mimeTypes).filter((ending) => mimeTypes[ending]!.startsWith(kind));
  });
  return [...new Set(endings)];
}
