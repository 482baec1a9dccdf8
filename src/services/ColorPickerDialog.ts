import { module } from '@/platform/module';

/** The phone's own colour picker. */
export const ColorPickerDialog = {
  /** Resolves with "#RRGGBB", or null when the user cancelled. */
  show: async (initialColor = '#FFFFFF'): Promise<string | null> =>
    (await module('RNColorPickerDialog')?.show(initialColor)) ?? null,
};
