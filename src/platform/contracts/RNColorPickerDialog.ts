export interface RNColorPickerDialog {
  /** "#RRGGBB"; null when the user closed the dialog. */
  show(initialColor: string): string | null;
}
