import { useState } from 'react';
import { Image, type ImageProps, type ImageSourcePropType, StyleSheet, View } from 'react-native';

export interface PosterProps extends Omit<ImageProps, 'source'> {
  remoteImageUri?: string | null;
  /** For a server that gives the picture only with them. */
  headers?: Record<string, string>;
  /** Shown without a remote picture, until that one has loaded, and when it fails. */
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
          // A picture that is on its way is drawn strip by strip.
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
