import { colors } from './colors';
import { radius, scale, spacing, timing } from './sizes';

export { $styles } from './styles';
export { colors, radius, scale, spacing, timing };

export const theme = { colors, spacing, timing, radius, scale };
