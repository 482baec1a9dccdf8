import type { ImageURISource } from 'react-native';

interface Picture {
  uri?: string;
  headers?: Record<string, string>;
  cache?: ImageURISource['cache'];
}

type PictureSource = Picture & { uri: string };

/** The source of a remote picture that is kept for as long as its server allows; none without an address. */
export function buildFastImageSource({
  uri,
  headers,
  cache = 'default',
}: Picture): PictureSource | undefined {
  const address = uri?.trim();
  return address ? { uri: address, headers, cache } : undefined;
}
