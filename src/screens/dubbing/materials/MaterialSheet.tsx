/*
 * Shows the sheet in which the selected material gets its volume and range. `MaterialSheet` owns
 * the volume; `RangeChoice` owns the player and a `Stretch`, which the cutter's handles write and
 * the badge, the player and `confirm` read. A confirmed choice passes through `pick`, which closes
 * the sheet and calls the page's `onPick` once the sheet is hidden, then leaves the page.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card, Text, useAfterHiding } from '@/components';
import { usePlayback } from '@/media/player';
import { formatDuration } from '@/services/formatters';
import { goBack } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { colors, radius, spacing } from '@/theme';
import { ActionRow } from '../components/ActionRow';
import { AudioWave } from '../components/AudioWave';
import { DubbingSheet } from '../components/DubbingSheet';
import { SettingsModalItem, ValueBadge } from '../components/SettingsModalItem';
import { TryButton } from '../components/TryButton';
import { useFailureToast } from '../components/useSample';
import type { Material } from './api';
import { Cutter } from './Cutter';
import { looks } from './looks';
import type { MaterialLibrary } from './MaterialLibrary';
import { Stretch } from './Stretch';

/**
 * Initial and reset value on the slider, which runs from 0 to `MAX_VOLUME`.
 */
const USUAL_VOLUME = 100;
const MAX_VOLUME = 200;

export interface MaterialSheetProps {
  library: MaterialLibrary;
  /** 1 for whole seconds, 1000 for whole milliseconds. */
  unitsPerSecond: number;
  onPick(material: Material, use: { start: number; end: number; volume: number }): void;
}

/**
 * Reads the length in an observer of its own, so dragging a handle doesn't render the whole
 * `RangeChoice` with its player and wave.
 */
const LengthBadge = observer(({ stretch }: { stretch: Stretch }) => (
  <ValueBadge text={`共 ${stretch.length.toFixed(2)} 秒`} />
));

const RangeChoice = observer(
  (props: MaterialSheetProps & { material: Material; volume: number }) => {
    const { library, material, volume } = props;
    // One `Stretch` lasts as long as this component. The `key` in `MaterialSheet` mounts a new
    // component for another material, so no range carries over.
    const [stretch] = useState(() => new Stretch());
    // The player gets a share of the maximum: 100 becomes 100 / 200 = 0.5 and 200 becomes 1.
    // `onPick` still receives the slider value, such as 100.
    const { playback, player } = usePlayback(material.source_url, {
      volume: volume / MAX_VOLUME,
      progressUpdateInterval: 50,
      onProgress({ currentTime }) {
        // Progress arrives in steps, so the sound may run slightly past the end. An `end` of 0, as
        // before the duration is known, sets no limit.
        if (stretch.end && currentTime >= stretch.end) playback.pause();
      },
    });
    // The duration of an upload may be missing, if it was unreadable at the time.
    const duration = material.duration || playback.duration;
    const isOpen = library.isSettingsModalVisible;
    useFailureToast(playback.status === 'failed');
    // `selected` outlasts the closing of the sheet, so playback is paused explicitly and doesn't
    // rely on unmounting.
    useEffect(() => {
      if (!isOpen) playback.pause();
    }, [isOpen]);

    function listen() {
      if (playback.status === 'failed') return playback.retry();
      // A paused sound starts again at the chosen start, not where it stopped. The seek comes
      // before the toggle, so playback doesn't begin at the old position.
      if (playback.isPaused) playback.seek(stretch.start);
      playback.toggle();
    }
    function confirm() {
      // Undefined if the start is at or behind the end. From 1.25 to 1.75 seconds, 1 unit per
      // second gives 1 to 2, because the length is at least one unit, and 1000 units give 1250 to
      // 1750.
      const range = stretch.rounded(props.unitsPerSecond);
      if (!range) return showToast('请选择有效的使用长度', { type: 'error' });
      props.onPick(material, { ...range, volume });
    }

    return (
      <>
        <Card style={styles.card}>
          <View style={styles.heading}>
            <Text text="使用长度" size="14" weight="500" />
            <LengthBadge stretch={stretch} />
          </View>
          <View style={styles.panel}>
            <View style={styles.times}>
              <Text text="00:00" size="11" style={styles.time} />
              <Text text={formatDuration(duration)} size="11" style={styles.time} />
            </View>
            <View style={styles.area}>
              {!!material.source_url && <AudioWave height={50} uri={material.source_url} />}
              <Cutter
                max={duration}
                onStartChange={stretch.setStart}
                onEndChange={stretch.setEnd}
              />
            </View>
          </View>
          {player}
        </Card>
        <ActionRow text="确定使用" onPress={confirm}>
          <TryButton trialing={false} isPlaying={!playback.isPaused} onPress={listen} />
        </ActionRow>
      </>
    );
  },
);

/** Lets the user choose the volume and the range. The volume is kept for the next material. */
export const MaterialSheet = observer((props: MaterialSheetProps) => {
  const { kind, selected, isSettingsModalVisible, closeSettingsModal } = props.library;
  const [volume, setVolume] = useState(USUAL_VOLUME);
  const next = useAfterHiding();

  // Runs after this sheet is hidden. Otherwise a second tap would close the next sheet, and lose
  // the choice.
  const pick: MaterialSheetProps['onPick'] = (material, use) => {
    // The choice has to be remembered before the sheet closes, since hiding it triggers
    // `next.run`.
    next.remember(() => {
      props.onPick(material, use);
      goBack();
    });
    closeSettingsModal();
  };

  return (
    <DubbingSheet
      blursBackdrop={false}
      title={looks[kind].sheetTitle}
      isVisible={isSettingsModalVisible}
      onClose={closeSettingsModal}
      onModalHide={next.run}
    >
      <Card>
        <SettingsModalItem
          title={looks[kind].volumeTitle}
          value={volume}
          min={0}
          max={MAX_VOLUME}
          step={1}
          onValueChange={setVolume}
          onReset={() => setVolume(USUAL_VOLUME)}
        />
      </Card>
      {selected && (
        <RangeChoice
          key={selected.source_id}
          {...props}
          material={selected}
          volume={volume}
          onPick={pick}
        />
      )}
    </DubbingSheet>
  );
});

const styles = StyleSheet.create({
  card: { marginBottom: spacing.$20 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },

  panel: {
    height: 117,
    gap: spacing.$8,
    padding: spacing.$12,
    borderRadius: radius.$12,
    backgroundColor: colors.fill,
  },
  times: { flexDirection: 'row', justifyContent: 'space-between' },
  time: { color: colors.textDim },
  area: { flex: 1, justifyContent: 'center' },
});
