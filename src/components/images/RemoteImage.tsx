import { Image, type ImageProps } from 'react-native';

export interface RemoteImageProps extends Omit<ImageProps, 'source'> {
  uri?: string;
}

/** A picture of the server's, which keeps its place when the address is missing. */
export const RemoteImage = ({ uri, ...rest }: RemoteImageProps) => (
  <Image {...rest} source={uri ? { uri } : undefined} />
);
