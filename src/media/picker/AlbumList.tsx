/*
 * Shows a floating button with the name of the shown album, and in its place, once tapped, a sheet
 * listing the albums. Which album is shown, the albums and their counts come from the shared
 * AlbumPicker; the only state held here is whether the list is open. A tap on a row closes the
 * list and asks the picker for that album. The label on the button changes only when the picker
 * has loaded the new album, so it always names what the grid shows.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Text, useSafeSheetBottom } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { IMG_MEDIA_PICKER_ALBUM_SELECT, IMG_MEDIA_PICKER_UP_ARROW } from '@/theme/pictures';
import type { AlbumPicker } from './AlbumPicker';

/**
 * Only a label: the entry for all albums is represented by an undefined title in the picker, so
 * this text is never compared with an album's title.
 */
const all = '全部';

interface RowProps {
  title: string;
  count: number;
  /**
   * Without a cover, the row shows an empty box of the same size, so the titles stay aligned.
   */
  cover?: string;
  isShown: boolean;
  onPress(): void;
}

/**
 * The label for screen readers joins title and count, as in "Camera 12", and the selected state
 * replaces the check mark for them.
 */
const AlbumRow = ({ title, count, cover, isShown, onPress }: RowProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityState={{ selected: isShown }}
    accessibilityLabel={`${title} ${count}`}
    onPress={onPress}
    style={styles.row}
  >
    {cover ? <Image source={{ uri: cover }} style={styles.cover} /> : <View style={styles.cover} />}
    <Text text={title} size="15" weight="500" numberOfLines={1} style={styles.title} />
    <Text text={count} size="13" style={styles.count} />
    {isShown && <Image source={IMG_MEDIA_PICKER_ALBUM_SELECT} style={styles.mark} />}
  </Pressable>
);

/** Floating button above the grid that opens the list of albums. */
export const AlbumList = observer(({ picker }: { picker: AlbumPicker }) => {
  // Local state, so opening or closing the list renders only this component and not the grid.
  const [isOpen, setOpen] = useState(false);
  // Raises the floating button, and pads the end of the list so that its last row can scroll clear
  // of the screen's bottom edge.
  const bottom = useSafeSheetBottom();
  // Returns the handler for a row. Without an argument it selects all albums. The list closes at
  // once and doesn't wait for the album to load.
  const show = (album?: string) => () => {
    setOpen(false);
    void picker.showAlbum(album);
  };
  if (!isOpen) {
    return (
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="选择相册"
        onPress={() => setOpen(true)}
        style={[styles.button, { bottom: bottom + spacing.$10 }]}
      >
        <Text text={picker.album ?? all} size="14" weight="500" style={styles.buttonText} />
        <Image source={IMG_MEDIA_PICKER_UP_ARROW} resizeMode="contain" style={styles.arrow} />
      </Pressable>
    );
  }
  // The overlay comes before the panel, so the panel lies above it and only taps outside the panel
  // close the list. The first row takes its cover from the first album, and has none while the
  // list of albums is empty.
  return (
    <View style={styles.open}>
      <Pressable accessible={false} onPress={() => setOpen(false)} style={styles.overlay} />
      <ScrollView style={styles.panel} contentContainerStyle={{ paddingBottom: bottom }}>
        <AlbumRow
          title={all}
          count={picker.total}
          cover={picker.albums[0]?.cover}
          isShown={!picker.album}
          onPress={show()}
        />
        {picker.albums.map(({ title, ...album }) => (
          <AlbumRow
            key={title}
            {...album}
            title={title}
            isShown={title === picker.album}
            onPress={show(title)}
          />
        ))}
      </ScrollView>
    </View>
  );
});

/**
 * The panel doesn't grow, so a short list stays as low as its rows, and a long one scrolls once it
 * fills 70% of the height.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    alignSelf: 'center',
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$6,
    paddingHorizontal: spacing.$18,
    backgroundColor: colors.white,
    borderRadius: 20,
    boxShadow: '0px 2px 12px 0px rgba(0, 0, 0, 0.2)',
  },
  buttonText: { maxWidth: 180, color: colors.text },
  arrow: { width: 12, height: 12 },
  open: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: colors.palette.overlay58 },
  panel: {
    flexGrow: 0,
    maxHeight: '70%',
    backgroundColor: colors.white,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
  },
  row: {
    height: 72,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$12,
    paddingHorizontal: spacing.$16,
  },
  cover: { width: 56, height: 56, borderRadius: radius.$6, backgroundColor: colors.border },
  title: { flex: 1, color: colors.text },
  count: { color: colors.textDim },
  mark: { width: 16, height: 16 },
});
