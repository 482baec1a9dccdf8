/*
 * Offers the host's microphone functions to the app under the contract's names, start and stop.
 */
import type { AudioRecorder } from '../../src/platform/contracts/AudioRecorder.ts';
import { startRecording, stopRecording } from '../host/microphone.ts';
import { implement } from '../host/modules.ts';

export default implement<AudioRecorder>({ start: startRecording, stop: stopRecording });
