import { clamp } from '@/services/clamp';
import type { MediaPlaylist, Segment } from '@/services/hls/playlist';
import { isStorageFull } from '@/services/storageFull';
import { isExpired, isGone, isTemporary } from '../engines/DownloadEngine';
import { MAX_WAIT_MS } from '../engines/DownloadGroup';
import { beginTrack } from './beginTrack';
import { type Recording, storeListing } from './recording';
import type { SegmentFiles } from './SegmentFiles';
import { type StreamFetcher, stopBeforeStorageIsFull } from './StreamFetcher';

const SEGMENTS_AT_ONCE = 4;
/** A broadcast goes on while a segment stalls, so that is requested again with the next playlist. */
const MAX_SILENCE_MS = 15_000;
/** A broadcast that has nothing new for the duration of this many segments is probably over. */
const QUIET_SEGMENTS = 3;
/** Where several servers answer, one may be behind by some seconds, or by a segment. */
const MAX_LAG_MS = 6000;

const delayOf = ({ targetDuration }: MediaPlaylist): number => clamp(targetDuration, 1, 15) * 1000;
const lastOf = (segments: Segment[], none = -1): number => segments.at(-1)?.sequence ?? none;

/**
 * Downloads the segments of a playlist, including those that are added meanwhile. To "wait" means
 * until nothing new has arrived for `MAX_WAIT_MS`. A web page is no playlist.
 *
 * | The server …                     | stored video            | broadcast                        |
 * | -------------------------------- | ----------------------- | -------------------------------- |
 * | is out of reach or busy          | wait, then fail         | wait, then end, or fail if it    |
 * |                                  |                         | keeps its segments for later     |
 * | fails to send one segment        | wait, then fail         | wait, then leave it out          |
 * | refuses a segment                | new URLs once, then fail| new URLs once, then leave it out |
 * | damages a segment                | fail                    | new URLs once, then leave it out |
 * | has nothing new, or no playlist  |                         | wait, then end                   |
 *
 * A playlist without an end tag that never grows may be either, so it waits like a broadcast, but fails
 * if a segment is missing, unless the server has deleted the playlist.
 */
export class TrackDownload {
  /** Why segments are missing, by their number. */
  private readonly failures = new Map<number, unknown>();
  /** Those of them that were refused with new URLs, too. */
  private readonly lost = new Set<number>();
  /** When the playlist has named a new segment last. */
  private lastListed = Date.now();
  private readonly fetcher: StreamFetcher;
  private track!: Recording;

  constructor(
    private readonly files: SegmentFiles,
    /** Loads the playlist again. */
    private readonly reload: () => Promise<MediaPlaylist>,
    /** Loads it from the start, which gives new URLs. */
    private readonly renew: () => Promise<MediaPlaylist>,
  ) {
    this.fetcher = files.fetcher;
  }

  async run(playlist: MediaPlaylist): Promise<Recording> {
    const { fetcher, files, failures } = this;
    let listed: MediaPlaylist | undefined = await this.begin(playlist);
    if (this.track.kind !== 'complete') {
      fetcher.options.onBroadcast();
      files.maxSilenceMs = MAX_SILENCE_MS;
    }
    let lastUpToDate = 0;
    while (listed) {
      const loadTime = Date.now();
      const missing = await this.fetchSegments(listed);
      const isWhole = !missing.length;
      const { lastArrival } = fetcher.downloads;
      const lastNews = isWhole ? Math.max(this.lastListed, lastArrival) : files.lastArrival;
      const hasWaited = loadTime - lastNews > MAX_WAIT_MS;
      const isOld = lastOf(listed.segments, Infinity) < lastOf(this.track.segments);
      if (!isOld) lastUpToDate = loadTime;
      // The sender has started to count anew, so what it adds looks like old segments. A server that is
      // only some seconds behind another one catches up sooner, and before it says that all is over.
      else if (
        hasWaited ||
        listed.isEnded ||
        loadTime - lastUpToDate > Math.max(MAX_LAG_MS, 1.5 * delayOf(listed))
      ) {
        this.track.afterGap = lastOf(this.track.segments) + 1;
      }
      const isOver: boolean = hasWaited || (listed.isEnded && isWhole);
      // Only a broadcast may be saved without the segments that the server refuses.
      const isPart = this.track.kind === 'open' ? failures.size : missing.length;
      const quietSince = isPart ? Infinity : Date.now() - (loadTime - lastNews);
      listed = isOver ? undefined : await this.nextPlaylist(listed, quietSince);
    }
    fetcher.setQuiet(this, true);
    const { track } = this;
    if (failures.size) {
      const isStored = track.kind === 'complete' || track.kind === 'open';
      if (isStored && !fetcher.downloads.isStopped) throw [...failures.values()][0];
      fetcher.reportGap();
    }
    if (!track.segments.length) throw new Error('播放列表中没有视频分片');
    await files.removeShared();
    return track;
  }

  /** Resolves with those that are missing, but may still come. */
  private async fetchSegments({ segments }: MediaPlaylist): Promise<Segment[]> {
    const { fetcher, files, track, failures, lost } = this;
    const startTime = Date.now();
    const fetched = new Set(track.segments);
    const last = lastOf(track.segments);
    // A live playlist only names a few segments, so there is no need to spare requests.
    const isWanted = ({ sequence }: Segment) => track.kind === 'live' || !lost.has(sequence);
    // When the sender has begun to count anew, the numbers of earlier failures mean other segments.
    const isMissing = ({ sequence }: Segment) =>
      failures.has(sequence) && sequence >= (track.afterGap ?? 0);
    const added = segments.filter(
      (one) => (one.sequence > last || isMissing(one)) && isWanted(one),
    );
    for (const one of added) one.isDiscontinuous ||= one.sequence === track.afterGap;
    if (lastOf(added) > lastOf(track.listed)) {
      this.lastListed = startTime;
      if (track.kind === 'open') track.kind = 'growing';
    }
    track.listed = [...track.segments, ...added].sort((a, b) => a.sequence - b.sequence);
    if (added.length) await storeListing(track);
    fetcher.expect(added.map(({ url }) => url));
    // Last, so that they do not keep the server from sending the others.
    const isLate = ({ sequence }: Segment) => Number(isTemporary(failures.get(sequence)));
    added.sort((one, other) => isLate(one) - isLate(other));
    let areUrlsValid = false;
    const work = async () => {
      for (let segment = added.shift(); segment; segment = added.shift()) {
        const { sequence } = segment;
        const before = failures.get(sequence);
        if (await this.fetchSegment(segment)) fetched.add(segment);
        else if (
          // Refused again, before the new URLs can have expired.
          [before, failures.get(sequence)].every((error) => error && !isTemporary(error)) &&
          files.lastArrival <= startTime
        ) {
          if (track.kind === 'complete') throw failures.get(sequence);
          lost.add(sequence);
          areUrlsValid = true;
        }
        // All the others would fail too.
        else if (!areUrlsValid) added.length = 0;
      }
    };
    await fetcher.downloads.all(Array.from({ length: SEGMENTS_AT_ONCE }, work));
    // When stopped, ends before the segment that was arriving, instead of leaving a gap there.
    const end = track.listed.findIndex((one) => !fetched.has(one) && !failures.has(one.sequence));
    const complete = end < 0 ? track.listed : track.listed.slice(0, end);
    track.segments = complete.filter((one) => fetched.has(one));
    return track.listed.filter((one) => !fetched.has(one) && !lost.has(one.sequence));
  }

  /** Returns false if a segment is missing, but new URLs may help, or the others are still wanted. */
  private async fetchSegment(segment: Segment): Promise<boolean> {
    const { files, failures } = this;
    const { downloads } = this.fetcher;
    const isStored = this.track.kind === 'complete';
    const fetch = async () => {
      // Fetched first, because it may be gone when the stream has ended.
      if (segment.init) await files.fetchInit(segment.init);
      await files.fetch(segment, `${segment.sequence}`);
    };
    try {
      // A broadcast goes on meanwhile. What it still lists later is fetched then.
      await (isStored ? downloads.retry(fetch, () => files.lastArrival) : fetch());
      failures.delete(segment.sequence);
      return true;
    } catch (error) {
      downloads.throwIfCancelled();
      if (isStored && !isExpired(error)) throw error;
      if (isStorageFull(error)) downloads.stop();
      if (!downloads.isStopped) failures.set(segment.sequence, error);
      return false;
    }
  }

  /**
   * Reloads the playlist after the duration of a segment; undefined if the stream has ended.
   * `quietSince` is when it has had something new last, or never if segments are missing.
   */
  private async nextPlaylist(
    listed: MediaPlaylist,
    quietSince: number,
  ): Promise<MediaPlaylist | undefined> {
    const { fetcher, files, track } = this;
    const { downloads, options } = fetcher;
    if (track.kind === 'complete') return this.continueAnew(listed);
    const delay = delayOf(listed);
    const quietTime = QUIET_SEGMENTS * delay;
    for (let wasAway = false; !downloads.isStopped; ) {
      fetcher.setQuiet(this, !wasAway && Date.now() - quietSince > quietTime);
      if (downloads.isQuiet) options.onQuiet();
      await stopBeforeStorageIsFull(options, fetcher.size);
      await downloads.wait(delay);
      const startTime = Date.now();
      try {
        // A long broadcast outlives its signed URL.
        const next = await this.reload().catch((error) =>
          isTemporary(error) ? Promise.reject(error) : this.renew(),
        );
        // The sender has started to count anew. Ends before its new numbers reach the old ones.
        const isOld = lastOf(next.segments, Infinity) < (listed.segments[0]?.sequence ?? 0);
        if (isOld) return void fetcher.reportGap();
        // Some servers have a segment later than others, so all are worth another try.
        if (next.isEnded && !listed.isEnded) this.lost.clear();
        // A live playlist drops its oldest segments. As they cannot be downloaded again, a later
        // failure must not discard the recording, and a pause ends it.
        const first = next.segments[0]?.sequence ?? 0;
        if (first > (track.segments[0]?.sequence ?? Infinity)) track.kind = 'live';
        downloads.endsOnPause ||= track.kind === 'live';
        fetcher.setQuiet(this, false);
        return next;
      } catch (error) {
        downloads.throwIfCancelled();
        wasAway ||= !isGone(error) || Date.now() - startTime > quietTime;
        if (Date.now() - files.lastArrival <= MAX_WAIT_MS || downloads.isStopped) continue;
        // The next attempt may continue.
        if (track.kind !== 'live' && isTemporary(error)) throw error;
        // Signed URLs expire, often before a long broadcast is over, and some sites return a web page
        // when it is. Only the playlist of a broadcast is deleted.
        if (isGone(error)) track.kind = 'live';
        if (wasAway) fetcher.reportGap();
        return undefined;
      }
    }
    return undefined;
  }

  private readonly renewPatiently = () => this.fetcher.downloads.retry(this.renew);

  /** Finds what has been downloaded of the playlist, which is loaded first if it is not given. */
  private async begin(playlist?: MediaPlaylist): Promise<MediaPlaylist> {
    const startTime = Date.now();
    try {
      const listed = playlist ?? (await this.renewPatiently());
      this.track = await beginTrack(this.files, listed);
      return listed;
    } catch (error) {
      // Signed URLs may expire during a pause.
      if (!isExpired(error) || this.fetcher.downloads.lastArrival <= startTime) throw error;
      return this.begin();
    }
  }

  /** Continues a stored playlist with new URLs, like a new attempt. */
  private async continueAnew({ segments }: MediaPlaylist): Promise<MediaPlaylist> {
    await this.begin();
    this.fetcher.forget(segments.map(({ url }) => url));
    // To compare the segments may have taken longer than the new URLs are valid.
    return this.renewPatiently();
  }
}
