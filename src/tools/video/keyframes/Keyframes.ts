import { makeAutoObservable, observableRef } from 'mobx';
import type { Framing, Keyframe } from './keyframeJob';

const MOST = 20;

export class Keyframes {
  /** Sorted by time. Never empty. */
  items: Keyframe[] = [{ time: 0, zoom: 100, x: 50, y: 50 }];

  constructor(private readonly player: { readonly currentTime: number }) {
    makeAutoObservable<this, 'player'>(
      this,
      { items: observableRef, player: false },
      { autoBind: true },
    );
  }

  /** Time of the playhead, rounded like that of a keyframe. */
  get time(): number {
    return Math.round(this.player.currentTime * 10) / 10;
  }

  get current(): Keyframe | undefined {
    return this.items.find(({ time }) => time === this.time);
  }

  /** Interpolated framing at the playhead. */
  get framing(): Framing {
    const now = this.current?.time ?? this.player.currentTime;
    const from = this.items.findLast(({ time }) => time <= now) ?? this.items[0]!;
    const to = this.items.find(({ time }) => time > now) ?? from;
    const share = to === from ? 0 : (now - from.time) / (to.time - from.time);
    const between = (name: keyof Framing) => from[name] + (to[name] - from[name]) * share;
    return { zoom: between('zoom'), x: between('x'), y: between('y') };
  }

  get canRemove(): boolean {
    return !!this.current && this.items.length > 1;
  }

  get validationError(): string | undefined {
    return this.items.some(({ zoom }) => zoom > 100) ? undefined : '请先设置关键帧的缩放';
  }

  /**
   * Changes the keyframe at the playhead, or adds one. Returns an error message if there are too
   * many.
   */
  set(name: keyof Framing, value: number): string | undefined {
    const others = this.items.filter((keyframe) => keyframe !== this.current);
    if (others.length >= MOST) return `最多添加${MOST}个关键帧`;
    const keyframe = { ...this.framing, [name]: value, time: this.time };
    this.items = [...others, keyframe].sort((a, b) => a.time - b.time);
  }

  remove(): void {
    if (this.canRemove) this.items = this.items.filter((keyframe) => keyframe !== this.current);
  }
}
