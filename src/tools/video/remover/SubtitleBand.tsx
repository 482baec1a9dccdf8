/*
 * Draws the subtitle band over the picture and lets the user move it or change its height. The
 * band is kept in `RemoverAreas` as fractions of the height and only converted to points here. A
 * drag on the band or one of its two grips goes to `dragBand`, and the changed band renders this
 * component again.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { type Drag, Draggable } from '@/components';
import { colors } from '@/theme';
import type { BandPart, RemoverAreas } from './RemoverAreas';

const GRIP_HEIGHT = 24;

/** Horizontal band that is dragged over the subtitles, as a whole or by its edges. */
export const SubtitleBand = observer(
  ({ areas, height }: { areas: RemoverAreas; height: number }) => {
    const [top, bottom] = [areas.band.top * height, areas.band.bottom * height];
    // `from` is the band as it was when the drag began. It stays unchanged during the drag because
    // `dragBand` replaces the band object; changing it in place would add the movement up
    // repeatedly.
    const dragOf = (part: BandPart): Drag<RemoverAreas['band']> => ({
      onStart: () => areas.band,
      onMove: (from, _, dy) => areas.dragBand(part, from, dy),
    });
    // The grips are mostly outside, so that even a narrow band can be dragged as a whole.
    const grip = (part: BandPart, place: number, look: object) => (
      <Draggable
        testID={`band-${part}`}
        drag={dragOf(part)}
        style={[styles.grip, look, { top: place }]}
      >
        <View style={styles.bar} />
      </Draggable>
    );
    // The grips come after the band, so they lie on top and get the touches in the 5 points where
    // they overlap it.
    return (
      <>
        <Draggable
          testID="band"
          drag={dragOf('whole')}
          style={[styles.band, { top, height: bottom - top }]}
        />
        {grip('top', top - GRIP_HEIGHT + 5, styles.upper)}
        {grip('bottom', bottom - 5, styles.lower)}
      </>
    );
  },
);

const across = { position: 'absolute', left: 0, right: 0 } as const;

const styles = StyleSheet.create({
  band: {
    ...across,
    borderWidth: 2,
    borderColor: colors.white,
    backgroundColor: 'rgba(61, 138, 255, 0.4)',
  },
  grip: { ...across, height: GRIP_HEIGHT, alignItems: 'center' },
  upper: { justifyContent: 'flex-end' },
  lower: { justifyContent: 'flex-start' },
  bar: {
    width: 40,
    height: 8,
    borderWidth: 1,
    borderColor: colors.white,
    borderRadius: 4,
    backgroundColor: colors.link,
  },
});
