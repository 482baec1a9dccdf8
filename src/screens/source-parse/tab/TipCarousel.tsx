/*
 * Turns a list of tips into a ticker in the header. One layout calculation, based on the window
 * width and the space reserved on the right, gives both the size of the ticker and the size of
 * each picture. A tip is either the credits button or a linked picture, and both run the tip's own
 * actions when pressed.
 */
import { Image, useWindowDimensions } from 'react-native';
import {
  CreditsCountButton,
  computeTipCarouselLayout,
  PictureLink,
  TIP_CAROUSEL_SLOT_HEIGHT,
  Ticker,
  type TipLayout,
} from '@/components';
import { DeepLinkControllerStatic } from '@/services/deepLinks';
import type { SourceParseTipConfigItem } from '../model/configuration';

const TURN_MS = 5000;

function Tip({ tip, layout }: { tip: SourceParseTipConfigItem; layout: TipLayout }) {
  // The credits button takes no size from the layout, unlike the pictures below.
  if (tip.item_type === 'credits') {
    return (
      <CreditsCountButton onPress={() => DeepLinkControllerStatic.doActions(tip.dp_actions)} />
    );
  }
  return (
    <PictureLink actions={tip.dp_actions} activeOpacity={0.5}>
      <Image
        source={{ uri: tip.image_url }}
        resizeMode="contain"
        style={{ width: layout.displayW, height: layout.displayH }}
      />
    </PictureLink>
  );
}

interface Props {
  tips: SourceParseTipConfigItem[];
  /** Width of the buttons on the right. */
  reservedRightWidth: number;
}

/** Shows the server's tips in the header, one at a time. */
export function TipCarousel({ tips, reservedRightWidth }: Props) {
  const { width } = useWindowDimensions();
  // itemLayouts is read with the same index as tips, so both must keep the same order and length.
  const layout = computeTipCarouselLayout(tips, TIP_CAROUSEL_SLOT_HEIGHT, width, {
    reservedRightWidth,
  });
  const { carouselWidth, carouselHeight: height } = layout;
  return (
    <Ticker
      count={tips.length}
      width={carouselWidth}
      height={height}
      intervalMs={TURN_MS}
      renderItem={(index) => <Tip tip={tips[index]!} layout={layout.itemLayouts[index]!} />}
    />
  );
}
