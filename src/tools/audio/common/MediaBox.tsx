/*
 * Shows a looping video in a rounded box of fixed height, with optional children drawn over it. An
 * empty `uri` mounts no player, so the black box and the children remain.
 */
import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { DeferredContainer } from '@/components';
import { type VideoHandle, VideoView, type VideoViewProps } from '@/platform/views';
import { colors, radius } from '@/theme';

/**
 * The remaining player props are spread first, so `repeat` cannot be switched off by a caller.
 */
interface MediaBoxProps extends Omit<VideoViewProps, 'source' | 'style'> {
  uri: string;
  ref?: Ref<VideoHandle>;
  /** Rendered above the video. */
  children?: ReactNode;
}

/** Plays a video in a loop. */
export const MediaBox = ({ uri, children, ...player }: MediaBoxProps) => (
  <View style={styles.box}>
    <DeferredContainer>
      {!!uri && <VideoView {...player} repeat source={{ uri }} style={StyleSheet.absoluteFill} />}
    </DeferredContainer>
    {children}
  </View>
);

export const mediaOverlay = { ...StyleSheet.absoluteFill, backgroundColor: colors.transparent };

const styles = StyleSheet.create({
  box: { height: 200, overflow: 'hidden', borderRadius: radius.$12, backgroundColor: colors.black },
});
