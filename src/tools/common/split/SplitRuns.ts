import { makeAutoObservable, observableRef } from 'mobx';
import { clamp } from '@/services/clamp';
import { shuffle } from '@/services/shuffle';
import { moveItem } from '../reorder/places';
import type { ToolVisit } from '../visit/ToolVisit';
import type { Segment } from './SplitPoints';

/** What a screen of results is opened with. */
export interface SplitResults<T extends Segment> {
  /** Every run of the visit, oldest first. */
  allResults?: T[][];
  /** The run that is shown first; the newest without it. */
  currentIndex?: number;
}

/** The runs of a split tool as the user looks through and rearranges them; the tool's own stay as they are. */
export class SplitRuns<T extends Segment> {
  runs: T[][];
  runIndex: number;
  /** The place of what is in the player: a new order puts another segment there. */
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

  /** Goes to the next segment that has a file. After the last it returns to the first and gives false. */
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

  /** Takes the place of the run that is shown, numbered anew. */
  replace(segments: readonly T[]): void {
    const numbered = segments.map((segment, place) => ({ ...segment, index: place + 1 }));
    this.runs = this.runs.map((run, index) => (index === this.runIndex ? numbered : run));
  }
}
