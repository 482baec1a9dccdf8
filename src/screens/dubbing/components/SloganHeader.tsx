/*
 * Builds a header with a back button, a title picture and a slogan picture, which opens the
 * `PlatformSupport` screen on its web tab. The sizes go through `scaled` here, so that the
 * header's parts keep their proportions.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType } from 'react-native';
import { BackButton, Header, ImageButton } from '@/components';
import { navigate } from '@/services/navigation';
import { IMG_DUBBING_WEB_TO_TEXT_SLOGAN } from '@/theme/pictures';
import { scaled } from './pageScale';

interface Props {
  title: ImageSourcePropType;
  /**
   * Given unscaled, like the sizes in `slogan`; a value that is already scaled would be scaled
   * twice.
   */
  titleHeight?: number;
  slogan?: { source: ImageSourcePropType; width: number; height: number };
  /** Shown at the right end. */
  children?: ReactNode;
}

/**
 * Used when no `slogan` is passed. A slogan replaces it as a whole, so it brings its own width and
 * height.
 */
const TO_TEXT = { source: IMG_DUBBING_WEB_TO_TEXT_SLOGAN, width: 175, height: 44 };

/** Header with a picture as title, and a link to the web version. */
export const SloganHeader = ({ title, titleHeight = 28, slogan = TO_TEXT, children }: Props) => (
  <Header
    style={{ height: scaled(44) }}
    LeftActionComponent={
      <>
        <BackButton />
        <Image source={title} style={{ width: scaled(76), height: scaled(titleHeight) }} />
        <ImageButton
          source={slogan.source}
          accessibilityLabel="网页版"
          width={scaled(slogan.width)}
          height={scaled(slogan.height)}
          style={{ left: scaled(6) }}
          onPress={() => navigate('PlatformSupport', { tabType: 'web' })}
        />
      </>
    }
    RightActionComponent={children}
  />
);
