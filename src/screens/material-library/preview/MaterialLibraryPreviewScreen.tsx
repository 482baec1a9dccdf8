/*
 * Previews one picture, video or sound taken from the route's parameters and offers to save it.
 * The screen's effect hands those parameters to the shared controller, and the switch and save
 * buttons then act on that same controller, so their handlers are passed nothing about the
 * material. Playback state belongs to the player component, which gives one playback to both the
 * stage and the controls beneath it. Parameters without an address, or with a type other than the
 * three, lead to the empty state.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Button, CloseButton, Header, ListEmpty, Screen, Switch, Text } from '@/components';
import { playableUri } from '@/media';
import { ErrorLayer, LoadingLayer, usePlayback } from '@/media/player';
import type { ScreenProps } from '@/services/routes';
import { colors, radius, scale, spacing } from '@/theme';
import { IMG_MATERIAL_LIBRARY_DEFAULT_AUDIO_POSTER } from '@/theme/pictures';
import {
  MaterialLibraryPreviewController,
  type MaterialPreviewParams,
} from './MaterialLibraryPreviewController';
import { PlayControl } from './PlayControl';

/**
 * The whole pill is the tap target. The inner switch sits in a view that ignores touches, so a tap
 * on it reaches the pill and toggles once. The setter is called apart from its controller, so it
 * must not depend on the `this` of the call.
 */
const DuplicateControl = observer(() => {
  const { duplicateEnabled, setDuplicateEnabled } = MaterialLibraryPreviewController.shared();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel="自动去重"
      activeOpacity={0.8}
      style={styles.pill}
      onPress={() => setDuplicateEnabled(!duplicateEnabled)}
    >
      <Text text="自动去重" size="12" weight="500" />
      <View pointerEvents="none">
        <Switch size="small" value={duplicateEnabled} accessibilityLabel="自动去重" />
      </View>
    </TouchableOpacity>
  );
});

/**
 * Video and sound share this one playback. A video's player view fills the stage, while a sound
 * leaves that to its poster and shows no loading layer. A failure covers the stage for both and
 * offers a retry.
 */
const Player = observer(({ uri, type, poster, duration }: MaterialPreviewParams) => {
  const isVideo = type === 'video';
  const style = isVideo ? StyleSheet.absoluteFill : undefined;
  const { playback, player } = usePlayback(uri, { autoPlay: true, style });
  return (
    <>
      <View style={[styles.stage, isVideo && styles.dark]}>
        {player}
        {!isVideo && (
          <Image
            source={poster ? { uri: poster } : IMG_MATERIAL_LIBRARY_DEFAULT_AUDIO_POSTER}
            style={styles.poster}
          />
        )}
        {isVideo && playback.status === 'loading' && <LoadingLayer />}
        {playback.status === 'failed' && <ErrorLayer onRetry={playback.retry} />}
      </View>
      <PlayControl playback={playback} knownDuration={duration} />
    </>
  );
});

/**
 * Expects a present `uri` and one of the three known types, which the screen checks before
 * rendering it. That is why anything other than an image can go straight to the player.
 */
function Preview(params: MaterialPreviewParams) {
  const preview = MaterialLibraryPreviewController.shared();
  // Both buttons share this look. Their widths come from flex: for a sound they split the row 106
  // to 241, and for other types the album button is alone and takes the full row.
  const look = { textProps: { size: '15', weight: '600' }, radius: radius.$14 };
  return (
    <>
      {params.type === 'image' ? (
        <Image source={{ uri: playableUri(params.uri) }} style={styles.picture} />
      ) : (
        <Player {...params} />
      )}
      <View style={styles.buttons}>
        {params.type === 'audio' && (
          <Button
            {...look}
            type="secondary"
            text="保存音频"
            style={styles.narrow}
            onPress={preview.didSaveAudioButtonClicked}
          />
        )}
        <Button
          {...look}
          type="primary-linear-gradient"
          text="保存到相册"
          style={styles.wide}
          onPress={preview.didSaveToAlbumButtonClicked}
        />
      </View>
    </>
  );
}

export function MaterialLibraryPreviewScreen({
  route: { params },
}: ScreenProps<'MaterialLibraryPreview'>) {
  // When `params` changes, React runs the old `unload` before the new `setup`, so the controller
  // holds one material at a time. `unload` is handed over as a bare function, so it has to work
  // without its object.
  useEffect(() => {
    const preview = MaterialLibraryPreviewController.shared();
    preview.setup(params);
    return preview.unload;
  }, [params]);

  // Only an explicit `true` hides the switch; a missing flag shows it. The check of `type` comes
  // first and also covers missing parameters, so the second half can read `params` directly.
  const hasSwitch = !!params?.type && params.hideDuplicateControl !== true;
  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header
        title={params?.title}
        LeftActionComponent={<CloseButton />}
        RightActionComponent={hasSwitch && <DuplicateControl />}
      />
      {params?.uri && ['video', 'audio', 'image'].includes(params.type) ? (
        <Preview {...params} />
      ) : (
        <ListEmpty text="该素材暂时无法预览" />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$4,
    height: 30,
    paddingHorizontal: spacing.$8,
    borderRadius: 15,
    backgroundColor: colors.white,
  },
  stage: { height: 246 * scale, alignItems: 'center', justifyContent: 'center', marginTop: 12 },
  dark: { backgroundColor: colors.videoBackground },
  poster: {
    width: 174,
    height: 174,
    borderRadius: radius.$20,
    borderWidth: 4,
    borderColor: colors.white,
  },
  picture: { width: 375 * scale, height: 375 * scale, marginTop: 12, marginBottom: spacing.$24 },
  buttons: { flexDirection: 'row', gap: spacing.$8, height: 50, marginHorizontal: spacing.page },
  narrow: { flex: 106 },
  wide: { flex: 241 },
});
