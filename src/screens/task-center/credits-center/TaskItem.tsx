/*
 * Draws one task of the daily list: icon, title line with tags and award, description and a button
 * picture. Sizes of remote pictures are taken from their URLs where possible, so the row has its
 * layout before they load. The parent supplies the press handler and says which row goes without a
 * divider.
 */
import { Image, type ImageStyle, StyleSheet, View } from 'react-native';
import {
  getImageRatioFromUri,
  getImageSizeFromUri,
  ImageButton,
  RichText,
  Text,
} from '@/components';
import { colors, spacing } from '@/theme';
import { look } from '../components/look';
import type { DailyTaskItem } from '../model/types';

interface PictureProps {
  uri: string;
  height: number;
  /** Used if the URL lacks the size. */
  defaultRatio?: number;
  style?: ImageStyle;
}

/**
 * Fixes the height and derives the width: height 23 with a ratio of 2 gives 46. The style comes
 * last, so it can override either.
 */
export const PictureOfHeight = ({ uri, height, defaultRatio = 1, style }: PictureProps) => (
  <Image
    source={{ uri }}
    resizeMode="contain"
    style={[{ height, width: height * (getImageRatioFromUri(uri) ?? defaultRatio) }, style]}
  />
);

interface Props {
  item: DailyTaskItem;
  hideBorder: boolean;
  onPress(): void;
}

export function TaskItem({ item, hideBorder, onPress }: Props) {
  // A task without a config still gets its title and button.
  const config = item.entrance_gift_task_config ?? {};
  // The pixel size is divided by 3 below: a picture of 198 by 96 is drawn 66 by 32, the size also
  // used when the URL has none.
  const pixels = getImageSizeFromUri(config.button_text_img);
  return (
    <View style={[look.row, styles.row]}>
      <View>
        <Image source={{ uri: config.icon }} style={styles.icon} />
        {!!config.icon_tag_img && (
          <PictureOfHeight uri={config.icon_tag_img} height={15} style={styles.iconTag} />
        )}
      </View>
      <View style={styles.texts}>
        <View style={[look.row, styles.titleLine]}>
          {config.title_tag_img_list?.map((uri) => (
            <PictureOfHeight key={uri} uri={uri} height={23} />
          ))}
          <Text text={item.title} weight="500" numberOfLines={1} style={styles.title} />
          {!!config.task_award_des && <RichText text={config.task_award_des} />}
        </View>
        {!!config.task_des && (
          <RichText text={config.task_des} numberOfLines={1} textStyle={styles.description} />
        )}
      </View>
      <ImageButton
        source={{ uri: config.button_text_img }}
        accessibilityLabel={item.title ?? '去完成'}
        width={pixels ? pixels.width / 3 : 66}
        height={pixels ? pixels.height / 3 : 32}
        imageStyle={styles.button}
        onPress={onPress}
      />
      {!hideBorder && <View style={[look.hairline, styles.divider]} />}
    </View>
  );
}

/**
 * The divider's negative right offset takes it through the horizontal padding of the surrounding
 * card, which is the same $12, to the card's edge.
 */
const styles = StyleSheet.create({
  row: { gap: spacing.$10, paddingVertical: spacing.$16 },
  icon: { width: 36, height: 36 },
  iconTag: { position: 'absolute', top: -9, left: -8 },
  texts: { flex: 1, gap: spacing.$2 },
  titleLine: { gap: spacing.$6 },
  title: { flexShrink: 1, color: colors.text },
  description: { fontSize: 13, color: colors.textHint },
  button: { objectFit: 'contain' },
  divider: { position: 'absolute', left: 58 - spacing.$12, right: -spacing.$12, bottom: 0 },
});
