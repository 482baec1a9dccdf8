import { useState } from 'react';
import { Image, type ImageProps, type ImageSourcePropType, StyleSheet, View } from 'react-native';

export interface PosterProps extends Omit<ImageProps, 'source'> {
  remoteImageUri?: string | null;
  /** HTTP headers that the image's server requires. */
  headers?: Record<string, string>;
  /** Shown while the remote image loads, if it fails, or if there is none. */
  defaultImage: ImageSourcePropType;
}

export function Poster(props: PosterProps) {
  const { remoteImageUri: uri, headers, defaultImage, style, onLoad, ...rest } = props;
  const [loadedUri, setLoadedUri] = useState<string>();
  const isLoaded = !!uri && uri === loadedUri;
  const hasHeaders = Object.keys(headers ?? {}).length > 0;
  return (
    <View style={[styles.frame, style]}>
      {!isLoaded && (
        <Image source={defaultImage} resizeMode={rest.resizeMode} style={styles.picture} />
      )}
      {!!uri && (
        <Image
          {...rest}
          source={hasHeaders ? { uri, headers } : { uri }}
          // Hides the image until it has loaded, because it would appear strip by strip.
          style={[styles.picture, !isLoaded && styles.hidden]}
          onLoad={(event) => {
            setLoadedUri(uri);
            onLoad?.(event);
          }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  hidden: { opacity: 0 },
});
