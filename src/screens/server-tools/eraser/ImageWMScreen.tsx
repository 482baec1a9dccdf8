import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Screen, Text, useBackKey } from '@/components';
import { toUri } from '@/media';
import { ExportProgressModal, VideoToolHeader } from '@/media/frame';
import { Gradient, type MaskLayerHandle } from '@/platform/views';
import { goBack } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { colors } from '@/theme';
import { Colors } from './constants';
import { ImageWMActionBar } from './ImageWMActionBar';
import { ImageWMCanvas } from './ImageWMCanvas';
import { ImageWMController } from './ImageWMController';
import { ImageWMToolbar } from './ImageWMToolbar';

/** Has the server paint out the areas that the user marks on a picture. */
export function ImageWMScreen({ route }: ScreenProps<'ImageWM'>) {
  const uri = route.params?.imageUri;
  if (uri) return <Eraser key={uri} uri={toUri(uri)} />;
  return (
    <Screen contentContainerStyle={styles.centred}>
      <Text text="未选择图片" size="15" style={styles.none} />
    </Screen>
  );
}

const Eraser = observer(({ uri }: { uri: string }) => {
  const [controller] = useState(() => new ImageWMController(uri));
  const mask = useRef<MaskLayerHandle>(null);
  useBackKey(controller.beforeBack);
  return (
    <Screen backgroundColor={Colors.bgEnd}>
      <Gradient colors={[Colors.bgStart, Colors.bgEnd]} style={StyleSheet.absoluteFill} />
      <VideoToolHeader
        title="图片擦除水印"
        exportDisabled={!controller.isEdited || !!controller.activity}
        onBack={() => controller.beforeBack() || goBack()}
        onExport={controller.save}
      />
      <ImageWMCanvas controller={controller} maskRef={mask} />
      <ImageWMActionBar controller={controller} />
      <ImageWMToolbar
        drawing={controller.drawing}
        onStartErase={() => controller.erase(() => mask.current?.toPng())}
      />
      <ExportProgressModal
        visible={controller.activity === 'erasing'}
        title="擦除中"
        showProgress={false}
        description={'请不要退出界面\nAI 正在擦除水印，请耐心等待...'}
      />
    </Screen>
  );
});

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  none: { color: colors.textDim },
});
