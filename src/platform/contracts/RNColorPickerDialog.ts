export interface RNColorPickerDialog {
  /** Returns "#RRGGBB", or null if the user cancels. */
  show(initialColor: string): string | null;
}
