/*
 * Edits the volume and the used range of the music in a sheet that is visible while the music is
 * being trimmed. Its parts observe the same object but write to it differently: the volume goes to
 * the music at each move of the slider, whereas a dragged range goes through a draft. The confirm
 * button calls one method, and the backdrop and the close button share another. Listening uses the
 * same toggle as the player's button.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Modal, PressableIcon, SelectionSheet, Slider, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { colors, spacing } from '@/theme';
import { BarButton } from '@/tools/common/controls/BottomBar';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { AudioTrimBar } from '@/tools/common/timeline/AudioTrimBar';
import type { Music } from './Music';

const Value = ({ text }: { text: string | number }) => (
  <Text text={text} size="14" weight="600" style={styles.value} />
);

/**
 * The value is a percentage from 0 to 200. Resetting gives 100, at which the export leaves out its
 * volume filter; 200 would become a factor of 2.
 */
const Volume = observer(({ music }: { music: Music }) => {
  // The slop of 10 on each side makes the icon of 18 a touch target of 38.
  const accessory = (
    <>
      <Value text={music.volume} />
      <PressableIcon
        icon="refresh_blue"
        size={18}
        hitSlop={10}
        accessibilityLabel="重置音量"
        onPress={() => music.setVolume(100)}
      />
    </>
  );
  return (
    <ToolCard title="音量大小" accessory={accessory} style={styles.card}>
      <Slider
        accessibilityLabel="音量大小"
        value={music.volume}
        max={200}
        step={1}
        onValueChange={music.setVolume}
      />
    </ToolCard>
  );
});

/**
 * The draft's length is in milliseconds, so 12340 is shown as 12.34 seconds. The two small labels
 * are the limits of the whole file and not of the chosen range. The bar's own properties are
 * spread first, so the handler and the colours given after them win. Destructuring in the
 * parameter still happens during the observed render, but it detaches the change handler from the
 * music, so that method has to be bound.
 */
const Range = observer(({ music: { draft, preview, changeDraft } }: { music: Music }) => (
  <ToolCard
    title="使用长度"
    accessory={<Value text={`共 ${(draft.length / 1000).toFixed(2)} 秒`} />}
    style={styles.card}
  >
    <View style={[controlStyles.row, styles.limits]}>
      <Text text="00:00" size="11" style={controlStyles.dim} />
      <Text text={formatDuration(preview.duration)} size="11" style={controlStyles.dim} />
    </View>
    <AudioTrimBar
      {...draft.barProps}
      onTrimChange={changeDraft}
      backgroundColor={colors.transparent}
      playheadColor={colors.tint}
    />
  </ToolCard>
));

/** Settings for the volume and the range of the music. */
export const MusicTrimSheet = observer(({ music }: { music: Music }) => (
  <Modal
    isVisible={music.isTrimming}
    model="sheet"
    blursBackdrop={false}
    onBackdropPress={music.closeTrim}
  >
    <SelectionSheet title="音效调节" onClose={music.closeTrim}>
      <Volume music={music} />
      <Range music={music} />
      <View style={[controlStyles.row, styles.buttons]}>
        <BarButton
          outlined
          icon="voice_6"
          text={music.preview.isPaused ? '试听' : '停止播放'}
          onPress={music.toggle}
        />
        <BarButton text="确定使用" onPress={music.confirmTrim} />
      </View>
    </SelectionSheet>
  </Modal>
));

const styles = StyleSheet.create({
  card: { gap: spacing.$6, backgroundColor: colors.fill },
  value: { color: colors.tint },
  limits: { justifyContent: 'space-between' },
  buttons: { gap: spacing.$12, marginTop: spacing.$6 },
});
