import { makeAutoObservable, observableRef } from 'mobx';
import { showToast, type ToastOptions } from '@/services/overlays';
import type { Seekable } from '../timeline/TrimRange';
import type { ToolVisit } from '../visit/ToolVisit';

interface SplitPoint {
  id: string;
  /** Milliseconds. */
  time: number;
}

/** A section between two split points. Times are in milliseconds. */
export interface Segment {
  id: string;
  /** Position in the list, starting at 1. */
  index: number;
  startTime: number;
  endTime: number;
  duration: number;
  /** Path of the cut file; '' if it has not been cut yet, or cutting failed. */
  outputPath: string;
}

const MIN_LENGTH = 1000;

/**
 * Shows a message at the top, because a normal toast would cover the timeline and the button for
 * the next point.
 */
const showStrip = (text: string, type: ToastOptions['type']) =>
  showToast(text, { type, position: 'top', compact: true });

/** The points at which a sound or video will be split. */
export class SplitPoints {
  /** Sorted by time. */
  items: readonly SplitPoint[] = [];
  selectedPointId?: string = undefined;

  constructor(
    readonly media: Seekable,
    private readonly visit: ToolVisit,
  ) {
    makeAutoObservable(this, { media: false, items: observableRef }, { autoBind: true });
  }

  /** The sections between the points; empty if there are no points. */
  get segments(): Segment[] {
    if (!this.items.length) return [];
    const ends = [...this.items.map(({ time }) => time), this.media.duration * 1000];
    return ends.map((endTime, place) => {
      const [index, startTime] = [place + 1, ends[place - 1] ?? 0];
      const duration = endTime - startTime;
      return { id: `segment_${index}`, index, startTime, endTime, duration, outputPath: '' };
    });
  }

  handleAddSplitPointAtCurrentTime(): void {
    // Rounded, because ten steps of 0.1 seconds add up to slightly less than one second.
    const time = Math.round(this.media.currentTime * 1000);
    const validationError = this.validationErrorAt(time);
    if (validationError) {
      showStrip(validationError, 'error');
      return;
    }
    const id = `split_${time}`;
    this.items = [...this.items, { id, time }].sort((a, b) => a.time - b.time);
    // Can be deleted at once.
    this.selectedPointId = id;
    showStrip('已添加分割点', 'success');
  }

  private validationErrorAt(time: number): string | undefined {
    const subject = this.visit.kind.type === 'audio' ? '音频' : '视频';
    const isNear = (other: number) => Math.abs(other - time) < MIN_LENGTH;
    if (this.items.some((point) => isNear(point.time))) return '距离已有分割点太近';
    if (time < MIN_LENGTH) return `距离${subject}开头太近`;
    if (this.media.duration * 1000 - time < MIN_LENGTH) return `距离${subject}结尾太近`;
  }

  /** Returns whether there is anything to split; if not, tells the user. */
  confirm(): boolean {
    if (!this.items.length) this.visit.toast('请先在时间轴上添加分割点', 'info');
    return this.items.length > 0;
  }

  toggleSelection(id: string): void {
    this.selectedPointId = id === this.selectedPointId ? undefined : id;
  }

  /** Selects or deselects the point closest to the playhead, within `reach` seconds. */
  toggleAtPosition(reach: number): void {
    const distance = ({ time }: SplitPoint) => Math.abs(time / 1000 - this.media.currentTime);
    const [point] = [...this.items].sort((a, b) => distance(a) - distance(b));
    if (point && distance(point) <= reach) this.toggleSelection(point.id);
  }

  handleDeleteSplitPoint(id: string | undefined): void {
    this.items = this.items.filter((point) => point.id !== id);
    if (id === this.selectedPointId) this.selectedPointId = undefined;
  }

  /**
   * Merges a segment with the next one, or the last one with the one before, by deleting the point
   * between them.
   */
  handleDeleteSegment(place: number): void {
    this.handleDeleteSplitPoint((this.items[place] ?? this.items.at(-1))?.id);
  }
}
