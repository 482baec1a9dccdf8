import { join, relative, sep } from 'node:path';
import { exists } from './exists.ts';
import { phoneDir, resolvePhonePath } from './folder.ts';

/** The content provider that serves a file: the album or the document picker. */
type Provider = 'media' | 'documents';

/** The "content://" URL of a file in the phone's shared storage. */
export const contentUri = (provider: Provider, path: string): string =>
  `content://${provider}/${relative(phoneDir, path).split(sep).map(encodeURIComponent).join('/')}`;

/** Resolves a plain path, a "file://" or a "content://" URL to a file's path. */
export async function locate(source: string): Promise<string> {
  const [, content] = /^content:\/\/\w+\/(.*)$/s.exec(source) ?? [];
  if (content !== undefined) return resolvePhonePath(join(phoneDir, decodeURIComponent(content)));
  // Apps write "file://" + path, mostly unescaped, so "#", "?" and "%" are first taken literally
  // and only then decoded.
  const written = source.replace(/^file:\/\//, '');
  // If the phone's folder itself contains escaped characters, only the decoded path lies inside it.
  const path = await resolvePhonePath(written).catch(() => resolvePhonePath(unescaped(written)));
  if (!written.includes('%') || (await exists(path))) return path;
  const decoded = await resolvePhonePath(unescaped(written)).catch(() => path);
  return (await exists(decoded)) ? decoded : path;
}

function unescaped(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
