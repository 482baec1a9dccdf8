/*
 * Shows the card for listening to the sound of a dubbing task and for saving or sharing it.
 * `useReadableSound` turns the task into a URI for the player, while the speed button changes
 * state that is handed to the player. Saving and sharing do not use that URI: they start from the
 * task itself or go through the controller.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { Button, Icon, Triangle } from '@/components';
import { getAndroidDubbingAudioSavedDescription } from '@/media';
import { openPublicFolder } from '@/tasks';
import { colors } from '@/theme';
import { IMG_DUBBING_AI_TIPS } from '@/theme/pictures';
import { ScaledText, scaled, scaledFont } from '../components/pageScale';
import type { DubbingTask } from '../model/types';
import { readableSoundOf } from '../records/readableSound';
import { saveAudio, saveAudioToAlbum } from '../records/resultFiles';
import type { DubbingPreviewController } from './DubbingPreviewController';
import { CardTitle, PreviewCard } from './PreviewCard';
import { ResultPlayer } from './ResultPlayer';

/**
 * Steps through 1, 1.5 and 2 and then returns to 1.
 */
const nextSpeed = (speed: number) => (speed < 2 ? speed + 0.5 : 1);
const label = { style: scaledFont(15), weight: '500', numberOfLines: 1 };

/**
 * The triangle has the background colour of the box below it, so both look like one bubble that
 * points up at the buttons.
 */
const SavedLocation = () => (
  <Pressable accessibilityRole="button" onPress={() => openPublicFolder('audio')}>
    <View style={styles.pointer}>
      <Triangle
        direction="up"
        width={scaled(11)}
        height={scaled(6)}
        color={colors.errorBackground}
      />
    </View>
    <View style={styles.location}>
      <ScaledText
        text={`音频文件将会保存到：${getAndroidDubbingAudioSavedDescription()}`}
        size={11}
        style={[styles.warning, styles.folder]}
      />
      <ScaledText text="去查看" size={11} weight="600" style={styles.warning} />
      <Icon icon="arrow_black" size={scaled(12)} color={colors.error} />
    </View>
  </Pressable>
);

/** Undefined until the sound can be read. If that fails, the player tells it about the URL. */
function useReadableSound(task: DubbingTask): string | undefined {
  const { result_url } = task;
  // The URI is stored with the `result_url` it was made for, so that the two can be compared
  // below.
  const [sound, setSound] = useState<{ url?: string; uri?: string }>();
  useEffect(() => {
    // Keeps the `result_url` of this run of the effect, even if the task changes before the sound
    // is ready.
    const show = (uri?: string) => setSound({ url: result_url, uri });
    readableSoundOf(task).then(show, () => show(result_url));
  }, [result_url]);
  // Right after a change of task the state still holds the previous sound; the comparison hides it
  // until the new one arrives.
  return sound?.url === result_url ? sound?.uri : undefined;
}

export function ContentAudio({
  controller,
  children,
}: {
  controller: DubbingPreviewController;
  children: ReactNode;
}) {
  const { task } = controller;
  // Kept here and not in the player, whose key is the `result_url`: a new URL mounts a new player,
  // but the chosen speed stays.
  const [speed, setSpeed] = useState(1);
  // A missing URI counts as preparing only if the task has a `result_url` to wait for.
  const uri = useReadableSound(task);
  return (
    <PreviewCard style={styles.card}>
      <CardTitle
        icon="audio_4"
        title="配音试听"
        badge={<Image source={IMG_DUBBING_AI_TIPS} style={styles.tips} />}
      >
        <Button
          type="secondary"
          text={`${speed.toFixed(1)}X`}
          textProps={{ style: scaledFont(11), weight: '600' }}
          hitSlop={8}
          style={styles.speed}
          onPress={() => setSpeed(nextSpeed)}
        />
      </CardTitle>
      <ResultPlayer
        key={task.result_url}
        uri={uri}
        isPreparing={!uri && !!task.result_url}
        playbackSpeed={speed}
      />
      <View style={styles.saving}>
        <View style={styles.buttons}>
          <Button
            type="assistant"
            text="存文件"
            textProps={label}
            style={[styles.button, styles.narrow]}
            onPress={() => saveAudio(task)}
          />
          <Button
            type="assistant"
            text="分享到微信"
            textProps={label}
            iconProps={{ icon: 'wechat_2', size: scaled(20) }}
            style={styles.button}
            onPress={controller.didShareAudioFileButtonClicked}
          />
          <Button
            type="primary-linear-gradient"
            text="保存到相册"
            textProps={label}
            style={styles.button}
            onPress={() => saveAudioToAlbum(task)}
          />
        </View>
        <SavedLocation />
      </View>
      {children}
    </PreviewCard>
  );
}

/**
 * `narrow` comes after `button` in the style list and overrides its `flex`, so the three buttons
 * share the width left by the gaps as 77 to 131 to 131.
 */
const styles = StyleSheet.create({
  card: {
    paddingBottom: scaled(20),
    borderBottomLeftRadius: scaled(16),
    borderBottomRightRadius: scaled(16),
  },
  tips: { width: scaled(156), height: scaled(24) },
  speed: { width: scaled(32), height: scaled(32), borderRadius: scaled(10) },
  saving: { gap: scaled(4), marginBottom: scaled(4) },
  buttons: { flexDirection: 'row', gap: scaled(8) },
  button: { flex: 131, height: scaled(43), borderRadius: scaled(12) },
  narrow: { flex: 77 },
  pointer: { alignSelf: 'flex-start', marginLeft: scaled(32) },
  location: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaled(2),
    padding: scaled(8),
    borderRadius: scaled(8),
    backgroundColor: colors.errorBackground,
  },
  warning: { color: colors.error },
  folder: { flex: 1, marginRight: scaled(12) },
});
