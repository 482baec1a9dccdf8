import { makeAutoObservable, observableRef } from 'mobx';

/** Fractions of the picture's size, so that a stroke stays in place when the preview is resized. */
export interface Point {
  x: number;
  y: number;
}

export interface MosaicStroke {
  id: number;
  points: readonly Point[];
  /** Fraction of the picture's width. */
  strokeWidth: number;
}

/** Painted strokes, and the strength of the blur. */
export class Mosaic {
  /** Sorted from oldest to newest. */
  strokes: readonly MosaicStroke[] = [];
  liveStroke?: MosaicStroke = undefined;
  /** From 0.1 to 1. */
  mosaicStrength = 0.65;
  /** Whether the picture has been displayed. Otherwise, the captured view would be blank. */
  isDisplayed = false;

  constructor() {
    makeAutoObservable(
      this,
      { strokes: observableRef, liveStroke: observableRef },
      { autoBind: true },
    );
  }

  /** In points. */
  get blurRadius(): number {
    return Math.min(56, 6 + 52 * this.mosaicStrength);
  }

  get paperOpacity(): number {
    return 0.05 + 0.12 * this.mosaicStrength;
  }

  setMosaicStrength(strength: number): void {
    this.mosaicStrength = strength;
  }

  setDisplayed(): void {
    this.isDisplayed = true;
  }

  /** Starts with the same point twice, so that a tap draws a dot by the line's round caps. */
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
