/*
 * Defines the settings of each watermark type and the values they start with. The config types are
 * derived from the watermark types of the media module, so they follow changes made there. One map
 * ties each type name to its config: its keys form the union of type names, and a generic lookup
 * gives panels the config that matches their type.
 */
import type { FloatWatermark, FullscreenWatermark, ImageWatermark, TextWatermark } from '@/media';

/** What the user sets, without what is measured for the export. */
type SettingsOf<Mark> = Required<Omit<Mark, 'linePitch' | 'cornerRadius' | 'background'>>;

interface TextWatermarkConfig extends SettingsOf<TextWatermark> {
  /** In points of the preview. */
  backgroundRadius: number;
}

interface ImageWatermarkConfig extends ImageWatermark {
  /** '' if there is none. */
  imageUri: string;
}

export interface FloatWatermarkConfig extends SettingsOf<FloatWatermark> {
  /** Extends the movement in the preview. */
  useFullScreen: boolean;
}

type FullscreenWatermarkConfig = SettingsOf<FullscreenWatermark>;

export interface WatermarkConfigs {
  text: TextWatermarkConfig;
  image: ImageWatermarkConfig;
  float: FloatWatermarkConfig;
  fullscreen: FullscreenWatermarkConfig;
}

export type WatermarkType = keyof WatermarkConfigs;
export type WatermarkConfig<Type extends WatermarkType> = WatermarkConfigs[Type];

/**
 * Spread into the text and the image defaults, so both start 78% across and 80% down the picture.
 */
const lowerRight = { position: 'custom', customX: 0.78, customY: 0.8 };
const color = '#FFFFFF';

const DEFAULT_TEXT_CONFIG: TextWatermarkConfig = {
  ...lowerRight,
  text: '',
  fontSize: 24,
  color,
  opacity: 80,
  hasBackground: false,
  backgroundColor: '#000000',
  backgroundRadius: 4,
};

const DEFAULT_IMAGE_CONFIG: ImageWatermarkConfig = {
  ...lowerRight,
  imageUri: '',
  scale: 1,
  rotation: 0,
  opacity: 80,
};

/**
 * fadeRange counts only once fadeOpacity is on. The preview would then fade between 0.6 and 0.6 *
 * (1 - 50 / 100) = 0.3.
 */
const DEFAULT_FLOAT_CONFIG: FloatWatermarkConfig = {
  text: '',
  fontSize: 24,
  color,
  opacity: 60,
  trajectory: 'loop-float',
  speed: 5,
  useFullScreen: false,
  fadeOpacity: false,
  fadeRange: 50,
};

const DEFAULT_FULLSCREEN_CONFIG: FullscreenWatermarkConfig = {
  text: '原创作品',
  color,
  opacity: 10,
  layout: 'diagonal',
  density: 3,
  rotation: 45,
  avoidCenter: true,
};

export const DEFAULT_CONFIGS: WatermarkConfigs = {
  text: DEFAULT_TEXT_CONFIG,
  image: DEFAULT_IMAGE_CONFIG,
  float: DEFAULT_FLOAT_CONFIG,
  fullscreen: DEFAULT_FULLSCREEN_CONFIG,
};

/**
 * The ids are stored in the config and looked up in the preview's table of directions.
 * 'loop-float' and 'random' have no entry there, so both are previewed with the same wandering
 * movement.
 */
export const FLOAT_TRAJECTORIES = [
  { id: 'top-left-to-bottom-right', label: '左上→右下' },
  { id: 'top-right-to-bottom-left', label: '右上→左下' },
  { id: 'top-to-bottom', label: '上→下' },
  { id: 'left-to-right', label: '左→右' },
  { id: 'loop-float', label: '循环飘动' },
  { id: 'random', label: '随机运动' },
];
