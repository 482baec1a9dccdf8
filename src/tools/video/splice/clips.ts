import { generateUID, type SpliceVideoInput } from '@/media';

type MirrorDirection = SpliceVideoInput['mirrorDirection'];

/** A clip with its edits. All times are in milliseconds. */
export interface SpliceVideoItem {
  id: string;
  uri: string;
  /** 0 until the clip has been played, like `trimEnd`. */
  duration: number;
  trimStart: number;
  trimEnd: number;
  muted: boolean;
  /** In degrees clockwise. */
  rotation: number;
  mirrorDirection: MirrorDirection;
  filterId: string;
  /** In percent. */
  filterIntensity: number;
  thumbnailUri?: string;
}

export const NO_FILTER = { filterId: 'none', filterIntensity: 100 };

export const MIRROR_LABELS: Record<MirrorDirection, string> = {
  none: '无镜像',
  horizontal: '左右镜像',
  vertical: '上下镜像',
  both: '全部镜像',
};

export const createSpliceVideoItem = (uri: string, duration = 0): SpliceVideoItem => ({
  id: `splice_${generateUID()}`,
  uri,
  duration,
  trimStart: 0,
  trimEnd: duration,
  muted: false,
  rotation: 0,
  mirrorDirection: 'none',
  ...NO_FILTER,
});

export const hasTrimChanged = ({ trimStart, trimEnd, duration }: SpliceVideoItem): boolean =>
  trimStart > 0 || trimEnd < duration;

export const calculateTotalDuration = (clips: readonly SpliceVideoItem[]): number =>
  clips.reduce((sum, { trimStart, trimEnd }) => sum + trimEnd - trimStart, 0);

/** The export rotates before it flips. A view applies its transforms from last to first. */
export const transformOf = ({ rotation, mirrorDirection: mirror }: SpliceVideoItem) => [
  { scaleX: mirror === 'horizontal' || mirror === 'both' ? -1 : 1 },
  { scaleY: mirror === 'vertical' || mirror === 'both' ? -1 : 1 },
  { rotate: `${rotation}deg` },
];
