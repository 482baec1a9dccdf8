import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolFrame, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { hasSize, noSize, type Size } from '@/tools/common/geometry';
import type { ImageListTool } from '../ImageListTool';

interface Props {
  tool: ImageListTool;
  title: string;
  /** A function, so that a drag only renders the component that shows the size. */
  outputSize(): Size | undefined;
  /** `room`: the available size in points. */
  preview(room: Size): ReactNode;
  beforeBack?(): boolean;
  onExport(): void;
  /** Controls of the panel. */
  children?: ReactNode;
}

const OutputSize = observer(({ outputSize }: Pick<Props, 'outputSize'>) => {
  const size = outputSize();
  const text = size ? `输出尺寸 ${size.width}×${size.height}` : ' ';
  return <Text text={text} size="12" style={styles.size} />;
});

export const SheetFrame = observer(({ outputSize, preview, children, ...frame }: Props) => {
  const [room, setRoom] = useState(noSize);
  const { tool } = frame;
  return (
    <ToolFrame
      {...frame}
      exportTitle="图片导出中"
      exportDisabled={tool.needsInput || tool.pictures.isLoading}
      picker={tool.picker}
    >
      <View style={controlStyles.stage}>
        <View
          style={[controlStyles.centered, styles.room]}
          onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)}
        >
          {hasSize(room) && preview(room)}
        </View>
      </View>
      <ToolPanel isReady>
        <OutputSize outputSize={outputSize} />
        {children}
      </ToolPanel>
    </ToolFrame>
  );
});

const styles = StyleSheet.create({
  // Positioned absolutely, so that the preview cannot change the size that it is given.
  room: { position: 'absolute', inset: spacing.$16 },
  size: { paddingVertical: spacing.$12, textAlign: 'center', color: colors.textDim },
});
