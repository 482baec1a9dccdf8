import { makeAutoObservable, observableRef } from 'mobx';

/** In fractions of the picture, so that a stroke stays on what it hides when the preview changes its size. */
export interface Point {
  x: number;
  y: number;
}

export interface MosaicStroke {
  id: number;
  points: readonly Point[];
  /** In fractions of the picture's width. */
  strokeWidth: number;
}

/** What has been painted over, and how strongly it is blurred. */
export class Mosaic {
  /** The oldest first. */
  strokes: readonly MosaicStroke[] = [];
  liveStroke?: MosaicStroke = undefined;
  /** 0.1 to 1. */
  mosaicStrength = 0.65;

  constructor() {
    makeAutoObservable(
      this,
      { strokes: observableRef, liveStroke: observableRef },
      { autoBind: true },
    );
  }

  /** Points on the screen. */
  get blurRadius(): number {
    return Math.min(56, 6 + 52 * this.mosaicStrength);
  }

  get veilOpacity(): number {
    return 0.05 + 0.12 * this.mosaicStrength;
  }

  setMosaicStrength(strength: number): void {
    this.mosaicStrength = strength;
  }

  /** With its point twice, a stroke that gets no other is a line too, which its round caps draw as a dot. */
  begin(point: Point, strokeWidth: number): void {
    this.liveStroke = { id: this.strokes.length, points: [point, point], strokeWidth };
  }

  extend(point: Point): void {
    const stroke = this.liveStroke;
    if (stroke) this.liveStroke = { ...stroke, points: [...stroke.points, point] };
  }

  finish(): void {
    if (this.liveStroke) this.strokes = [...this.strokes, this.liveStroke];
    this.drop();
  }

  drop(): void {
    this.liveStroke = undefined;
  }

  undo(): void {
    this.strokes = this.strokes.slice(0, -1);
  }
}
