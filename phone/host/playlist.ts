import { key } from './guard.ts';

export const isPlaylist = (uri: string): boolean => /\.m3u8$/i.test(new URL(uri).pathname);

/** The pieces that a playlist names load as it did itself: through the phone, with the same headers. */
export function withPiecesHere(
  playlist: string,
  uri: string,
  headers: Record<string, string>,
): string {
  const here = (piece: string) => {
    const query = new URLSearchParams({
      uri: new URL(piece, uri).href,
      headers: JSON.stringify(headers),
    });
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
