/*
 * Turns clips and their transitions into export jobs: one for the final video, one for a quick
 * draft. Both share the length calculation and the options, so the draft has the same timing as
 * the export. Transition k joins clips k and k + 1, so there must be one transition fewer than
 * clips.
 */
import { type MediaInput, overlapOf, type Transition, transitionVideos } from '@/media';
import { hasSound } from '@/tools/common/clips/probedClip';
import { withoutDelivery } from '@/tools/common/export/deliveries';
import type { ExportFiles, ExportJob } from '@/tools/common/export/exportJob';
import type { Size } from '@/tools/common/geometry';
import { joinedFrame } from '../common/joinedFrame';

/** Returns the duration of the joined clips in milliseconds. */
export const calculateOutputDuration = (lengths: number[], transitions: Transition[]): number =>
  transitions.reduce(
    (total, transition, k) => total - overlapOf(transition, lengths[k]!, lengths[k + 1]!),
    lengths.reduce((sum, length) => sum + length, 0),
  );

/**
 * Inputs give their duration in seconds, while transitions are calculated in milliseconds.
 */
const optionsOf = (files: ExportFiles, frame?: Size) => ({
  ...files,
  ...joinedFrame(files.inputs, frame),
  videos: files.inputs.map((input) => ({
    inputPath: input.path,
    duration: input.duration * 1000,
    hasAudio: hasSound(input),
  })),
});

/**
 * Takes the transitions first and the inputs later, because a job is created before its inputs are
 * described.
 */
const lengthWith =
  (transitions: Transition[]) =>
  (inputs: MediaInput[]): number =>
    calculateOutputDuration(
      inputs.map(({ duration }) => duration * 1000),
      transitions,
    );

export const transitionJob = (transitions: Transition[]): ExportJob => ({
  name: 'transition_video',
  length: lengthWith(transitions),
  // Without a frame argument, `joinedFrame` has only the inputs to go by.
  make: (files) => transitionVideos({ ...optionsOf(files), transitions }),
});

/**
 * Upright frame passed to `joinedFrame` for drafts.
 */
const DRAFT_FRAME = { width: 480, height: 854 };
const DRAFT = { fps: 24, videoBitrate: '2M', audioBitrate: 96 };

/** Renders a small, fast preview for the tool. */
export const previewJob = (transitions: Transition[]): ExportJob => ({
  name: 'transition_preview',
  length: lengthWith(transitions),
  failure: '预览生成失败',
  deliver: withoutDelivery('预览生成成功'),
  // `DRAFT` is spread after the options, so its values win over any of the same name.
  make: (files) => transitionVideos({ ...optionsOf(files, DRAFT_FRAME), ...DRAFT, transitions }),
});
