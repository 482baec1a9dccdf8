import type { ColorAdjustments } from '@/media';
import type { FilterPreview } from './presets';

/**
 * A translucent layer over the picture. Previews use these to imitate a filter without processing
 * any pixels.
 */
export interface PreviewLayer {
  color: string;
  opacity: number;
  /** Uncovered margin at each edge, as a fraction of the picture. */
  inset?: number;
}

const WHITE = '#FFFFFF';
const BLACK = '#000000';
const GREY = '#808080';
const BEIGE = '#F5F5DC';
const GREEN = '#00FF00';
const MAGENTA = '#FF00FF';

/** Uses one colour for positive amounts and another for negative ones. */
const signed = (amount: number, above: string, below: string): PreviewLayer => ({
  color: amount > 0 ? above : below,
  opacity: Math.abs(amount),
});
const light = (amount: number) => signed(amount, WHITE, BLACK);
const visible = (layers: PreviewLayer[]) => layers.filter(({ opacity }) => opacity > 0);

/** Layers for a preset; `intensity` in percent. */
export function presetLayers(preview: FilterPreview, intensity = 100): PreviewLayer[] {
  const { overlayColor, overlayOpacity = 0, brightness = 0 } = preview;
  const { saturationOverlay = 0, fadeAmount = 0 } = preview;
  const layers = [
    ...(overlayColor ? [{ color: overlayColor, opacity: overlayOpacity }] : []),
    light(brightness * 0.5),
    { color: GREY, opacity: saturationOverlay * 0.8 },
    { color: BEIGE, opacity: fadeAmount },
  ];
  return visible(
    layers.map((overlay) => ({ ...overlay, opacity: (overlay.opacity * intensity) / 100 })),
  );
}

/** Colour cast of the picture; only the first value that is set counts. */
const cast = ({ temperature, tint }: ColorAdjustments, ...others: PreviewLayer[]): PreviewLayer[] =>
  visible([
    signed((temperature / 100) * 0.2, '#FFA500', '#00BFFF'),
    signed((tint / 100) * 0.15, GREEN, MAGENTA),
    ...others,
  ]).slice(0, 1);

/** Layers for the manual values of the photo filter. */
export const imageFilterLayers = (values: ColorAdjustments): PreviewLayer[] =>
  visible([
    ...cast(values),
    light(((values.brightness + values.exposure) / 200) * 0.5),
    { color: GREY, opacity: (-values.saturation / 100) * 0.8 },
    { color: BEIGE, opacity: (values.fade / 100) * 0.15 },
  ]);

/** Layers for the manual values of the video filter. */
export function videoFilterLayers(values: ColorAdjustments): PreviewLayer[] {
  const { highlights, shadows } = values;
  const brightness =
    (values.brightness + values.exposure) / 200 +
    (highlights / 100) * (highlights > 0 ? 0.15 : 0.1) +
    (shadows / 100) * (shadows > 0 ? 0.1 : 0.15);
  const vignette = (values.vignette / 100) * 0.3;
  return visible([
    ...cast(values, { color: '#FFD700', opacity: (values.glow / 100) * 0.15 }),
    light(brightness * 0.5),
    signed((values.contrast / 100) * 0.2 * 0.3, BLACK, GREY),
    { color: GREY, opacity: (-values.saturation / 100) * 0.8 },
    { color: BEIGE, opacity: (values.fade / 100) * 0.15 },
    { color: BLACK, opacity: vignette * 0.4 },
    { color: WHITE, opacity: vignette * 0.6, inset: 0.15 },
    { color: GREY, opacity: (values.grain / 100) * 0.15 * 0.15 },
  ]);
}

/** Layers for the values of the video colour tool. */
export const colorAdjustLayers = (values: ColorAdjustments): PreviewLayer[] =>
  visible([
    light(((values.brightness + values.exposure) / 200) * 0.8),
    signed((values.contrast / 200) * 0.3, BLACK, GREY),
    { color: GREY, opacity: (-values.saturation / 200) * 0.8 },
    signed((values.temperature / 100) * 0.25, '#FF6B35', '#4A90D9'),
    signed((values.tint / 100) * 0.15, GREEN, MAGENTA),
    light((values.highlights / 100) * 0.2),
    light((values.shadows / 100) * 0.15),
    { color: WHITE, opacity: (values.fade / 100) * 0.3 },
    { color: '#FFFACD', opacity: (values.glow / 100) * 0.25 },
    { color: BLACK, opacity: (values.vignette / 100) * 0.4 },
  ]);
