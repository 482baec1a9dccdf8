import { single } from '@/services/single';
import { PendingCount } from './PendingCount';

/** Base of stores with a single count. */
export class ParsingCountStore {
  readonly pending = new PendingCount();
  readonly setParsingCount = this.pending.set;
  readonly addParsingCount = this.pending.add;
  readonly reduceParsingCount = this.pending.reduce;

  get parsingCount(): number {
    return this.pending.count;
  }
}

/** Base of stores with a count per kind. Unknown kinds, which a deep link may name, count as 0. */
export class ParsingCountsByKind<Kind extends string> {
  readonly pending: Record<Kind, PendingCount>;

  constructor(kinds: readonly Kind[]) {
    const counts = kinds.map((kind) => [kind, new PendingCount()]);
    this.pending = Object.fromEntries(counts);
  }

  getParsingCount(kind: string): number {
    return this.find(kind)?.count ?? 0;
  }

  setParsingCount(kind: string, count: number): void {
    this.find(kind)?.set(count);
  }

  addParsingCount(kind: string): void {
    this.find(kind)?.add();
  }

  reduceParsingCount(kind: string): void {
    this.find(kind)?.reduce();
  }

  private find(kind: string): PendingCount | undefined {
    return Object.hasOwn(this.pending, kind) ? this.pending[kind as Kind] : undefined;
  }
}

const AUDIO_TOOL_HISTORY_TYPES = [
  'voice-separation',
  'voice-denoise',
  'ai-video-storyboard',
  'video-mix-cut',
] as const;

export type AudioToolHistoryType = (typeof AUDIO_TOOL_HISTORY_TYPES)[number];

export class AudioToolRecordsController extends ParsingCountsByKind<AudioToolHistoryType> {
  static readonly shared = single(() => new AudioToolRecordsController(AUDIO_TOOL_HISTORY_TYPES));
}

export class ImageTranslateRecordsController extends ParsingCountStore {
  static readonly shared = single(() => new ImageTranslateRecordsController());
}

/** Videos and pictures share this count, which shows whichever was recounted last. */
export class VideoWatermarkRemoverRecordsController extends ParsingCountStore {
  static readonly shared = single(() => new VideoWatermarkRemoverRecordsController());
}
