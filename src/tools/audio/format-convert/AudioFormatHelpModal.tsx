/*
 * Fills the shared `FormatGuide` sheet with the texts and badge colours from `helpTexts`, while
 * the caller decides through `visible` and `onClose` whether it is open.
 */
import { IMG_IMAGE_GIF_HEADER } from '@/theme/pictures';
import { FormatGuide } from '@/tools/common/sheets/FormatGuide';
import {
  FORMAT_COLORS,
  FORMAT_DETAIL_ITEMS,
  FORMAT_USAGE_ITEMS,
  QUALITY_BITRATE_ITEMS,
} from './helpTexts';

export const AudioFormatHelpModal = (props: { visible: boolean; onClose(): void }) => (
  <FormatGuide
    {...props}
    banner={IMG_IMAGE_GIF_HEADER}
    height={620}
    badgeColors={FORMAT_COLORS}
    uses={FORMAT_USAGE_ITEMS}
    facts={{ lead: '关于', rest: '音质与比特率', items: QUALITY_BITRATE_ITEMS }}
    details={FORMAT_DETAIL_ITEMS}
  />
);
