/*
 * Gathers the theme's colours, sizes and shared styles behind one import path, `@/theme`.
 */
import { colors, gradients } from './colors';
import { radius, scale, spacing, timing, windowWidth } from './sizes';

export { $styles } from './styles';
export { colors, gradients, radius, scale, spacing, timing, windowWidth };

export const theme = { colors, spacing, timing, radius, scale };
