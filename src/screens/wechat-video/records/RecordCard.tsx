/*
 * Renders one record as a card with cover, caption, author, facts, a selection mark and a row of
 * buttons. RecordCard works out the media kind once and passes it to the size hook and to Actions,
 * so the badge, the size and the wording of the save button agree. Selection lives in the shared
 * controller, and only Tick reads it. The buttons ignore the selection: each passes this one
 * record, wrapped in an array, to the same action functions that the toolbar calls with many.
 */
import { computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { Button, Radio, Text } from '@/components';
import { getRemoteFileSize } from '@/media';
import { buildFastImageSource, SourceParseResultFooterScroll } from '@/screens/source-parse';
import { formatDuration, formatFileSize } from '@/services/formatters';
import { quietly } from '@/services/quietly';
import { colors, radius, spacing } from '@/theme';
import {
  didCopyLinkButtonClicked,
  didCopyTextButtonClicked,
  didDownloadPosterButtonClicked,
  didSaveToAlbumButtonClicked,
  openPreview,
} from '../store/actions';
import {
  getWechatVideoMediaKind,
  getWechatVideoStableKey,
  linksOf,
  resolutionOf,
  type WechatVideoRecord,
} from '../store/record';
import { WechatVideoContentController } from '../store/WechatVideoContentController';

type Props = { record: WechatVideoRecord };

/** The server sends no size for image posts, so use the cover's. */
function useFileSize({ cover_url, filesize }: WechatVideoRecord, isVideo: boolean): number {
  // Stays 0 until the request answers, and RecordCard shows no size chip for 0.
  const [coverSize, setCoverSize] = useState(0);
  useEffect(() => {
    // Videos skip the request because their size is already in the record, and a post without a
    // cover has nothing to measure.
    if (!isVideo && cover_url) quietly(getRemoteFileSize(cover_url).then(setCoverSize));
  }, [cover_url, isVideo]);
  return isVideo ? (filesize ?? 0) : coverSize;
}

/**
 * A component of its own so that a selection change redraws the mark and not the whole card.
 */
const Tick = observer(({ record }: Props) => {
  const controller = WechatVideoContentController.shared();
  // The controller builds a new key set on each selection change. The computed reduces that set to
  // one boolean, so selecting one of 40 cards redraws only the mark whose value flipped. Without
  // useMemo, each render would create a fresh computed and lose the cached value.
  const isSelected = useMemo(
    () => computed(() => controller.selectedKeys.has(getWechatVideoStableKey(record))),
    [record],
  ).get();
  return (
    <Radio
      checked={isSelected}
      size={20}
      accessibilityLabel="选择"
      containerStyle={styles.tick}
      onChange={() => controller.toggle(record)}
    />
  );
});

function Actions({ record, isVideo }: Props & { isVideo: boolean }) {
  // An image post without pictures, or a video post with a blank URL, has no links, so both the
  // link and the save button disappear.
  const hasMedia = linksOf(record).length > 0;
  // `isShown` holds a boolean or a trimmed string and is only tested for truthiness: a caption of
  // two spaces trims to '' and hides its button.
  const actions = [
    { text: '链接', icon: 'link_2', isShown: hasMedia, act: didCopyLinkButtonClicked },
    { text: '文案', icon: 'copy_3', isShown: record.title?.trim(), act: didCopyTextButtonClicked },
    {
      text: '封面',
      icon: 'image_download_2',
      isShown: record.cover_url?.trim(),
      act: didDownloadPosterButtonClicked,
    },
    {
      text: isVideo ? '保存视频' : '保存图集',
      icon: 'download_1',
      isShown: hasMedia,
      act: didSaveToAlbumButtonClicked,
    },
  ] as const;
  // The save button is recognised by its function, since its label depends on the media kind. The
  // labels differ from each other, so they can serve as keys.
  return (
    <SourceParseResultFooterScroll contentContainerStyle={styles.actions}>
      {actions
        .filter(({ isShown }) => isShown)
        .map(({ text, icon, act }) => (
          <Button
            key={text}
            type={act === didSaveToAlbumButtonClicked ? 'secondary' : 'info'}
            text={text}
            textProps={{ size: '12', weight: '500' }}
            iconProps={{
              icon,
              size: 14,
              color: act === didSaveToAlbumButtonClicked ? colors.tint : undefined,
            }}
            enableHaptics
            style={styles.action}
            onPress={() => act([record])}
          />
        ))}
    </SourceParseResultFooterScroll>
  );
}

/**
 * Reads no controller state itself, which is why it needs no observer wrapper.
 */
export function RecordCard({ record }: Props) {
  const { title, nickname, avatar, duration, images, cover_url } = record;
  const isVideo = getWechatVideoMediaKind(record) === 'video';
  const size = useFileSize(record, isVideo);
  // Can be undefined or 0, for example for an empty `images` array. The `!!badge` test below
  // matters because a bare 0 inside a View makes React Native fail.
  const badge = isVideo ? duration && formatDuration(duration) : images?.length;
  // Either entry can drop out: the resolution is '' unless both sides are known, and the size is
  // false at 0. A 1080 by 1920 video of unknown size gives just "1080X1920".
  const chips = [resolutionOf(record, 'X'), size > 0 && formatFileSize(size)].filter(Boolean);
  return (
    <View style={styles.card}>
      <Pressable accessibilityRole="button" style={styles.top} onPress={() => openPreview(record)}>
        <View>
          <Image source={buildFastImageSource({ uri: cover_url })} style={styles.cover} />
          {!!badge && <Text text={badge} size="10" style={[styles.chip, styles.badge]} />}
        </View>
        <View style={styles.texts}>
          <Text text={title} size="14" weight="500" numberOfLines={2} />
          <View style={styles.facts}>
            {!!avatar && <Image source={{ uri: avatar }} style={styles.avatar} />}
            <Text text={nickname} size="11" numberOfLines={1} style={styles.author} />
            {chips.map((chip) => (
              <Text key={`${chip}`} text={`${chip}`} size="10" style={styles.chip} />
            ))}
          </View>
        </View>
      </Pressable>
      <Tick record={record} />
      <Actions record={record} isVideo={isVideo} />
    </View>
  );
}

/**
 * The tick is positioned against the card and lies over the cover's corner. It is rendered after
 * the Pressable and outside it, so a tap on it toggles the selection and does not open the
 * preview.
 */
const styles = StyleSheet.create({
  card: {
    gap: spacing.$8,
    marginBottom: spacing.$8,
    padding: spacing.$10,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  top: { flexDirection: 'row', gap: spacing.$10 },
  cover: { width: 106, height: 60, borderRadius: radius.$8, backgroundColor: colors.fill },
  tick: { position: 'absolute', top: spacing.$14, left: spacing.$14 },
  texts: { flex: 1, justifyContent: 'space-between' },
  facts: { flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },
  avatar: { width: 16, height: 16, borderRadius: 8 },
  author: { flex: 1, color: colors.textDim },
  chip: {
    paddingVertical: 1,
    paddingHorizontal: spacing.$4,
    borderRadius: radius.$4,
    color: colors.textSecondary,
    backgroundColor: colors.fill,
  },
  badge: {
    position: 'absolute',
    right: 4,
    bottom: 4,
    color: colors.white,
    backgroundColor: colors.scrim,
  },
  actions: { flexGrow: 1, justifyContent: 'flex-end', gap: spacing.$6 },
  action: { height: 28, paddingHorizontal: spacing.$10, borderRadius: radius.$8 },
});
