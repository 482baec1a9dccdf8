export interface WaveLayer {
  opacity: number;
  amplitude: number;
  speed: number;
  frequency: number;
  phase: number;
  /** Moves the wave's peak away from the centre, as a fraction of the width. */
  offset: number;
}

export const waveLayers: WaveLayer[] = [
  { opacity: 0.15, amplitude: 50, speed: 0.012, frequency: 0.006, phase: 0.5, offset: -0.08 },
  { opacity: 0.2, amplitude: 35, speed: 0.025, frequency: 0.012, phase: 2.8, offset: 0.12 },
  { opacity: 0.12, amplitude: 65, speed: 0.008, frequency: 0.004, phase: 4.2, offset: -0.15 },
  { opacity: 0.18, amplitude: 25, speed: 0.045, frequency: 0.02, phase: 1.5, offset: 0.05 },
  { opacity: 0.1, amplitude: 15, speed: 0.06, frequency: 0.03, phase: 6, offset: 0 },
];

const step = 12;
const overhang = 20;

/** The common amplitude of all layers, which changes like that of a voice. */
const loudness = (time: number) =>
  50 *
  Math.max(
    0,
    0.4 * Math.sin(0.15 * time) + 0.3 * Math.sin(0.3 * time) + 0.3 * Math.sin(0.08 * time) + 0.5,
  );

/** SVG path of one layer at a given time. */
export function waveOutline(layer: WaveLayer, time: number, width: number, height: number): string {
  const turn = time * layer.speed * 20;
  const reach = layer.amplitude + loudness(time);
  const swell = (x: number) =>
    reach * Math.max(0, Math.cos(Math.PI * 1.2 * (x / width - 0.5 - layer.offset))) ** 4;
  const wave = (x: number) => Math.sin(2.5 * layer.frequency * x + turn + layer.phase);
  const upper = (x: number) =>
    height / 2 + (wave(x) + 0.4 * Math.sin(0.15 * x + 0.6 * turn)) * swell(x);
  const lower = (x: number) => height / 2 - wave(x) * swell(x);

  const points: string[] = [];
  const add = (x: number, y: number) => points.push(`${x.toFixed(1)} ${y.toFixed(1)}`);
  for (let x = -overhang; x <= width + overhang; x += step) add(x, upper(x));
  for (let x = width + overhang; x >= -overhang; x -= step) add(x, lower(x));
  return `M ${points.join(' L ')} Z`;
}
