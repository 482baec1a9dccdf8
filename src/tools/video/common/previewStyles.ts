import { StyleSheet } from 'react-native';
import { colors } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';

/** Styles of the preview in a video tool: a card with a black stage and the video in its centre. */
export const videoToolPreviewStyles = StyleSheet.create({
  body: { flex: 1 },
  previewCard: controlStyles.stage,
  previewVideoStage: {
    flex: 1,
    minHeight: 220,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.black,
  },
  videoSizedWrapper: { backgroundColor: colors.black, overflow: 'hidden' },
  /** Outlines a picture, because a dark one would blend in with the black stage. */
  edge: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'none',
    outlineWidth: 1,
    outlineOffset: -1,
    outlineStyle: 'solid',
    outlineColor: colors.textDim,
  },
  /** Until the video's size is known. */
  videoSizedWrapperFill: { flex: 1, width: '100%' },
  previewVideoPlayer: { width: '100%', height: '100%', backgroundColor: colors.transparent },
});
