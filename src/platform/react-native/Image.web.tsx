import {
  type CSSProperties,
  forwardRef,
  type SyntheticEvent,
  useCallback,
  useId,
  useLayoutEffect,
} from 'react';
import type {
  ColorValue,
  ImageErrorEvent,
  ImageLoadEvent,
  ImageProps,
  ImageResizeMode,
  ImageSize,
  ImageSourcePropType,
  ImageURISource,
} from 'react-native';
import { StyleSheet, View } from 'react-native-web';
import { mediaUrl } from '../media.web';
import { renderOf } from './adapt.web';
import { loadPicture } from './loadPicture.web';

type Failure = (error: unknown) => void;

/** Packages pass their own pictures as plain URLs. */
const first = (source?: ImageSourcePropType | string): ImageURISource | undefined => {
  const one = Array.isArray(source) ? source[0] : source;
  if (typeof one === 'string') return { uri: one };
  return typeof one === 'object' ? one : undefined;
};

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

/** "repeat" is not supported and shows as "cover". */
const fits: Partial<Record<ImageResizeMode, CSSProperties['objectFit']>> = {
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
  none: 'none',
};

// Avoids positioning and scrolling, which would make every icon a separate layer.
const filling: CSSProperties = { flex: 1, width: '100%', contain: 'size' };
/** Only for round corners: each clipped icon makes scrolling a list slower. */
const { clipping } = StyleSheet.create({ clipping: { overflow: 'clip' as 'hidden' } });
const drawView = renderOf(View);

function Tint({ id, color }: { id: string; color: ColorValue }) {
  return (
    <svg aria-hidden width={0} height={0} style={{ position: 'absolute' }}>
      <filter id={id}>
        <feFlood floodColor={String(color)} />
        <feComposite in2="SourceAlpha" operator="in" />
      </filter>
    </svg>
  );
}

/**
 * A CSS blur fades out at the edges, unlike a phone's. Multiplying the alpha by four keeps even the
 * corners opaque.
 */
function Blur({ id, radius }: { id: string; radius: number }) {
  return (
    <svg aria-hidden width={0} height={0} style={{ position: 'absolute' }}>
      <filter id={id} x="0" y="0" width="100%" height="100%" colorInterpolationFilters="sRGB">
        <feGaussianBlur stdDeviation={radius} />
        <feComponentTransfer>
          <feFuncA type="linear" slope={4} />
        </feComponentTransfer>
      </filter>
    </svg>
  );
}

/**
 * An `img` in a single view. react-native-web's image renders three times, and loads twice before
 * it shows, which drops frames in lists with icons.
 */
export const Image = Object.assign(
  forwardRef<unknown, ImageProps>(function Image(props, ref) {
    const { src, source, style, resizeMode, resizeMethod, tintColor, blurRadius, ...others } =
      props;
    const { onLoadStart, onLoad, onError, onLoadEnd, ...view } = others;
    const { uri, headers, width, height } = first(src ? { uri: src } : source) ?? {};
    const isTile = resizeMethod === 'resize';
    const url = uri && mediaUrl(uri, headers, { small: isTile });
    const load = useCallback(
      (image: HTMLImageElement) => loadPicture(image, url!, isTile),
      [url, isTile],
    );
    const look = StyleSheet.flatten(style) ?? {};
    const tint = tintColor ?? look.tintColor;
    const [blurId, tintId] = [useId(), useId()];
    const filters = [blurRadius && `url(#${blurId})`, tint && `url(#${tintId})`];

    useLayoutEffect(() => {
      if (url) onLoadStart?.();
    }, [url]);

    const loaded = ({ currentTarget }: SyntheticEvent<HTMLImageElement>) => {
      const size = { width: currentTarget.naturalWidth, height: currentTarget.naturalHeight };
      onLoad?.({ nativeEvent: { source: { uri, ...size } } } as ImageLoadEvent);
      onLoadEnd?.();
    };
    const failed = ({ currentTarget }: SyntheticEvent<HTMLImageElement>) => {
      // Hide the browser's icon for a broken picture.
      currentTarget.hidden = true;
      onError?.({ nativeEvent: { error: `Failed to load ${uri}` } } as ImageErrorEvent);
      onLoadEnd?.();
    };

    const children = !!url && (
      <>
        <img
          // Without a key, the old picture would stay visible until the new one has loaded.
          key={url}
          ref={load}
          alt={props['aria-label'] ?? props.accessibilityLabel ?? ''}
          draggable={false}
          style={{
            ...filling,
            objectFit: fits[resizeMode ?? look.resizeMode ?? 'cover'] ?? 'cover',
            filter: filters.filter(Boolean).join(' '),
          }}
          onLoad={loaded}
          onError={failed}
        />
        {!!blurRadius && <Blur id={blurId} radius={blurRadius} />}
        {tint && <Tint id={tintId} color={tint} />}
      </>
    );
    const isRound = Object.keys(look).some((name) => name.endsWith('Radius'));
    const frame = [isRound && clipping, { width, height }, style];
    return drawView({ ...view, style: frame, children }, ref);
  }),
  statics,
);
