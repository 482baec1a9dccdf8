/*
 * Provides the two picture cards that stand side by side in a step. The example card opens its
 * picture in the preview through the shared controller. The upload card lets the user pick a photo
 * and hands it to the `Screenshot` it was given, whose state then decides what the card shows.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { Button, PressableButton, Text } from '@/components';
import { MediaPicker } from '@/media/picker';
import { colors, radius, spacing } from '@/theme';
import { look } from '../components/look';
import { ExperienceTaskController } from './ExperienceTaskController';
import type { Screenshot } from './Screenshot';

/**
 * Until the task has loaded there is no `uri`; the card then shows only the tip and cannot be
 * pressed.
 */
export const PictureExampleCard = ({ tip, uri }: { tip: string; uri?: string }) => (
  <PressableButton
    accessibilityLabel={uri ? '查看示例大图' : undefined}
    disabled={!uri}
    style={styles.card}
    onPress={() => uri && ExperienceTaskController.shared().openImagePreview(uri)}
  >
    {!!uri && <Image source={{ uri }} resizeMode="contain" style={styles.picture} />}
    <View style={styles.bar}>
      <Text text={tip} size="12" style={[look.white, look.centred]} />
    </View>
  </PressableButton>
);

/**
 * Goes through three states. Without a local picture it is a button with the tip; during an upload
 * it shows the picture under a spinner; afterwards it offers to change the picture. The change
 * button is hidden while uploading, so a second pick has to wait. If the first upload fails,
 * `localUri` is empty again and the card returns to the tip.
 */
export const PictureUploadCard = observer((props: { tip: string; screenshot: Screenshot }) => {
  const { localUri, isUploading, upload } = props.screenshot;
  const [isPicking, setPicking] = useState(false);
  const pick = () => setPicking(true);
  return (
    <View style={styles.card}>
      {localUri ? (
        <Image source={{ uri: localUri }} resizeMode="cover" style={styles.picture} />
      ) : (
        <Button
          type="secondary"
          text={props.tip}
          textProps={{ size: '14', weight: '500' }}
          style={styles.empty}
          onPress={pick}
        />
      )}
      {isUploading && <ActivityIndicator color={colors.white} style={styles.spinner} />}
      {!!localUri && !isUploading && (
        <Button
          text="更换"
          textProps={{ size: '12', style: look.white }}
          style={styles.change}
          onPress={pick}
        />
      )}
      <MediaPicker
        visible={isPicking}
        assetType="Photos"
        selectionMode="single"
        onClose={() => setPicking(false)}
        onSelect={([asset]) => asset?.uri && upload(asset.uri)}
      />
    </View>
  );
});

/**
 * `flex: 1` gives both cards of a row the same width, and `overflow` clips the pictures and the
 * bar to the rounded corners.
 */
const styles = StyleSheet.create({
  card: {
    flex: 1,
    height: 97,
    borderRadius: radius.$10,
    backgroundColor: colors.fill,
    overflow: 'hidden',
  },
  picture: { width: '100%', height: '100%' },
  bar: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    padding: spacing.$4,
    backgroundColor: colors.scrim,
  },
  empty: {
    flex: 1,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.tint,
    borderRadius: radius.$10,
  },
  spinner: { ...StyleSheet.absoluteFill, backgroundColor: colors.scrim },
  change: {
    position: 'absolute',
    top: spacing.$6,
    right: spacing.$6,
    height: 24,
    paddingHorizontal: spacing.$10,
    borderRadius: radius.$12,
    backgroundColor: colors.scrim,
  },
});
