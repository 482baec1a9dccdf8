/*
 * Bar at the bottom of the video screen that shows the expected length, offers aspect ratio and
 * quality, and starts the export. Choices flow from a sheet through `slideshow.change` into the
 * settings, and the observer then renders the new labels. The bar itself stores no setting; each
 * button only remembers whether its sheet is open.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, StyleSheet, TouchableOpacity } from 'react-native';
import { shrinkToFit, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { colors, spacing } from '@/theme';
import { IMG_VIDEO_GIF_DOWN_ARROW } from '@/theme/pictures';
import { BarButton, BottomBar } from '@/tools/common/controls/BottomBar';
import { controlStyles } from '@/tools/common/controls/look';
import { ChoiceSheet } from './ChoiceSheet';
import { type Choice, VIDEO_ASPECT_RATIOS, VIDEO_QUALITIES } from './choices';
import type { Slideshow } from './Slideshow';

/**
 * `name` serves as the button's caption, its accessibility label and part of the sheet's title.
 */
interface ChoiceButtonProps<T> {
  name: string;
  options: readonly T[];
  selected: T;
  disabled: boolean;
  onSelect(option: T): void;
}

/** Examples: 4.5s, 1:15 */
const formatDurationSeconds = (seconds: number) =>
  seconds < 60 ? `${seconds.toFixed(1)}s` : formatDuration(seconds).replace(/^0/, '');

/**
 * `choice` carries the options, the selection and `onSelect` on to the sheet unchanged. `disabled`
 * is taken out, as it concerns only the button: a sheet that is already open stays usable.
 */
function ChoiceButton<T extends Choice>({ name, disabled, ...choice }: ChoiceButtonProps<T>) {
  const [isChoosing, setChoosing] = useState(false);
  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={name}
        disabled={disabled}
        onPress={() => setChoosing(true)}
        style={[controlStyles.centered, styles.choice, disabled && controlStyles.disabled]}
      >
        <Text {...shrinkToFit} text={name} size="12" style={[controlStyles.dim, styles.text]} />
        <Text
          {...shrinkToFit}
          text={choice.selected.label}
          size="14"
          weight="500"
          style={styles.text}
        />
        <Image source={IMG_VIDEO_GIF_DOWN_ARROW} resizeMode="contain" style={styles.arrow} />
      </TouchableOpacity>
      <ChoiceSheet
        {...choice}
        visible={isChoosing}
        title={`选择${name}`}
        onClose={() => setChoosing(false)}
      />
    </>
  );
}

export const ExportBar = observer(
  ({ slideshow, exporting }: { slideshow: Slideshow; exporting: boolean }) => {
    // `change` can be taken off the object because `Slideshow` binds its methods; the same holds
    // for `slideshow.export` below. All observables are read during rendering, which is what makes
    // the observer follow them.
    const { settings, videoDuration, change } = slideshow;
    // Locks the choices as well as the export, both during an export and while pictures or music
    // are loading, since a job built then would lack them.
    const disabled = exporting || slideshow.isPreparing;
    const hint = (
      <>
        <Text text="预计视频时长" size="13" style={controlStyles.dim} />
        <Text
          text={formatDurationSeconds(videoDuration)}
          size="13"
          weight="600"
          style={styles.length}
        />
      </>
    );
    return (
      <BottomBar hint={hint}>
        <ChoiceButton
          name="比例"
          options={VIDEO_ASPECT_RATIOS}
          selected={settings.selectedAspectRatio}
          disabled={disabled}
          onSelect={(selectedAspectRatio) => change({ selectedAspectRatio })}
        />
        <ChoiceButton
          name="质量"
          options={VIDEO_QUALITIES}
          selected={settings.selectedQuality}
          disabled={disabled}
          onSelect={(selectedQuality) => change({ selectedQuality })}
        />
        <BarButton
          text={exporting ? '导出中...' : '导出视频'}
          disabled={disabled}
          onPress={slideshow.export}
          style={styles.export}
        />
      </BottomBar>
    );
  },
);

/**
 * The export button grows by 1.2 against 1 for each choice, which leaves it room for its longer
 * text.
 */
const styles = StyleSheet.create({
  choice: {
    flex: 1,
    flexDirection: 'row',
    gap: spacing.$4,
    borderRadius: 22,
    backgroundColor: colors.fill,
  },
  text: { flexShrink: 1 },
  arrow: { width: 10, height: 10 },
  length: { color: colors.tint },
  export: { flex: 1.2 },
});
