import { StyleSheet } from 'react-native';
import { colors } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';

/** The upper half of a video tool: a card with a black stage, and the video on it as large as it fits. */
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
  /** Lies over a picture that may be black, and shows where it ends on the black stage. */
  edge: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'none',
    outlineWidth: 1,
    outlineOffset: -1,
    outlineStyle: 'solid',
    outlineColor: colors.textDim,
  },
  /** While the video's size is unknown. */
  videoSizedWrapperFill: { flex: 1, width: '100%' },
  previewVideoPlayer: { width: '100%', height: '100%', backgroundColor: colors.transparent },
});
