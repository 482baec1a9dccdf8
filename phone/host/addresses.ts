import { join, relative, sep } from 'node:path';
import { exists } from './exists.ts';
import { confine, phoneDir } from './folder.ts';

/** Who hands a file out: the album, or the document picker. */
type Provider = 'media' | 'documents';

/** The address under which a phone hands out a file of its shared storage. */
export const contentUri = (provider: Provider, path: string): string =>
  `content://${provider}/${relative(phoneDir, path).split(sep).map(encodeURIComponent).join('/')}`;

/** The file that a plain path, a "file://" or a "content://" address names. */
export async function locate(source: string): Promise<string> {
  const [, content] = /^content:\/\/\w+\/(.*)$/s.exec(source) ?? [];
  if (content !== undefined) return confine(join(phoneDir, decodeURIComponent(content)));
  // Apps write "file://" + path, seldom escaped: "#", "?" and "%" belong to the name. An escaped one is tried second.
  const written = source.replace(/^file:\/\//, '');
  // The phone's own folder may need escapes: then the escaped address lies outside of it.
  const path = await confine(written).catch(() => confine(unescaped(written)));
  if (!written.includes('%') || (await exists(path))) return path;
  const decoded = await confine(unescaped(written)).catch(() => path);
  return (await exists(decoded)) ? decoded : path;
}

function unescaped(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
