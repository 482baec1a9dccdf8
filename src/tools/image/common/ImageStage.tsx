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
  /** Pixels of the displayed picture if they differ from the file's, e.g. because it is rotated. */
  pictureSize?: Size;
  /** Style of the picture, e.g. a transform. `fitted` is its displayed size in points. */
  pictureStyle?(fitted: Size): StyleProp<ImageStyle>;
  /** Covers exactly the picture. */
  pictureOverlay?: ReactNode;
  /** Covers the whole stage; rendered once the picture is loaded. */
  overlay?: ReactNode;
  loadingText?: string;
  /** By default, the stage is black and fills the available height. */
  stageStyle?: StyleProp<ViewStyle>;
}

/** Shows the picture as large as possible. */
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
  /** Transparent parts look white, as they do in an exported JPEG. */
  paper: { backgroundColor: colors.white },
  loading: { alignItems: 'center', gap: spacing.$12 },
  loadingText: { color: colors.textDim },
});
