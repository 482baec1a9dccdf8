/*
 * Defines the tracks of a mix, their colours and their total length.
 */
import { colors } from '@/theme';
import type { ProbedClip } from '@/tools/common/clips/probedClip';

export interface MixAudioItem extends ProbedClip {
  name: string;
  /** In percent, from 0 to 200. */
  volume: number;
  /** In milliseconds from the start of the mix. */
  offset: number;
}

export const createMixAudioItem = (clip: ProbedClip): MixAudioItem => ({
  ...clip,
  name: '音频',
  volume: 100,
  offset: 0,
});

const MIX_TRACK_COLORS = [
  colors.tint,
  '#FF6B6B',
  '#4ECDC4',
  '#FFE66D',
  '#95E1D3',
  '#F38181',
  '#AA96DA',
  '#FCBAD3',
];

/**
 * The colours repeat after eight tracks, so index 8 looks like index 0.
 */
export const trackColor = (index: number): string =>
  MIX_TRACK_COLORS[index % MIX_TRACK_COLORS.length]!;

/**
 * A track ends at `offset + duration`, and the latest end is the length of the mix: 3000 ms at 0
 * and 500 ms at 1500 give 3000.
 */
export type Track = Pick<MixAudioItem, 'duration' | 'volume' | 'offset'>;

/** Returns milliseconds. */
export const calculateMixedDuration = (tracks: readonly Track[]): number =>
  Math.max(0, ...tracks.map(({ offset, duration }) => offset + duration));
