/*
 * Shows the outcome of a text removal and lets the user save it to the album. The result address
 * comes from the route, is trimmed once, and then drives the preview, the save hook and the
 * disabled state of the button. The preview measures the photo when it loads, sizes its box from
 * that, and opens the same address in a full-screen modal when tapped. Without an address, or
 * after a load error, a placeholder takes the place of the picture.
 */
import { useState } from 'react';
import {
  ActivityIndicator,
  Image,
  Pressable,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CloseCircle, Modal, ScrollPage, WideButton } from '@/components';
import type { ScreenProps } from '@/services/routes';
import { useSaveResult } from '@/tasks';
import { colors, radius } from '@/theme';
import { Hint, TitledCard } from '../common/cards';
import { NoResult, SourceReference } from '../common/pictureCards';

export function ImageAiEraseResultScreen({ route }: ScreenProps<'ImageAiEraseResult'>) {
  // Missing params, a missing address and one made of spaces all become an empty string, so the
  // checks below need just one test.
  const url = route.params?.resultUrl?.trim() ?? '';
  const file = { url, type: 'photo', prefix: 'img_erase_' } as const;
  const { isSaving, handleSave } = useSaveResult(file, { showsOverlay: true });
  return (
    <ScrollPage title="擦除结果">
      <Hint text="以下为 AI 擦除后的图片，可点击图片全屏查看细节。" />
      <TitledCard title="擦除后" note={url && '点击查看大图'}>
        {url ? <ErasedPicture key={url} uri={url} /> : <NoResult />}
      </TitledCard>
      <SourceReference uri={route.params?.original_image_url} />
      <WideButton text="保存到相册" disabled={isSaving || !url} onPress={handleSave} />
    </ScrollPage>
  );
}

/**
 * The caller keys this component by address, so a new picture starts again with no ratio, no
 * failure and a running spinner. The early return for a failure comes after all the hooks, because
 * React needs the same hooks in the same order on each render.
 */
function ErasedPicture({ uri }: { uri: string }) {
  const window = useWindowDimensions();
  // Width divided by height; 0 means that the photo has not loaded yet.
  const [ratio, setRatio] = useState(0);
  const [isLoading, setLoading] = useState(true);
  const [isEnlarged, setEnlarged] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  if (hasFailed) return <NoResult hasFailed />;
  // Height that fits the photo to the window width less 48, with a floor of 200, or 320 while the
  // ratio is unknown. The box style then caps it at 1.25 window widths. In a window 390 wide, a
  // 1000 by 2000 photo has ratio 0.5 and gives 684, capped to 487.5; a 4:1 panorama gives 85.5,
  // raised to 200.
  const natural = ratio ? Math.max(200, (window.width - 48) / ratio) : 320;
  return (
    <>
      <Pressable
        accessibilityRole="imagebutton"
        accessibilityLabel="查看大图"
        style={[styles.box, { height: Math.min(natural, 1.25 * window.width) }]}
        onPress={() => setEnlarged(true)}
      >
        <Image
          source={{ uri }}
          resizeMode="contain"
          style={StyleSheet.absoluteFill}
          onLoad={({ nativeEvent: { source } }) => setRatio(source.width / source.height)}
          onError={() => setFailed(true)}
          onLoadEnd={() => setLoading(false)}
        />
        {isLoading && <ActivityIndicator color={colors.tint} />}
      </Pressable>
      <FullScreenPicture uri={uri} visible={isEnlarged} onClose={() => setEnlarged(false)} />
    </>
  );
}

function FullScreenPicture({
  uri,
  visible,
  onClose,
}: {
  uri: string;
  visible: boolean;
  onClose(): void;
}) {
  // The modal is stretched to the whole window and draws its own dark ground, so the backdrop of
  // the modal itself is fully transparent. The picture gives up the safe areas and another 56 in
  // height: 844 with insets of 47 and 34 leaves 707. A tap on the picture or the ground around it
  // closes the view, as does the round button.
  const { width, height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  return (
    <Modal
      isVisible={visible}
      backdropOpacity={0}
      keyboardSticky={false}
      style={{ width, maxWidth: width }}
      onBackdropPress={onClose}
    >
      <View style={{ height }}>
        <Pressable accessible={false} style={styles.backdrop} onPress={onClose}>
          <Image
            source={{ uri }}
            resizeMode="contain"
            style={{ width: width - 16, height: height - top - bottom - 56 }}
          />
        </Pressable>
        <CloseCircle scale={1.6} style={{ top: top + 8, right: 16 }} onPress={onClose} />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  box: {
    justifyContent: 'center',
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
    overflow: 'hidden',
  },
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.92)',
  },
});
