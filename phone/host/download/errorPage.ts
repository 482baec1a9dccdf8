import { extname } from 'node:path';
import { fail } from '../fail.ts';

const mediaExtension =
  /^\.(mp4|m4v|mov|webm|mkv|avi|wmv|flv|3gp|ts|mp3|m4a|aac|wav|flac|ogg|opus|wma|amr|jpe?g|png|gif|webp|bmp|heic|heif|avif)$/i;

export const isMediaName = (file: string): boolean => mediaExtension.test(extname(file));

/** Whether the server sent an error page, or nothing, instead of the requested media. */
function isErrorPage(file: string, contentType: string | undefined, start: Buffer): boolean {
  if (!isMediaName(file)) return false;
  if (!start.length) return true;
  // The content type alone proves nothing: many servers send media as "text/html".
  const claimsText = /^(text\/|application\/(json|xml))/i.test(contentType ?? '');
  const text = start.subarray(0, 512).toString('latin1');
  // Every media format has a control character among its first bytes.
  if (claimsText || text.length >= 24) return !hasControls(text);
  return /^\s*(<[!?a-z]|\{\s*")/i.test(text);
}

export function refuseErrorPage(
  file: string,
  contentType: string | undefined,
  start: Buffer,
): void {
  if (isErrorPage(file, contentType, start)) throw fail('ERROR_PAGE', '服务器返回的不是媒体文件');
}

const hasControls = (text: string) =>
  [...text].some((character) => character < ' ' && !'\t\r\n\f'.includes(character));
