import { Image, TouchableOpacity, useWindowDimensions } from 'react-native';
import {
  CreditsCountButton,
  computeTipCarouselLayout,
  TIP_CAROUSEL_SLOT_HEIGHT,
  Ticker,
  type TipLayout,
} from '@/components';
import { DeepLinkControllerStatic } from '@/services/deepLinks';
import type { SourceParseTipConfigItem } from '../model/configuration';

const TURN_MS = 5000;

function Tip({ tip, layout }: { tip: SourceParseTipConfigItem; layout: TipLayout }) {
  const open = () => void DeepLinkControllerStatic.doActions(tip.dp_actions ?? []);
  if (tip.item_type === 'credits') return <CreditsCountButton onPress={open} />;
  return (
    <TouchableOpacity accessibilityRole="button" activeOpacity={0.5} onPress={open}>
      <Image
        source={{ uri: tip.image_url }}
        resizeMode="contain"
        style={{ width: layout.displayW, height: layout.displayH }}
      />
    </TouchableOpacity>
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
