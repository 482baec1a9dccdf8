/*
 * Draws one square of the result grid: a thumbnail by media type, labels for format, dimensions
 * and size, and a selection mark. Tapping the square opens the preview at the cell's index, while
 * the mark changes the selection in the shared results. Dimensions aren't part of the item as used
 * here; they are learned when the thumbnail loads.
 */
import { computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useMemo, useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { Icon, Radio, type RowProps, Text } from '@/components';
import type { SniffMediaItem } from '@/platform/contracts/RNWebViewSniffer';
import { VideoView } from '@/platform/views';
import { formatDuration, formatFileSize } from '@/services/formatters';
import { colors, radius, spacing } from '@/theme';
import { IMG_SOURCE_PARSE_AUDIO_POSTER_SNIFF } from '@/theme/pictures';
import { SniffController } from '../store/SniffController';

type Props = { source: SniffMediaItem };

/**
 * The starting value until a medium has loaded. For videos, a width of 0 means that the size isn't
 * known yet.
 */
const NO_SIZE = { width: 0, height: 0 };

/**
 * `measures` is optional. Without it the left text is still rendered, just empty, which keeps the
 * amount at the right edge of the bar.
 */
function Labels({
  source: { format, duration, size },
  measures,
}: Props & { measures?: typeof NO_SIZE }) {
  const isPlaylist = format === 'm3u8';
  // A size of 0 or less counts as unknown and leaves the label empty.
  const bytes = size > 0 ? formatFileSize(size, 1) : '';
  // The bytes of a playlist are those of a short text file, not of the video, so its duration is
  // preferred. An m3u8 item with a duration of 0 falls back to the bytes.
  const amount = isPlaylist && duration ? formatDuration(duration) : bytes;
  return (
    <>
      <Text
        text={isPlaylist ? 'HLS' : format.toUpperCase()}
        size="10"
        weight="600"
        style={styles.tag}
      />
      <View style={styles.bar}>
        <Text
          text={measures && `${measures.width} x ${measures.height}`}
          size="9"
          style={styles.white}
        />
        <Text text={amount} size="9" style={styles.white} />
      </View>
    </>
  );
}

/**
 * Prefers a poster image from the results. Without one, a muted and paused VideoView serves as the
 * thumbnail, and it gives way to the poster if one is added to the map later.
 */
const SourceItemVideo = observer(({ source }: Props) => {
  const { videoPosterMap } = SniffController.shared().results;
  const poster = videoPosterMap.get(source.source_url);
  const [measures, setMeasures] = useState(NO_SIZE);
  // The view has to be mounted to load, so it is made transparent, not left out, until its first
  // frame can be shown.
  const [isReady, setReady] = useState(false);
  // Dimensions come from the VideoView and are left out when a poster is used, even if they were
  // measured before it arrived.
  return (
    <>
      {poster ? (
        <Image source={{ uri: poster }} style={styles.picture} />
      ) : (
        <VideoView
          source={{ uri: source.source_url }}
          paused
          muted
          resizeMode="cover"
          style={[styles.picture, !isReady && styles.hidden]}
          onLoad={({ naturalSize }) => setMeasures(naturalSize)}
          onReadyForDisplay={() => setReady(true)}
        />
      )}
      <Icon icon="play_2" size={30} />
      <Labels source={source} measures={!poster && measures.width > 0 ? measures : undefined} />
    </>
  );
});

const SourceItemAudio = ({ source }: Props) => (
  <>
    <Image source={IMG_SOURCE_PARSE_AUDIO_POSTER_SNIFF} style={styles.picture} />
    <Labels source={source} />
  </>
);

/**
 * Unlike videos, images pass their measures from the start, so the label reads "0 x 0" until
 * onLoad.
 */
function SourceItemImage({ source }: Props) {
  const [measures, setMeasures] = useState(NO_SIZE);
  return (
    <>
      <Image
        source={{ uri: source.source_url }}
        style={styles.picture}
        onLoad={({ nativeEvent }) => setMeasures(nativeEvent.source)}
      />
      <Labels source={source} measures={measures} />
    </>
  );
}

const Mark = observer(({ source }: Props) => {
  const { results } = SniffController.shared();
  // Every mark depends on the whole set, but the computed narrows that to one boolean. Selecting
  // one item among 100 re-renders the mark whose value flips, not the other 99. useMemo keeps the
  // computed across renders.
  const isSelected = useMemo(
    () => computed(() => results.selectedSourceUrlSet.has(source.source_url)),
    [results, source],
  ).get();
  return (
    <Radio
      checked={isSelected}
      accessibilityLabel="选择"
      containerStyle={styles.mark}
      onChange={(isChecked) => results.didSourceItemSelectChange(source, isChecked)}
    />
  );
});

/**
 * `index` is the position in results.data, the same list that the preview pages through. The mark
 * is a sibling of the Pressable, not a child, so tapping it doesn't open the preview.
 */
export const SourceCell = observer(({ item, index }: RowProps<SniffMediaItem>) => (
  <View style={styles.cell}>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="预览"
      style={styles.square}
      onPress={() => SniffController.shared().results.openPreview(index)}
    >
      {item.media_type === 'video' && <SourceItemVideo source={item} />}
      {item.media_type === 'audio' && <SourceItemAudio source={item} />}
      {item.media_type === 'image' && <SourceItemImage source={item} />}
    </Pressable>
    <Mark source={item} />
  </View>
));

/**
 * The cell's width has to agree with the grid's three columns. `picture` ignores touches, so a tap
 * on a thumbnail, including a VideoView, reaches the Pressable around it.
 */
const styles = StyleSheet.create({
  cell: { width: '33.33%', padding: spacing.$2 },
  square: {
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: radius.$8,
    backgroundColor: colors.videoBackground,
  },
  picture: { position: 'absolute', width: '100%', height: '100%', pointerEvents: 'none' },
  hidden: { opacity: 0 },
  mark: { position: 'absolute', top: spacing.$6, right: spacing.$6 },
  tag: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingVertical: spacing.$2,
    paddingHorizontal: spacing.$6,
    borderBottomRightRadius: radius.$8,
    color: colors.white,
    backgroundColor: colors.scrim,
  },
  bar: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: spacing.$4,
    backgroundColor: colors.scrim,
  },
  white: { color: colors.white },
});
