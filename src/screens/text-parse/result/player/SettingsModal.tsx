/*
 * Lets the user choose the playback speed and the font size in a sheet. Both are read from
 * `ResultPreferences` and written back on each change, so there is no confirm step, and observers
 * of these preferences follow at once. The speed is kept as an index into `speedLevelList`, the
 * font size as the value itself.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Slider, Text } from '@/components';
import { $styles, colors, spacing } from '@/theme';
import { Pill, Sheet, SheetTitle } from '../../components/sheets';
import { fontSizeList, speedLevelList } from '../store/options';
import { ResultPreferences } from '../store/ResultPreferences';
import { TextParseResultController } from '../store/TextParseResultController';

/**
 * Both sizes feed the slider geometry in the styles below, which keeps ticks and labels aligned.
 */
const THUMB = 20;
const LABEL_WIDTH = 40;

/** Settings for the playback speed and the font size. */
export const SettingsModal = observer(() => {
  const { sheet, closeSheet } = TextParseResultController.shared();
  const { speedIndex, setSpeedIndex, fontSize, setFontSize } = ResultPreferences.shared();
  // The slider moves over list indexes, not speeds: five levels would give the positions 0 to 4.
  // This spaces the ticks evenly however far apart the speeds are. The values serve as keys, so
  // they have to be unique within each list.
  return (
    <Sheet isVisible={sheet === 'settings'} onClose={closeSheet}>
      <SheetTitle text="倍速" />
      <View>
        <View style={styles.slider}>
          <View style={styles.track}>
            {speedLevelList.map(({ value }) => (
              <View key={value} style={styles.tick} />
            ))}
          </View>
          <Slider
            accessibilityLabel="倍速"
            value={speedIndex}
            max={speedLevelList.length - 1}
            step={1}
            minimumTrackTintColor={colors.transparent}
            maximumTrackTintColor={colors.transparent}
            thumbTintColor={colors.tint}
            thumbStyle={styles.thumb}
            onValueChange={setSpeedIndex}
          />
        </View>
        <View style={styles.labels}>
          {speedLevelList.map(({ label }) => (
            <Text key={label} text={label} size="12" style={styles.label} />
          ))}
        </View>
      </View>
      <SheetTitle text="字号" />
      <View style={styles.sizes}>
        {fontSizeList.map(({ label, value }) => (
          <Pill
            key={value}
            text={label}
            fontSize={value}
            isChosen={value === fontSize}
            style={$styles.flex1}
            onPress={() => setFontSize(value)}
          />
        ))}
      </View>
    </Sheet>
  );
});

/**
 * The slider is inset by (40 - 20) / 2 = 10 and the track by another 20 / 2 = 10. The track thus
 * starts at 20, the middle of the first label, which is 40 wide. The right side mirrors this, so
 * the ticks stand above their labels. Labels without the fixed width would break this.
 */
const styles = StyleSheet.create({
  slider: { justifyContent: 'center', marginHorizontal: (LABEL_WIDTH - THUMB) / 2 },
  track: {
    position: 'absolute',
    left: THUMB / 2,
    right: THUMB / 2,
    height: 3,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: colors.palette.overlay10,
  },
  tick: { width: 2, height: 10, borderRadius: 1, backgroundColor: colors.palette.neutral500 },
  thumb: { width: THUMB, height: THUMB, borderRadius: THUMB / 2 },
  labels: { flexDirection: 'row', justifyContent: 'space-between' },
  label: { width: LABEL_WIDTH, textAlign: 'center', color: colors.textDim },
  sizes: { flexDirection: 'row', gap: spacing.$8 },
});
