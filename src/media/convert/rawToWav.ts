import { produce } from '../execute';

/** Adds a header to raw samples (16 bits, mono), because players and FFmpeg need one. */
export async function rawToWav(rawPath: string, sampleRate: number, wavPath: string) {
  const format = ['-f', 's16le', '-ar', String(sampleRate), '-ac', '1'];
  await produce(wavPath, (output) => [...format, '-i', rawPath, '-y', output]);
}
