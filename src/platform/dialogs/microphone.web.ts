/*
 * Records sound in the browser and stores it as a file in the phone's folder. One recording at
 * most is held between the start order and the one that ends it; any failure, such as a refused
 * microphone, is answered with 'closed'.
 */
import type { DialogAnswer, DialogData } from '../contracts/Dialogs';
import { putFile } from './receive.web';

let running: { recorder: MediaRecorder; pieces: Blob[] } | undefined;

async function start(): Promise<void> {
  // Ends a recording left running and discards its sound, so its microphone is released.
  await finish();
  const recorder = new MediaRecorder(await navigator.mediaDevices.getUserMedia({ audio: true }));
  const pieces: Blob[] = [];
  recorder.ondataavailable = ({ data }) => pieces.push(data);
  recorder.start(1000);
  running = { recorder, pieces };
}

async function finish(): Promise<Blob | undefined> {
  if (!running) return undefined;
  const { recorder, pieces } = running;
  // Cleared before waiting, so a second call meanwhile finds nothing to end.
  running = undefined;
  // The recording has already ended if the microphone was unplugged.
  if (recorder.state !== 'inactive') {
    // The recorder delivers its last piece before the stop event, so waiting completes the sound.
    await new Promise((stopped) => {
      recorder.onstop = stopped;
      recorder.stop();
    });
  }
  // Without this the browser would keep the microphone in use.
  for (const track of recorder.stream.getTracks()) track.stop();
  return new Blob(pieces);
}

/** Records the computer's microphone instead of the phone's. */
export async function operateMicrophone(
  order: DialogData<'microphone'>,
): Promise<DialogAnswer<'microphone'>> {
  try {
    if (order.action === 'start') return await start().then(() => ({}));
    const sound = await finish();
    return { path: sound && (await putFile(order.folder, 'microphone.media', sound)) };
  } catch {
    return 'closed';
  }
}
