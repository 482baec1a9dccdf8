import { makeAutoObservable, observableRef } from 'mobx';
import { showToast, type ToastOptions } from '@/services/overlays';
import type { Seekable } from '../timeline/TrimRange';
import type { ToolVisit } from '../visit/ToolVisit';

interface SplitPoint {
  id: string;
  /** Milliseconds. */
  time: number;
}

/** Times in milliseconds. */
export interface Segment {
  id: string;
  /** Its place in the run, from 1. */
  index: number;
  startTime: number;
  endTime: number;
  duration: number;
  /** Empty while it is only planned, and when cutting it has failed. */
  outputPath: string;
}

const MIN_LENGTH = 1000;

/** The usual toast would lie on the timeline and its button, just when the next point is set. */
const showStrip = (text: string, type: ToastOptions['type']) =>
  showToast(text, { type, position: 'top', compact: true });

/** Where a sound or a video is to be cut. */
export class SplitPoints {
  /** By their time. */
  items: readonly SplitPoint[] = [];
  selectedPointId?: string = undefined;

  constructor(
    readonly media: Seekable,
    private readonly visit: ToolVisit,
  ) {
    makeAutoObservable(this, { media: false, items: observableRef }, { autoBind: true });
  }

  /** None without a point. */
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
    // Ten steps of 0.1 seconds must be a second, not a hair less.
    const time = Math.round(this.media.currentTime * 1000);
    const validationError = this.validationErrorAt(time);
    if (validationError) {
      showStrip(validationError, 'error');
      return;
    }
    this.items = [...this.items, { id: `split_${time}`, time }].sort((a, b) => a.time - b.time);
    showStrip('已添加分割点', 'success');
  }

  private validationErrorAt(time: number): string | undefined {
    const subject = this.visit.kind.type === 'audio' ? '音频' : '视频';
    const isNear = (other: number) => Math.abs(other - time) < MIN_LENGTH;
    if (this.items.some((point) => isNear(point.time))) return '距离已有分割点太近';
    if (time < MIN_LENGTH) return `距离${subject}开头太近`;
    if (this.media.duration * 1000 - time < MIN_LENGTH) return `距离${subject}结尾太近`;
  }

  /** Whether there is something to cut; if not, the user is told. */
  confirm(): boolean {
    if (!this.items.length) this.visit.toast('请先在时间轴上添加分割点', 'info');
    return this.items.length > 0;
  }

  toggleSelection(id: string): void {
    this.selectedPointId = id === this.selectedPointId ? undefined : id;
  }

  handleDeleteSplitPoint(id: string | undefined): void {
    this.items = this.items.filter((point) => point.id !== id);
    if (id === this.selectedPointId) this.selectedPointId = undefined;
  }

  /** Joins the segment at this place with the next one, and the last with the one before. */
  handleDeleteSegment(place: number): void {
    this.handleDeleteSplitPoint((this.items[place] ?? this.items.at(-1))?.id);
  }
}
