import { key } from '../guard.ts';

export const isPlaylist = (uri: string): boolean => /\.m3u8$/i.test(new URL(uri).pathname);

/**
 * Detects a playlist by its content, as many URLs do not tell. Returns the bytes read; the rest of
 * the body stays readable.
 */
export async function peekAtBody({ body }: Response): Promise<{ head: Buffer; isList: boolean }> {
  let head = Buffer.alloc(0);
  for await (const chunk of body?.values({ preventCancel: true }) ?? []) {
    head = Buffer.concat([head, chunk]);
    if (head.length >= 16) break;
  }
  return { head, isList: head.toString('utf8', 0, 16).trimStart().startsWith('#EXTM3U') };
}

/**
 * Rewrites the URLs in a playlist, so that its segments load through the phone too, with the same
 * headers.
 */
export function withPiecesHere(
  playlist: string,
  uri: string,
  headers: Record<string, string>,
): string {
  const here = (piece: string) => {
    const { href, protocol } = new URL(piece, uri);
    // A key may be inlined as a data URL; other protocols, such as file:, are blocked.
    if (!/^https?:$/.test(protocol)) return protocol === 'data:' ? href : 'about:blank';
    const query = new URLSearchParams({ uri: href, headers: JSON.stringify(headers) });
    return `/phone/${key}/media?${query}`;
  };
  return playlist
    .split(/\r?\n/)
    .map((line) => {
      if (line.startsWith('#')) {
        return line.replace(/URI="([^"]+)"/, (_, piece) => `URI="${here(piece)}"`);
      }
      return line.trim() ? here(line.trim()) : line;
    })
    .join('\n');
}
