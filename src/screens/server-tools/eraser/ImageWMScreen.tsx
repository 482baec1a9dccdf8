/*
 * Connects the parts of the eraser to one controller per picture. The canvas and the action bar
 * work on the controller itself, and the toolbar on its drawing. The mask ref links the canvas's
 * mask layer to the toolbar's erase button. The header's back button and the back key share
 * beforeBack, so both ask about unsaved work.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ListEmpty, Screen, ScrollPage, useBackKey } from '@/components';
import { toUri } from '@/media';
import { ExportProgressModal, VideoToolHeader } from '@/media/frame';
import { Gradient, type MaskLayerHandle } from '@/platform/views';
import { goBack } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { Colors } from './constants';
import { ImageWMActionBar } from './ImageWMActionBar';
import { ImageWMCanvas } from './ImageWMCanvas';
import { ImageWMController } from './ImageWMController';
import { ImageWMToolbar } from './ImageWMToolbar';

const TITLE = '图片擦除水印';

/** Removes the areas that the user marks on a picture, on the server. */
export function ImageWMScreen({ route }: ScreenProps<'ImageWM'>) {
  const uri = route.params?.imageUri;
  // The key gives another picture a new Eraser, and so a new controller with an empty history.
  if (uri) return <Eraser key={uri} uri={toUri(uri)} />;
  return (
    <ScrollPage title={TITLE}>
      <ListEmpty text="未选择图片" />
    </ScrollPage>
  );
}

const Eraser = observer(({ uri }: { uri: string }) => {
  const [controller] = useState(() => new ImageWMController(uri));
  // Null until the canvas knows the picture's size. An erase then gets no mask and stops before
  // the request.
  const mask = useRef<MaskLayerHandle>(null);
  // The effect only returns unload as its cleanup, so the result files are discarded when the
  // screen closes.
  useEffect(() => controller.unload, []);
  useBackKey(controller.beforeBack);
  return (
    <Screen backgroundColor={Colors.bgEnd}>
      <Gradient colors={[Colors.bgStart, Colors.bgEnd]} style={StyleSheet.absoluteFill} />
      <VideoToolHeader
        title={TITLE}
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
