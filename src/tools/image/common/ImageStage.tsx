import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  Image,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { DeferredContainer, Text } from '@/components';
import { toUri } from '@/media';
import { colors, spacing } from '@/theme';
import { fitInside, hasSize, type Size } from '@/tools/common/geometry';
import type { ImageTool } from './ImageTool';

export interface ImageStageProps {
  tool: ImageTool;
  /** Pixels of what is shown, when that is not the picture as it is: a turned one. */
  pictureSize?: Size;
  /** Of the picture in its fitted box, to turn or flip it; given that box in points. */
  pictureStyle?(fitted: Size): StyleProp<ImageStyle>;
  /** Lies over exactly the picture. */
  pictureOverlay?: ReactNode;
  /** Lies over the whole stage once the picture is there. */
  overlay?: ReactNode;
  loadingText?: string;
  /** Black, and as high as there is room, unless said otherwise. */
  stageStyle?: StyleProp<ViewStyle>;
}

/** The picture as large as the stage allows. */
export const ImageStage = observer(
  ({ tool, loadingText = '图片加载中...', ...props }: ImageStageProps) => {
    const fitted = fitInside(tool.stageSize, props.pictureSize ?? tool.imageSize);
    return (
      <View
        style={[styles.stage, props.stageStyle]}
        onLayout={({ nativeEvent }) => tool.layOut(nativeEvent.layout)}
      >
        {!tool.isLoaded && (
          <View style={styles.loading}>
            <ActivityIndicator size="large" color={colors.tint} />
            {!!loadingText && <Text text={loadingText} size="13" style={styles.loadingText} />}
          </View>
        )}
        {tool.input && hasSize(fitted) && (
          <DeferredContainer>
            <View
              testID="image-preview"
              style={[styles.box, fitted, tool.source?.hasAlpha && styles.paper]}
            >
              <Image
                source={{ uri: toUri(tool.input.uri) }}
                resizeMode="contain"
                style={[fitted, props.pictureStyle?.(fitted)]}
              />
              <View pointerEvents="box-none" style={StyleSheet.absoluteFill}>
                {props.pictureOverlay}
              </View>
            </View>
          </DeferredContainer>
        )}
        {tool.isLoaded && props.overlay}
      </View>
    );
  },
);

const centred = { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' } as const;

const styles = StyleSheet.create({
  stage: { ...centred, flexGrow: 1, backgroundColor: colors.black },
  box: { ...centred, position: 'absolute' },
  /** What a JPEG gets under transparent parts. */
  paper: { backgroundColor: colors.white },
  loading: { alignItems: 'center', gap: spacing.$12 },
  loadingText: { color: colors.textDim },
});
