/*
 * Shows an alert as a dialog and awaits its answer: 'closed' calls `onDismiss`, while an index
 * calls `onPress` of that button.
 */
import type { AlertStatic } from 'react-native';
import { showAlert } from '../dialogs/openDialogs.web';

export const Alert: Pick<AlertStatic, 'alert'> = {
  async alert(title, message, buttons = [], { cancelable = false, onDismiss } = {}) {
    const shown = buttons.length ? buttons : [{ text: '确定' }];
    const answer = await showAlert({ title, message, buttons: shown, cancelable });
    if (answer === 'closed') onDismiss?.();
    else shown[answer]?.onPress?.();
  },
};
