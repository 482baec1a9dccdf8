/*
 * Shows the controls for the segment and the cover of a live photo. The trim bar, the length
 * slider and the cover selector all read from the same `LivePhoto` and write back to it through
 * its methods, so a change in one appears in the others. The methods can be passed as bare
 * callbacks because `LivePhoto` binds them.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { spacing } from '@/theme';
import { LimitsSlider } from '@/tools/common/controls/LimitsSlider';
import { controlStyles } from '@/tools/common/controls/look';
import { OptionChips } from '@/tools/common/controls/OptionChips';
import { formatPosition } from '@/tools/common/format';
import type { VideoFrames } from '@/tools/common/timeline/VideoFrames';
import { COVER_POSITION_OPTIONS, LIVE_PHOTO_DURATION, type LivePhoto } from './LivePhoto';
import { LivePhotoTrimBar } from './LivePhotoTrimBar';

const formatLength = (milliseconds: number) => `${(milliseconds / 1000).toFixed(1)}秒`;

const DurationSlider = observer(({ photo }: { photo: LivePhoto }) => {
  // A video of 600 ms gives 600 for both limits, which disables the slider. The same happens with
  // 0 while the duration is unknown.
  const max = Math.min(LIVE_PHOTO_DURATION.max, photo.duration);
  const min = Math.min(LIVE_PHOTO_DURATION.min, max);
  // `setLength` keeps the start and cuts the end at the end of the video. With a start of 2000 in
  // a video of 4000, choosing 3000 gives a length of 2000, so the slider shows the range's real
  // length.
  return (
    <View>
      <LimitsSlider
        min={min}
        max={max}
        label="时长"
        value={photo.range.length}
        valueText={formatLength(photo.range.length)}
        step={100}
        disabled={min === max}
        format={formatLength}
        onValueChange={photo.setLength}
      />
      <Text text="Live Photo 推荐时长为 1.5-3 秒" size="12" style={controlStyles.dim} />
    </View>
  );
});

/**
 * The slider for the time gets `coverTime`, which is already clamped to the range, and not the
 * stored custom time. A stored 4000 appears as 3000 in a range of 2000–3000, and returns if the
 * range grows again.
 */
const CoverSelector = observer(({ photo }: { photo: LivePhoto }) => {
  const { coverPosition, coverTime, range } = photo;
  return (
    <View style={styles.cover}>
      <Text text="封面位置" size="14" weight="500" />
      <OptionChips
        options={COVER_POSITION_OPTIONS}
        columns={COVER_POSITION_OPTIONS.length}
        labelOf={({ label }) => label}
        isSelected={({ id }) => id === coverPosition}
        onSelect={({ id }) => photo.setCoverPosition(id)}
      />
      {coverPosition === 'custom' && (
        <LimitsSlider
          label="封面时间点"
          value={coverTime}
          valueText={formatPosition(coverTime, 1)}
          min={range.startTime}
          max={range.endTime}
          step={50}
          onValueChange={photo.setCustomTime}
        />
      )}
      <Text text="封面是 Live Photo 的静态展示图片" size="12" style={controlStyles.dim} />
    </View>
  );
});

interface LivePhotoPanelProps {
  photo: LivePhoto;
  frames?: VideoFrames;
  height: number;
}

/**
 * The trim bar has to wait for a duration above 0, because it divides by the duration to place its
 * marks.
 */
export const LivePhotoPanel = observer(({ photo, frames, height }: LivePhotoPanelProps) => (
  <ScrollView
    showsVerticalScrollIndicator={false}
    style={{ height }}
    contentContainerStyle={styles.content}
  >
    {photo.duration > 0 && <LivePhotoTrimBar photo={photo} frames={frames} />}
    <DurationSlider photo={photo} />
    <CoverSelector photo={photo} />
  </ScrollView>
));

const styles = StyleSheet.create({
  content: { gap: spacing.$12, paddingHorizontal: spacing.$16, paddingVertical: spacing.$12 },
  cover: { gap: spacing.$8 },
});
