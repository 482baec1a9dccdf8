import type { ImageSourcePropType } from 'react-native';
import {
  IMG_SNIFF_PAD_ACTIVE,
  IMG_SNIFF_PAD_INACTIVE,
  IMG_SNIFF_PC_ACTIVE,
  IMG_SNIFF_PC_INACTIVE,
  IMG_SNIFF_PHONE_ACTIVE,
  IMG_SNIFF_PHONE_INACTIVE,
} from '@/theme/pictures';

interface UaModeOption {
  key: string;
  label: string;
  activeIcon: ImageSourcePropType;
  inactiveIcon: ImageSourcePropType;
  /** The user agent string. */
  value: string;
}

/** User agents that the browser can send. */
export const uaModeOptions: UaModeOption[] = [
  {
    key: 'phone',
    label: '手机',
    activeIcon: IMG_SNIFF_PHONE_ACTIVE,
    inactiveIcon: IMG_SNIFF_PHONE_INACTIVE,
    value:
      'Mozilla/5.0 (Linux; Android 8.0.0; SM-G955U Build/R16NW) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/87.0.4280.141 Mobile Safari/537.36',
  },
  {
    key: 'pad',
    label: '平板',
    activeIcon: IMG_SNIFF_PAD_ACTIVE,
    inactiveIcon: IMG_SNIFF_PAD_INACTIVE,
    value:
      'Mozilla/5.0 (iPad; CPU OS 11_0 like Mac OS X) AppleWebKit/604.1.34 (KHTML, like Gecko) Version/11.0 Mobile/15A5341f Safari/604.1',
  },
  {
    key: 'pc',
    label: '电脑',
    activeIcon: IMG_SNIFF_PC_ACTIVE,
    inactiveIcon: IMG_SNIFF_PC_INACTIVE,
    value:
      'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/105.0.0.0 Safari/537.36',
  },
];
