/*
 * Lays out a page header with a back button, a title picture and a picture link that opens the
 * platform page on its web tab. The caller supplies the title and whatever belongs at the right
 * end.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType } from 'react-native';
import { BackButton, Header, ImageButton } from '@/components';
import { navigate } from '@/services/navigation';
import { IMG_DUBBING_WEB_TO_TEXT_SLOGAN } from '@/theme/pictures';
import { scaled } from '../components/pageScale';

interface Props {
  title: ImageSourcePropType;
  /**
   * Height before scaling. The width is fixed at 76, so this value must match the picture's
   * proportions, or the image is cropped.
   */
  titleHeight: number;
  /** At the right end. */
  children?: ReactNode;
}

/** A drawn title, and beside it the way to the web version. */
export const ResultHeader = ({ title, titleHeight, children }: Props) => (
  <Header
    style={{ height: scaled(44) }}
    LeftActionComponent={
      <>
        <BackButton />
        <Image source={title} style={{ width: scaled(76), height: scaled(titleHeight) }} />
        <ImageButton
          source={IMG_DUBBING_WEB_TO_TEXT_SLOGAN}
          accessibilityLabel="网页版"
          width={scaled(175)}
          height={scaled(44)}
          style={{ left: scaled(6) }}
          onPress={() => navigate('PlatformSupport', { tabType: 'web' })}
        />
      </>
    }
    RightActionComponent={children}
  />
);
