/*
 * Shows the chosen media as a horizontal strip of cards, followed by an add tile while there is
 * room for more. An image card displays its own file, a video card waits for a JPEG made in the
 * cache, and an audio card falls back to an emoji. The thumbnail jobs of the cards share one
 * promise chain in this module, so they run one after another, and a card's file is deleted once
 * the card is gone. The list itself belongs to the parent, which changes it through the callbacks.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, Image, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { extractSegmentThumbnail, fileUri, unlink } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { onFirstTap } from '@/services/doubleTap';
import { formatFileSize } from '@/services/formatters';
import { quietly } from '@/services/quietly';
import { colors, radius, spacing } from '@/theme';
import { formatNameOf, type MediaInfo } from './mediaInfo';

/**
 * The add tile disappears at this count. A longer list is still shown in full, because nothing
 * here cuts it.
 */
export const MAX_MEDIA = 4;
const typeIcons = { video: '🎬', audio: '🎵', image: '🖼️' };

/**
 * Drops fractions and leaves out leading units: 59.9 gives "59秒", and 3725 gives "1小时2分5秒" (3725 %
 * 3600 = 125, which holds 2 minutes, and 3725 % 60 = 5).
 */
function formatDuration(seconds: number): string {
  const hours = seconds >= 3600 ? `${Math.floor(seconds / 3600)}小时` : '';
  // Tests the total, not the remainder, so that zero minutes stay visible after an hour: 3605
  // gives "1小时0分5秒".
  const minutes = seconds >= 60 ? `${Math.floor((seconds % 3600) / 60)}分` : '';
  return `${hours}${minutes}${Math.floor(seconds % 60)}秒`;
}

/** Queue, because thumbnails are created one at a time. */
let lastThumbnail: Promise<unknown> = Promise.resolve();

function useThumbnail({ id, type, local_path, duration = 0 }: MediaInfo) {
  // Undefined while the job waits or runs. An empty object means that it failed, which ends the
  // spinner and lets the card show the emoji.
  const [thumbnail, setThumbnail] = useState<{ path?: string }>();
  useEffect(() => {
    if (type !== 'video') return;
    const path = `${fileSystem.constants.cacheDir}/thumb_${id}.jpg`;
    // Both outcomes are handled, so the chain is fulfilled even after a failure and one unreadable
    // video does not block the videos queued behind it. A duration that is missing or at most 1
    // passes 0 instead of 1000.
    lastThumbnail = lastThumbnail
      .then(() => extractSegmentThumbnail(local_path, path, duration > 1 ? 1000 : 0, 2))
      .then(
        () => setThumbnail({ path }),
        () => setThumbnail({}),
      );
    // Keeps this card's own link of the chain, because cards mounted later replace the shared
    // variable.
    const made = lastThumbnail;
    // Waits for the job before deleting. If the card is removed while its job is still queued, an
    // immediate deletion would find nothing and the file written later would stay in the cache.
    return () => quietly(made.then(() => unlink(path)));
  }, [id]);
  const path = type === 'image' ? local_path : thumbnail?.path;
  return { path, isLoading: type === 'video' && !thumbnail };
}

function MediaCard({ media, onRemove }: { media: MediaInfo; onRemove(id: string): void }) {
  const { type, duration, width, height, file_size } = media;
  const { path, isLoading } = useThumbnail(media);
  const size = formatFileSize(file_size, file_size < 1024 ** 3 ? 1 : 2);
  return (
    <View style={styles.card}>
      <View style={styles.picture}>
        {isLoading && <ActivityIndicator size="small" color={colors.tint} />}
        {!isLoading && !path && <Text text={typeIcons[type]} size="29" />}
        {!!path && <Image source={{ uri: fileUri(path) }} style={StyleSheet.absoluteFill} />}
        {type === 'video' && !!duration && (
          <Text text={formatDuration(duration)} size="10" style={styles.duration} />
        )}
        <View style={[styles.disc, styles.type]}>
          <Text text={typeIcons[type]} size="11" />
        </View>
      </View>
      <View style={styles.facts}>
        <Text
          text={formatNameOf(media).toUpperCase() || '未知格式'}
          size="12"
          weight="500"
          numberOfLines={1}
        />
        <Text
          text={width && height ? `${size} | ${width}×${height}` : size}
          size="11"
          numberOfLines={1}
          style={styles.dim}
        />
      </View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="移除"
        hitSlop={8}
        style={[styles.disc, styles.remove]}
        onPress={(event) => onFirstTap(event, () => onRemove(media.id))}
      >
        <Text text="×" size="14" style={styles.cross} />
      </Pressable>
    </View>
  );
}

interface Props {
  mediaList: MediaInfo[];
  onRemove(id: string): void;
  onAdd(): void;
}

export const MediaPreview = ({ mediaList, onRemove, onAdd }: Props) => (
  <View style={styles.strip}>
    <Text
      text={`已选择 ${mediaList.length} 个文件`}
      size="12"
      style={[styles.dim, styles.heading]}
    />
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.cards}
    >
      {mediaList.map((media) => (
        <MediaCard key={media.id} media={media} onRemove={onRemove} />
      ))}
      {mediaList.length < MAX_MEDIA && (
        <Pressable accessibilityRole="button" style={styles.add} onPress={onAdd}>
          <Text text="+" size="20" style={styles.tint} />
          <Text text="添加" size="12" style={styles.tint} />
        </Pressable>
      )}
    </ScrollView>
  </View>
);

/**
 * `as const` keeps the literal types. Without it, both values would widen to string and no longer
 * fit the style types where this is spread.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  strip: { gap: spacing.$6, paddingVertical: spacing.$8 },
  heading: { marginLeft: spacing.$12 },
  cards: { alignItems: 'center', gap: spacing.$10, paddingHorizontal: spacing.$12 },
  card: { width: 140, overflow: 'hidden', borderRadius: radius.$10, backgroundColor: colors.white },
  picture: { ...centred, height: 80, backgroundColor: colors.tintFill },
  facts: { gap: spacing.$2, padding: spacing.$6 },
  dim: { color: colors.textDim },
  tint: { color: colors.tint },
  duration: {
    position: 'absolute',
    right: spacing.$4,
    bottom: spacing.$4,
    paddingHorizontal: spacing.$4,
    borderRadius: radius.$4,
    color: colors.white,
    backgroundColor: colors.scrim,
  },
  disc: { ...centred, position: 'absolute', top: 4, width: 20, height: 20, borderRadius: 10 },
  type: { left: 4, backgroundColor: colors.white },
  remove: { right: 4, backgroundColor: colors.scrim },
  cross: { color: colors.white },
  add: {
    ...centred,
    width: 80,
    height: 100,
    borderRadius: radius.$10,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.tint,
  },
});
