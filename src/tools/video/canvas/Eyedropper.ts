import { makeAutoObservable } from 'mobx';
import { module } from '@/platform/module';
import { clamp } from '@/services/clamp';
import { colors } from '@/theme';

/** Undefined if the phone cannot read the pixels of a picture. */
export const ImageColorPicker = module('RNImageColorPicker');

/** Position as fractions of the picture's width and height. */
export interface Spot {
  x: number;
  y: number;
}

const SAMPLE_GAP_MS = 100;

/** Reads the colour at a movable position of a picture. */
export class Eyedropper {
  spot: Spot = { x: 0.5, y: 0.5 };
  color: string = colors.black;
  private uri?: string;
  private sampledAt = 0;
  private asked = 0;
  private shown = 0;
  private lookup?: Promise<void>;

  constructor(private readonly picker = ImageColorPicker) {
    makeAutoObservable<this, 'picker'>(this, { picker: false }, { autoBind: true });
  }

  show(uri?: string): void {
    this.uri = uri;
    this.sample();
  }

  /** Throttled while the finger moves. */
  move(spot: Spot): void {
    this.spot = { x: clamp(spot.x, 0, 1), y: clamp(spot.y, 0, 1) };
    if (Date.now() - this.sampledAt >= SAMPLE_GAP_MS) this.sample();
  }

  sample(): void {
    if (!this.uri) return;
    this.sampledAt = Date.now();
    const question = ++this.asked;
    this.lookup = this.picker?.getPixelColor(this.uri, this.spot.x, this.spot.y).then(
      (color) => this.answer(question, color),
      () => {},
    );
  }

  /** A late response must not replace a newer one. */
  private answer(question: number, color: string): void {
    if (question < this.shown) return;
    this.shown = question;
    this.color = color;
  }

  /** Waits for the colour at the last position. */
  async finish(): Promise<string> {
    await this.lookup;
    return this.color;
  }

  unload(): void {
    this.picker?.clearCache().catch(() => {});
  }
}
