import type { ImageURISource } from 'react-native';

interface Picture {
  uri?: string;
  headers?: Record<string, string>;
  cache?: ImageURISource['cache'];
}

type PictureSource = Picture & { uri: string };

/** Image source with HTTP caching; undefined without a URL. */
export function buildFastImageSource({
  uri,
  headers,
  cache = 'default',
}: Picture): PictureSource | undefined {
  const address = uri?.trim();
  return address ? { uri: address, headers, cache } : undefined;
}
