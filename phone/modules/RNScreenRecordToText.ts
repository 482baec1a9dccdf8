/*
 * Records audio until the user ends it in a dialog, then keeps the result until the app fetches
 * it. Starting returns while the dialog is still open; the rest runs in the background and ends
 * with an event that tells the app to look for results.
 */
import type {
  RNScreenRecordToText,
  ScreenRecordResult,
} from '../../src/platform/contracts/RNScreenRecordToText.ts';
import { ask } from '../host/dialogs.ts';
import { fail } from '../host/fail.ts';
import { startRecording, stopRecording } from '../host/microphone.ts';
import { checkPermission, OVER_OTHER_APPS } from '../host/permissions.ts';
import { service } from '../host/services.ts';
import { emit } from '../host/socket.ts';

let isRecording = false;
const pending: ScreenRecordResult[] = [];

async function recordUntilTapped(): Promise<void> {
  await ask('endRecording', {});
  try {
    // Results queue up, and consumePendingResult removes the oldest first.
    pending.push({ filePath: (await stopRecording()).path, createdAt: Date.now() });
  } catch (error) {
    void ask('toast', { text: (error as Error).message });
  }
  // Reached after a failed stop too, so an error does not leave the module in the recording state.
  isRecording = false;
  emit('app_returned', {});
}

// There is no other app to record, so this records the computer's microphone.
export default service<RNScreenRecordToText>({
  async startRecord() {
    if (checkPermission(OVER_OTHER_APPS) !== 'granted') {
      throw fail('NO_OVERLAY_PERMISSION', '请先开启悬浮窗权限');
    }
    await startRecording();
    // Set only after the microphone has started; if that fails, the call rejects and no dialog
    // opens.
    isRecording = true;
    void recordUntilTapped();
  },
  isRecording: () => isRecording,
  consumePendingResult: () => pending.shift() ?? null,
});
