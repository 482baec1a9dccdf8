import { clamp } from '@/services/clamp';
import type { MediaPlaylist, Segment } from '@/services/hls/playlist';
import { isStorageFull } from '@/services/storageFull';
import { isExpired, isGone, isTemporary } from '../engines/DownloadEngine';
import { beginTrack } from './beginTrack';
import { type Recording, storeListing } from './recording';
import type { SegmentFiles } from './SegmentFiles';
import { type StreamFetcher, stopBeforeStorageIsFull } from './StreamFetcher';

const SEGMENTS_AT_ONCE = 4;
/** A live playlist that is unchanged for the duration of three segments counts as finished. */
const MAX_IDLE_RELOADS = 3;

const lastOf = (segments: Segment[]): number => segments.at(-1)?.sequence ?? -1;

/** Downloads the segments of a playlist, including those that are added meanwhile. */
export class TrackDownload {
  /** Why segments could not be downloaded, by their number. */
  private readonly failures = new Map<number, unknown>();
  /** How often in a row the playlist has had nothing new. */
  private idle = 0;
  /** The signed URLs of the latest playlist have expired. */
  private hasExpired = false;
  private readonly fetcher: StreamFetcher;
  private track!: Recording;
  private pauses = 0;

  constructor(
    private readonly files: SegmentFiles,
    /** Loads the playlist again, and repeats that with this delay in milliseconds. */
    private readonly reload: (delay: number) => Promise<MediaPlaylist>,
    /** Loads it from the start, which gives new URLs. */
    private readonly renew: () => Promise<MediaPlaylist>,
  ) {
    this.fetcher = files.fetcher;
  }

  async run(playlist: MediaPlaylist): Promise<Recording> {
    const { fetcher, files, failures } = this;
    let listed: MediaPlaylist | undefined = await this.begin(playlist);
    if (this.track.kind !== 'complete') fetcher.options.onBroadcast();
    while (listed) {
      await this.fetchSegments(listed);
      listed = await this.nextPlaylist(listed);
    }
    const { track } = this;
    if (failures.size) {
      // They are still listed, so the next attempt may get them.
      if (track.kind !== 'live' && !fetcher.downloads.isStopped) throw [...failures.values()][0];
      fetcher.reportGap();
    }
    if (!track.segments.length) throw new Error('播放列表中没有视频分片');
    await files.removeShared();
    return track;
  }

  private async fetchSegments({ segments, isEnded }: MediaPlaylist): Promise<void> {
    const { fetcher, track, failures } = this;
    this.hasExpired = false;
    const last = lastOf(track.segments);
    const added = segments.filter(({ sequence }) => sequence > last || failures.has(sequence));
    if (track.kind === 'open' && lastOf(added) > lastOf(track.listed)) track.kind = 'growing';
    track.listed = [...track.segments, ...added].sort((a, b) => a.sequence - b.sequence);
    if (added.length) await storeListing(track);
    fetcher.expect(added.map(({ url }) => url));
    const fetched = new Set(track.segments);
    const work = async () => {
      for (let segment = added.shift(); segment; segment = added.shift()) {
        if (await this.fetchSegment(segment, isEnded)) fetched.add(segment);
        // All the others would fail too.
        else if (
          this.hasExpired ||
          (track.kind !== 'live' && isTemporary(failures.get(segment.sequence)))
        )
          added.length = 0;
      }
    };
    await fetcher.downloads.all(Array.from({ length: SEGMENTS_AT_ONCE }, work));
    const isWaiting = segments.some(({ sequence }) =>
      fetcher.downloads.mayRecover(failures.get(sequence)),
    );
    this.idle = isWaiting || fetched.size > track.segments.length ? 0 : this.idle + 1;
    // When stopped, ends before the segment that was arriving, instead of leaving a gap there.
    const end = track.listed.findIndex((one) => !fetched.has(one) && !failures.has(one.sequence));
    const complete = end < 0 ? track.listed : track.listed.slice(0, end);
    track.segments = complete.filter((one) => fetched.has(one));
  }

  /** Returns false if a segment of a broadcast is missing, so that the others are still recorded. */
  private async fetchSegment(segment: Segment, isEnded: boolean): Promise<boolean> {
    const { files, failures } = this;
    const { downloads } = this.fetcher;
    const { kind } = this.track;
    const fetch = async () => {
      // Fetched first, because it may be gone when the stream has ended.
      if (segment.init) await files.fetchInit(segment.init);
      await files.fetch(segment, `${segment.sequence}`);
    };
    try {
      // A broadcast goes on meanwhile. What it still lists later is fetched then.
      await (isEnded ? downloads.retry(fetch) : fetch());
      failures.delete(segment.sequence);
      return true;
    } catch (error) {
      downloads.throwIfCancelled();
      if (kind !== 'complete' && isStorageFull(error)) downloads.stop();
      if (downloads.isStopped) return false;
      // What is refused with a new URL too is missing.
      const isMissing = failures.has(segment.sequence) && downloads.pauses === this.pauses;
      // A broadcast may have deleted only its oldest ones.
      const isRefused = isExpired(error) && (isEnded || !isGone(error));
      const mayBeExpired = kind !== 'live' && isRefused && !isMissing;
      this.hasExpired ||= mayBeExpired;
      const isLost = isTemporary(error) && !downloads.mayRecover(error);
      if (kind === 'complete' ? !mayBeExpired : kind !== 'live' && isLost) throw error;
      failures.set(segment.sequence, error);
      return false;
    }
  }

  /** Reloads the playlist after the duration of a segment; undefined if the stream has ended. */
  private async nextPlaylist(listed: MediaPlaylist): Promise<MediaPlaylist | undefined> {
    const { fetcher, track } = this;
    const { downloads } = fetcher;
    if (listed.isEnded) return this.hasExpired ? this.continueAnew(listed) : undefined;
    if (this.idle >= MAX_IDLE_RELOADS) {
      // The sender has started to count anew, so what it adds looks like old segments.
      const last = listed.segments.at(-1)?.sequence ?? Infinity;
      if (last < lastOf(track.segments)) fetcher.reportGap();
      return undefined;
    }
    await stopBeforeStorageIsFull(fetcher.options, fetcher.size);
    const delay = clamp(listed.targetDuration, 1, 15) * 1000;
    await downloads.wait(delay);
    const next = await this.reload(delay)
      // A long broadcast outlives its signed URL.
      .catch((error) => (isExpired(error) && !isGone(error) ? this.renew() : Promise.reject(error)))
      .catch((error) => this.endAfter(error));
    if (!next) return undefined;
    // A live playlist drops its oldest segments. As they cannot be downloaded again, a later failure
    // must not discard the recording.
    const first = next.segments[0]?.sequence ?? 0;
    if (first > (track.segments[0]?.sequence ?? Infinity)) track.kind = 'live';
    const isLive = track.kind === 'live';
    downloads.endsOnPause ||= isLive;
    if (downloads.pauses === this.pauses) return next;
    // The pause cut the wait short, so an unchanged playlist does not mean that it is finished.
    [this.idle, this.pauses] = [0, downloads.pauses];
    // A live stream cannot continue where it was paused, so a pause ends the recording.
    return isLive ? undefined : next;
  }

  /** Finds what has been downloaded of the playlist, which is loaded first if it is not given. */
  private async begin(playlist?: MediaPlaylist): Promise<MediaPlaylist> {
    const { downloads } = this.fetcher;
    this.pauses = downloads.pauses;
    try {
      const listed = playlist ?? (await this.renew());
      this.track = await beginTrack(this.files, listed);
      return listed;
    } catch (error) {
      // Signed URLs may expire during a pause.
      if (!isExpired(error) || downloads.pauses === this.pauses) throw error;
      return this.begin();
    }
  }

  /** Continues a stored playlist with new URLs, like a new attempt. */
  private async continueAnew({ segments }: MediaPlaylist): Promise<MediaPlaylist> {
    await this.begin();
    this.fetcher.forget(segments.map(({ url }) => url));
    // To compare the segments may have taken longer than the new URLs are valid.
    return this.renew();
  }

  /** Ends a recording whose playlist can no longer be loaded; throws if the next attempt may do so. */
  private endAfter(error: unknown): undefined {
    const { fetcher, track } = this;
    fetcher.downloads.throwIfCancelled();
    if (fetcher.downloads.isStopped) return;
    if (!isGone(error)) {
      // Signed URLs expire, often before a long broadcast is over.
      const isRecording = track.kind === 'live' || (track.kind === 'growing' && isExpired(error));
      if (!isRecording) throw error;
      fetcher.reportGap();
    }
    track.kind = 'live';
  }
}
