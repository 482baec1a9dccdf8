/*
 * Draws the card for one extracted link: a thumbnail, the caption or link, a status chip, an
 * optional quality pill and the row of action buttons. The card holds no state of its own. It
 * reads the quality chosen for its row from the shared results controller and derives from it both
 * the pill and the quality name on the save button. The remaining callbacks go to the footer
 * untouched, so the parent decides what each tap does.
 */
import { observer } from 'mobx-react-lite';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import type { SourceParseInfo } from '../../model/parseResult';
import { resolveMergeableAudioUriForFps } from '../../model/qualities';
import {
  findTab,
  getFirstAudioSource,
  getFirstTextSource,
  getFirstVideoSource,
  getMergeableAudioUriFromInfoList,
} from '../../model/sources';
import { resolveTabNoticeTip, Warning } from '../../results/components/Warning';
import { SourceParseVideoFpsPill } from '../../results/quality/SourceParseVideoFpsPill';
import { BatchContentController } from '../store/BatchContentController';
import { type ContentItemActions, ContentItemFooter, type Press } from './ContentItemFooter';
import { ContentItemStatus } from './ContentItemStatus';
import {
  ContentItemAlbumPoster,
  ContentItemAudioPoster,
  ContentItemFailedPoster,
  ContentItemVideoPoster,
} from './posters';

interface Props extends ContentItemActions {
  /** Counts from 1. */
  index: number;
  /**
   * Position handed to the results controller to look up this row's chosen quality; unlike
   * `index`, it is not displayed.
   */
  listIndex: number;
  data: SourceParseInfo;
  /** Shown if the result has no caption. */
  link: string;
  onPress: Press;
  onFpsPress: () => void;
}

/**
 * The first kind of media found wins, so a result with both video and audio shows the video
 * poster.
 */
function Thumbnail({ index, data }: Pick<Props, 'index' | 'data'>) {
  const video = getFirstVideoSource(data);
  const images = findTab(data.info_list, 'image');
  if (video) return <ContentItemVideoPoster index={index} source={video} />;
  // The image tab itself is enough here, and the album poster copes with a tab that has fewer than
  // two pictures.
  if (images) return <ContentItemAlbumPoster index={index} data={images} />;
  if (getFirstAudioSource(data)) return <ContentItemAudioPoster index={index} />;
  // A result that holds nothing but text ends up here too, even if its extraction succeeded.
  return <ContentItemFailedPoster index={index} />;
}

/** The result of one link. */
export const ContentItem = observer((props: Props) => {
  // What is left in `actions` after taking out the card's own props is the set of footer
  // callbacks.
  const { index, listIndex, data, link, onPress, onFpsPress, ...actions } = props;
  // A result without a status is treated as failed.
  const { status = false, info_list } = data;
  const { results } = BatchContentController.shared();
  const qualities = getFirstVideoSource(data)?.video_fps_list;
  // Stays undefined if the first video has no quality list. The pill is then hidden and the footer
  // shows its save label without a quality.
  const fps = qualities?.[results.getEffectiveFpsIndexForBatchRow(listIndex)];
  const sound = resolveMergeableAudioUriForFps(fps, getMergeableAudioUriFromInfoList(info_list));
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <Pressable accessibilityRole="button" accessibilityLabel="预览" onPress={onPress}>
          <Thumbnail index={index} data={data} />
        </Pressable>
        <Pressable onPress={onPress} style={styles.texts}>
          <View style={styles.title}>
            <Text
              text={getFirstTextSource(data)?.text || link}
              size="14"
              weight="500"
              numberOfLines={1}
              style={styles.caption}
            />
            {status && <Icon icon="arrow_blue" size={12} color={colors.textDim} />}
          </View>
          <ContentItemStatus isSuccess={status} />
          {status && <Warning noticeTip={resolveTabNoticeTip(findTab(info_list, 'video'))} />}
          {status && fps && (
            <SourceParseVideoFpsPill
              selectedFps={fps}
              mergeableAudioUri={sound}
              onPress={onFpsPress}
            />
          )}
        </Pressable>
      </View>
      <ContentItemFooter
        {...actions}
        data={data}
        quality={fps?.quality?.trim() && fps.quality.toUpperCase()}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    gap: spacing.$10,
    padding: spacing.$10,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  top: { flexDirection: 'row', gap: spacing.$10 },
  texts: { flex: 1, gap: spacing.$6 },
  title: { flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },
  caption: { flexShrink: 1 },
});
