/*
 * Maps each button type to the colours of its area and label, which `Button` puts beneath the
 * caller's own style.
 */
import type { TextStyle, ViewStyle } from 'react-native';
import { colors, gradients } from '@/theme';

export type ButtonType =
  | 'default'
  | 'primary'
  | 'primary-linear-gradient'
  | 'secondary'
  | 'danger'
  | 'text'
  | 'assistant'
  | 'info';

interface Look {
  area: ViewStyle;
  label: TextStyle;
}

/**
 * Without a background the key is left out altogether, so a "text" button sets none.
 */
const look = (backgroundColor: string | undefined, color: string): Look => ({
  area: backgroundColor ? { backgroundColor } : {},
  label: { color },
});

/**
 * The `Record` type makes a new `ButtonType` fail to compile until it has a look here.
 */
const looks: Record<ButtonType, Look> = {
  default: look(colors.white, colors.text),
  primary: look(colors.tint, colors.white),
  'primary-linear-gradient': look(colors.transparent, colors.white),
  secondary: look(colors.tint10, colors.tint),
  danger: look(colors.error, colors.white),
  text: look(undefined, colors.tint),
  assistant: look(colors.background, colors.textSecondary),
  info: look(colors.fill, colors.textSecondary),
};

/**
 * Drawn by `Button` as a layer for "primary-linear-gradient", whose own area is transparent;
 * `gradientColors` takes its place.
 */
export const primaryGradient = gradients.primary;

/** Returns an empty look for an unknown type, which renders an unstyled button. */
export const lookOf = (type: string): Partial<Look> =>
  Object.hasOwn(looks, type) ? looks[type as ButtonType] : {};
