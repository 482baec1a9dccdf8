/*
 * Manages the music of a slideshow: importing it from an audio file or out of a video, playing it,
 * and trimming it. Both imports end in `use`, which hands the file to the preview player. Playback
 * follows the confirmed `range`, or `draft` while the trim sheet is open; confirming copies the
 * draft to the range. The range is in seconds but the draft in milliseconds, so each crossing
 * converts by 1000.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { decodeFilePath, extractSegmentThumbnail, fileUri, getFileName, produce } from '@/media';
import { AudioPreview } from '@/tools/common/sound/AudioPreview';
import { pickAudio } from '@/tools/common/sound/pickAudio';
import { TrimRange } from '@/tools/common/timeline/TrimRange';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { AUDIO, VIDEO } from '@/tools/common/visit/inputKinds';
import type { RunOptions, ToolVisit } from '@/tools/common/visit/ToolVisit';

interface AudioSource {
  file: InputFile;
  name: string;
  /** Thumbnail of the video that contains the sound. */
  thumbnail?: string;
}

/** After seeking, a player may start this many seconds before the target. */
const SEEK_TOLERANCE = 0.1;

/** Background music of a slideshow: its source, the selected range, and its player. */
export class Music {
  audioSource?: AudioSource = undefined;
  extracting = false;
  /** In seconds. Undefined means the whole sound. */
  range?: { startTime: number; endTime: number } = undefined;
  /** In percent. */
  volume = 100;
  /** Whether the sheet is open. `draft` is played then. */
  isTrimming = false;
  /** Position of the slider while dragging. */
  private scrubbedTime?: number = undefined;
  readonly preview: AudioPreview;
  readonly draft: TrimRange;

  constructor(private readonly visit: ToolVisit) {
    this.preview = new AudioPreview(visit);
    this.draft = new TrimRange(this.preview, 500);
    // Binding is required, as the card passes methods such as `pickFile` and `remove` as bare
    // handlers. The source and range are observed by reference, so replace them whole.
    makeAutoObservable(
      this,
      { audioSource: observableRef, range: observableRef },
      { autoBind: true },
    );
  }

  get startTime(): number {
    return this.range?.startTime ?? 0;
  }

  get endTime(): number {
    return this.range?.endTime ?? this.preview.duration;
  }

  /** In seconds from the start of the file. */
  get clock(): number {
    // The dragged position wins, so that progress of the player does not pull the slider away from
    // the finger.
    return this.scrubbedTime ?? this.preview.currentTime;
  }

  async pickFile(): Promise<void> {
    const picked = await pickAudio(this.visit);
    // Without a picked file the present music stays.
    if (picked)
      this.use({ file: this.visit.input(picked.uri, AUDIO), name: picked.name || '音频文件' });
  }

  /**
   * Extracts the sound to a work file and makes that the source. Any failure ends in the same
   * toast and leaves the source as it was; the video input is closed either way.
   */
  async extractAudioFromVideo(uri: string, name = getFileName(decodeFilePath(uri))): Promise<void> {
    const video = this.visit.input(uri, { ...VIDEO, prefix: 'temp_video_for_audio' });
    this.setExtracting(true);
    try {
      const extracted = await this.visit.run((run) => this.extract(video, run));
      this.use({ ...extracted, name: name || '视频文件' });
      this.visit.toast('音频提取成功', 'success');
    } catch {
      this.visit.toast('音频提取失败');
    } finally {
      video.close();
      this.setExtracting(false);
    }
  }

  /**
   * The sound is essential, so its failure rejects. The thumbnail is optional: its failure only
   * leaves it undefined.
   */
  private async extract(video: InputFile, run: RunOptions) {
    const path = await video.path();
    if (!path) throw new Error('The video cannot be read');
    const sound = this.visit.workPath('extracted_audio', '.mp3');
    const poster = this.visit.workPath('video_thumbnail', '.jpg');
    // `-vn` drops the picture, so only the sound is encoded, as MP3 at 192 kbit/s.
    const encoding = ['-vn', '-acodec', 'libmp3lame', '-b:a', '192k'];
    await produce(sound, (output) => ['-i', path, ...encoding, '-y', output], run);
    const thumbnail = await extractSegmentThumbnail(path, poster, 0, 2, run).then(
      () => fileUri(poster),
      () => undefined,
    );
    return { file: this.visit.input(fileUri(sound), AUDIO), thumbnail };
  }

  /**
   * A separate action because code after an `await` no longer runs inside the MobX action that
   * started it.
   */
  private setExtracting(extracting: boolean): void {
    this.extracting = extracting;
  }

  private use(audioSource: AudioSource): void {
    this.audioSource = audioSource;
    this.preview.show(audioSource.file);
  }

  remove(): void {
    // The files are discarded first, since their addresses are lost once the source is cleared.
    // The volume is kept for the next music.
    for (const uri of [this.audioSource?.file.uri, this.audioSource?.thumbnail])
      this.visit.discard(decodeFilePath(uri));
    this.preview.pause();
    this.audioSource = undefined;
    this.range = undefined;
  }

  setVolume(percent: number): void {
    this.volume = percent;
  }

  toggle(): void {
    if (this.preview.isPaused) this.play();
    else this.preview.pause();
  }

  private play(): void {
    const { preview, clock, startTime, endTime } = this;
    if (this.isTrimming) this.draft.restart();
    else if (clock < startTime - SEEK_TOLERANCE || clock >= endTime) preview.seek(startTime);
    preview.play();
  }

  /** Loops the confirmed range, but plays a draft only once. */
  progressed(progress: { currentTime: number }): void {
    const { preview, endTime } = this;
    // Ignores a late report after pausing, which would otherwise overwrite the position just
    // sought.
    if (preview.isPaused) return;
    preview.progressed(progress);
    if (this.isTrimming) {
      // A range that reaches the end of the sound is not looped here, as no position lies beyond
      // it.
      if (progress.currentTime * 1000 >= this.draft.endTime) this.ended();
    } else if (progress.currentTime >= endTime && endTime < preview.duration)
      preview.seek(this.startTime);
  }

  ended(): void {
    this.preview.pause();
    // Going to 0 also suits a range that starts later, because `play` then seeks to its start.
    this.preview.seek(this.isTrimming ? this.draft.startTime / 1000 : 0);
  }

  /** `offset` is in seconds from the start of the range, also for `finishScrub`. */
  scrub(offset: number): void {
    // With a range from 10 seconds, an offset of 3 shows 13. The player itself moves only in
    // `finishScrub`.
    this.scrubbedTime = this.startTime + offset;
  }

  finishScrub(offset: number): void {
    this.scrubbedTime = undefined;
    this.preview.seek(this.startTime + offset);
  }

  openTrim(): void {
    this.isTrimming = true;
    // Starts from the confirmed range, or from the whole sound: 0 to 2000 for 2 seconds.
    this.changeDraft(this.startTime * 1000, this.endTime * 1000);
    this.draft.restart();
  }

  /** In milliseconds. */
  changeDraft(start: number, end: number): void {
    this.preview.pause();
    this.draft.change(start, end);
  }

  confirmTrim(): void {
    this.range = { startTime: this.draft.startTime / 1000, endTime: this.draft.endTime / 1000 };
    // The range must be set before this call, which seeks to its start.
    this.closeTrim();
  }

  /**
   * Serves for cancelling too: the range is untouched, and the next `openTrim` overwrites the
   * draft.
   */
  closeTrim(): void {
    this.isTrimming = false;
    this.preview.pause();
    this.preview.seek(this.startTime);
  }
}
