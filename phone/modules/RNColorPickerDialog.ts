/*
 * Asks the user for a color, starting from the given one, and returns null if the dialog is
 * closed.
 */
import type { RNColorPickerDialog } from '../../src/platform/contracts/RNColorPickerDialog.ts';
import { ask } from '../host/dialogs.ts';
import { implement } from '../host/modules.ts';

export default implement<RNColorPickerDialog>({
  async show(color) {
    const answer = await ask('color', { color });
    return answer === 'closed' ? null : answer;
  },
});
