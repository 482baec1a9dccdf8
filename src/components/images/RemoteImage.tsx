import { Image, type ImageProps } from 'react-native';

export interface RemoteImageProps extends Omit<ImageProps, 'source'> {
  uri?: string;
}

/** An image from the server. Without a URL, it stays empty but keeps its size. */
export const RemoteImage = ({ uri, ...rest }: RemoteImageProps) => (
  <Image {...rest} source={uri ? { uri } : undefined} />
);
