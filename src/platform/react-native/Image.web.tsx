import { type ComponentType, forwardRef, type Ref } from 'react';
import type {
  ImageLoadEventData,
  ImageProps,
  ImageSize,
  ImageSourcePropType,
  ImageURISource,
  NativeSyntheticEvent,
} from 'react-native';
import { Image as Base } from 'react-native-web';
import { mediaUrl } from '../media.web';

type Failure = (error: unknown) => void;

/** Packages import their own pictures as plain addresses. */
const first = (source?: ImageSourcePropType | string): ImageURISource | undefined => {
  const one = Array.isArray(source) ? source[0] : source;
  if (typeof one === 'string') return { uri: one };
  return typeof one === 'object' ? one : undefined;
};

function loadable(source?: ImageSourcePropType, small = false): ImageURISource | undefined {
  const known = first(source);
  if (!known?.uri) return undefined;
  const { headers, uri, ...rest } = known;
  return { ...rest, uri: mediaUrl(uri, headers, { small }) };
}

function measure(url: string): Promise<ImageSize> {
  return new Promise((resolve, reject) => {
    const picture = new window.Image();
    picture.onload = () => resolve({ width: picture.naturalWidth, height: picture.naturalHeight });
    picture.onerror = () => reject(new Error(`Failed to load ${url}`));
    picture.src = url;
  });
}

function answer(
  size: Promise<ImageSize>,
  done?: (width: number, height: number) => void,
  failed?: Failure,
) {
  if (!done) return size;
  size.then(({ width, height }) => done(width, height), failed ?? console.warn);
  return undefined;
}

const statics = {
  getSize: (uri: string, done?: (width: number, height: number) => void, failed?: Failure) =>
    answer(measure(mediaUrl(uri)), done, failed),
  getSizeWithHeaders: (
    uri: string,
    headers: Record<string, string>,
    done?: (width: number, height: number) => void,
    failed?: Failure,
  ) => answer(measure(mediaUrl(uri, headers)), done, failed),
  prefetch: (uri: string) => measure(mediaUrl(uri)).then(() => true),
  queryCache: async () => ({}),
  resolveAssetSource: (source: ImageSourcePropType) => first(source) ?? null,
};

const Picture = Base as ComponentType<ImageProps & { ref?: Ref<unknown> }>;

export const Image = Object.assign(
  forwardRef<unknown, ImageProps>(function Image({ src, source, onLoad, ...props }, ref) {
    const wanted = src ? { uri: src } : source;
    const shown = loadable(wanted, props.resizeMethod === 'resize');
    // React Native tells the size of what was loaded; the browser's event is spent by now.
    const tellSize = async () => {
      const size = await measure(shown!.uri!);
      const picture = { uri: first(wanted)!.uri!, ...size };
      onLoad!({ nativeEvent: { source: picture } } as NativeSyntheticEvent<ImageLoadEventData>);
    };
    return (
      <Picture
        {...props}
        ref={ref}
        source={shown}
        defaultSource={loadable(props.defaultSource) as ImageURISource}
        onLoad={onLoad && tellSize}
      />
    );
  }),
  statics,
);
