import type { RNColorPickerDialog } from '@/platform/contracts/RNColorPickerDialog';
import { module } from '@/platform/module';

/** The phone's own colour dialog. */
export const ColorPickerDialog = {
  /** "#RRGGBB", or nothing when the user chose none. */
  show: async (initialColor = '#FFFFFF'): Promise<string | null> =>
    (await module<RNColorPickerDialog>('RNColorPickerDialog')?.show(initialColor)) ?? null,
};
