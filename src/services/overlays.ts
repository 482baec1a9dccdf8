/**
 * What the services ask of the layer that draws. The kit fills it in when it loads; before that,
 * and in tests without a kit, nothing is shown.
 */
export interface Overlays {
  showToast(text: string, options?: { type?: 'info' | 'success' | 'error' }): void;
  showConfirmModal(options: Record<string, unknown>): void;
  /** Whether an answer of the server describes a dialog. */
  hasActivityModalField(envelope: unknown): boolean;
  /** Shows the first dialog that an answer describes; tells whether there was one. */
  interceptActivityModals(envelope: unknown): Promise<boolean>;
}

export const overlays: Overlays = {
  showToast: () => {},
  showConfirmModal: () => {},
  hasActivityModalField: () => false,
  interceptActivityModals: async () => false,
};

export const drawOverlaysWith = (drawn: Partial<Overlays>): void => {
  Object.assign(overlays, drawn);
};
