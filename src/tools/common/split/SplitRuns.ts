import { makeAutoObservable, observableRef } from 'mobx';
import { clamp } from '@/services/clamp';
import { shuffle } from '@/services/shuffle';
import { moveItem } from '../reorder/places';
import type { ToolVisit } from '../visit/ToolVisit';
import type { Segment } from './SplitPoints';

/** Parameters of a results screen. */
export interface SplitResults<T extends Segment> {
  /** The results of all splits since the tool was opened, oldest first. */
  allResults?: T[][];
  /** Index of the result to show first; the newest by default. */
  currentIndex?: number;
}

/** The results of a split tool, as rearranged by the user. The tool's own lists stay unchanged. */
export class SplitRuns<T extends Segment> {
  runs: T[][];
  runIndex: number;
  /** Index of the segment in the player. After reordering, it may refer to another segment. */
  position = 0;

  constructor(
    { allResults = [], currentIndex = allResults.length - 1 }: SplitResults<T>,
    private readonly visit: ToolVisit,
  ) {
    this.runs = allResults;
    this.runIndex = clamp(currentIndex, 0, allResults.length - 1);
    makeAutoObservable(this, { runs: observableRef }, { autoBind: true });
  }

  get segments(): T[] {
    return this.runs[this.runIndex] ?? [];
  }

  get current(): T | undefined {
    return this.segments[this.position];
  }

  showRun(index: number): void {
    this.runIndex = index;
    this.position = 0;
  }

  select(position: number): void {
    this.position = position;
  }

  /**
   * Moves on to the next segment that has a file. After the last one, returns to the first and
   * returns false.
   */
  advance(): boolean {
    const next = this.segments.findIndex((one, place) => place > this.position && one.outputPath);
    this.position = Math.max(0, next);
    return next >= 0;
  }

  move(from: number, to: number): void {
    this.replace(moveItem(this.segments, from, to));
  }

  shuffle(): void {
    this.replace(shuffle(this.segments));
    this.visit.toast('已随机排序', 'success');
  }

  /** Replaces the shown result and renumbers its segments. */
  replace(segments: readonly T[]): void {
    const numbered = segments.map((segment, place) => ({ ...segment, index: place + 1 }));
    this.runs = this.runs.map((run, index) => (index === this.runIndex ? numbered : run));
  }
}
