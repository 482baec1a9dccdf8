import { key } from '../guard.ts';

export const isPlaylist = (uri: string): boolean => /\.m3u8$/i.test(new URL(uri).pathname);

/** Many an address does not tell. Gives what it has read of the body; the rest can be read on. */
export async function peekAtBody({ body }: Response): Promise<{ head: Buffer; isList: boolean }> {
  let head = Buffer.alloc(0);
  for await (const chunk of body?.values({ preventCancel: true }) ?? []) {
    head = Buffer.concat([head, chunk]);
    if (head.length >= 16) break;
  }
  return { head, isList: head.toString('utf8', 0, 16).trimStart().startsWith('#EXTM3U') };
}

/** The pieces that a playlist names load as it did itself: through the phone, with the same headers. */
export function withPiecesHere(
  playlist: string,
  uri: string,
  headers: Record<string, string>,
): string {
  const here = (piece: string) => {
    const { href, protocol } = new URL(piece, uri);
    // A key may stand in the list itself; the phone's own files are not a stranger's to name.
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
