/*
 * Keeps the split points of the open video and collects the segments of each export. A split
 * pauses the player and runs the cut job, which reports its segments through `add`; if that
 * succeeds, the result screen opens with all runs so far and the newest one selected.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { videoPlayerEvent } from '@/media/player';
import { navigate } from '@/services/navigation';
import { type Segment, SplitPoints } from '@/tools/common/split/SplitPoints';
import type { VideoTool } from '../common/VideoTool';
import { cutJob, type StoryboardSegment } from './storyboardJobs';

/** Split points of a video, and the results of all exports during this visit. */
export class Storyboard {
  readonly points: SplitPoints;
  allResults: StoryboardSegment[][] = [];

  constructor(private readonly tool: VideoTool) {
    this.points = new SplitPoints(tool.preview, tool.visit);
    // `allResults` is tracked by reference, so changing the array in place would go unnoticed. The
    // methods are bound because the screen and the job take them as plain callbacks.
    makeAutoObservable(this, { allResults: observableRef }, { autoBind: true });
  }

  /** Frame of the strip at the start of the segment. */
  thumbnailOf({ startTime }: Segment): string | undefined {
    // Start times are in milliseconds, the duration in seconds. With 10 frames of a 20 s video, a
    // start of 5000 gives 5 / 20 * 10 = 2.5, so frame 2. Without frames the result is undefined.
    const frames = this.tool.frames?.list ?? [];
    return frames[Math.floor((startTime / 1000 / this.tool.preview.duration) * frames.length)];
  }

  async handleSplit(): Promise<void> {
    videoPlayerEvent.pause();
    const folder = await this.tool.export(cutJob(this.points.segments, this.add));
    // Without a folder there is nothing new to show, so the user stays on this screen.
    if (!folder) return;
    // The segments that the result screen receives are files in this folder.
    this.tool.visit.files.release(folder);
    this.viewResults();
  }

  private add(run: StoryboardSegment[]): void {
    this.allResults = [...this.allResults, run];
  }

  viewResults(): void {
    const { allResults } = this;
    videoPlayerEvent.pause();
    navigate('VideoStoryboardResult', { allResults, currentIndex: allResults.length - 1 });
  }
}
