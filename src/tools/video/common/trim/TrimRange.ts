import { makeAutoObservable } from 'mobx';
import type { VideoTool } from '../VideoTool';

/** Milliseconds. */
const SHORTEST = 1000;

/** The part of a tool's video that is kept; what plays stays inside of it. */
export class TrimRange {
  /** Milliseconds. */
  startTime = 0;
  private chosenEnd?: number;

  constructor(private readonly tool: VideoTool) {
    makeAutoObservable<this, 'tool'>(this, { tool: false }, { autoBind: true });
  }

  /** That of the video until the user moves it. */
  get endTime(): number {
    return this.chosenEnd ?? this.tool.duration * 1000;
  }

  get length(): number {
    return this.endTime - this.startTime;
  }

  /** Why this range cannot be exported. */
  get objection(): string | undefined {
    return this.length < SHORTEST ? '裁剪时长至少为1秒' : undefined;
  }

  change(start: number, end: number): void {
    this.startTime = start;
    this.chosenEnd = end;
    const time = this.tool.currentTime * 1000;
    if (time < start || time > end) this.restart();
  }

  /** Plays the range over and over. */
  follow({ currentTime }: { currentTime: number }): void {
    if (currentTime * 1000 >= this.endTime) this.restart();
  }

  restart(): void {
    this.tool.seek(this.startTime / 1000);
  }
}
