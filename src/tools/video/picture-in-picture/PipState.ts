import { makeAutoObservable } from 'mobx';
import type { VideoHandle } from '@/platform/views';
import { clamp } from '@/services/clamp';
import type { PipPlacement } from './pipJob';

/** `across` is 0 at the left and 1 at the right, `down` is 0 at the top and 1 at the bottom. */
export const PRESET_POSITIONS = [
  { label: '左上', across: 0, down: 0 },
  { label: '右上', across: 1, down: 0 },
  { label: '左下', across: 0, down: 1 },
  { label: '右下', across: 1, down: 1 },
  { label: '居中', across: 0.5, down: 0.5 },
];
export type PresetPosition = (typeof PRESET_POSITIONS)[number];

export const PRESET_SCALES = [0.15, 0.2, 0.25, 0.3, 0.35];
export const OPACITY_RANGE = { min: 0.5, max: 1, step: 0.05 };

const MARGIN = 0.02;

/** State of the small window, which always stays inside the main picture. */
export class PipState implements PipPlacement {
  position = { x: 0.75, y: 0.05 };
  scale = 0.2;
  opacity = 1;
  isIndependentPlay = false;
  isPaused = true;
  private player: VideoHandle | null = null;

  constructor() {
    makeAutoObservable<this, 'player'>(this, { player: false }, { autoBind: true });
  }

  connect(player: VideoHandle | null): void {
    this.player = player;
  }

  seek(seconds: number): void {
    this.player?.seek(seconds);
  }

  moveTo({ x, y }: PipPlacement['position']): void {
    this.position = { x: clamp(x, 0, 1 - this.scale), y: clamp(y, 0, 1 - this.scale) };
  }

  moveToPreset({ across, down }: PresetPosition): void {
    const room = 1 - this.scale - 2 * MARGIN;
    this.moveTo({ x: MARGIN + across * room, y: MARGIN + down * room });
  }

  setScale(scale: number): void {
    this.scale = scale;
    this.moveTo(this.position);
  }

  setOpacity(opacity: number): void {
    this.opacity = opacity;
  }

  setIndependentPlay(isOn: boolean): void {
    this.isIndependentPlay = isOn;
  }

  setPaused(isPaused: boolean): void {
    this.isPaused = isPaused;
  }
}
