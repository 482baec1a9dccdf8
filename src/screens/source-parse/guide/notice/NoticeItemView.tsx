/*
 * Turns one block of a notice into a picture, a video, a button or a line of text, according to
 * its type. A block that lacks what its type needs, such as an image without an address or a
 * button without actions, falls through the checks and draws nothing. Text is drawn even if it is
 * empty. Taps on pictures and buttons go through leaveByActions.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { Button } from '@/components';
import { getImageSizeFromUri, stripImageUriHashFragment } from '@/components/images/imageSizes';
import { VideoPlayer } from '@/media/player';
import { titleOfActions } from '@/services/deepLinks';
import { colors, radius, scale } from '@/theme';
import type { NoticeBlock } from '../../model/parseResult';
import { leaveByActions } from '../../stores/leavePreview';
import { NumberedRow, PlainLine } from './NoticeText';
import type { NoticeLine } from './noticeLines';

/** Fallback for a server picture whose URL lacks the size. */
const WEB_TIP = { name: 'web_tip.png', width: 993, height: 600 };

function Picture({ uri, dp_actions }: { uri: string; dp_actions: NoticeBlock['dp_actions'] }) {
  // A size found in the address comes first, and the known file name second. The box needs a ratio
  // before the picture has loaded: the named file gives 993 / 600, about 1.66. If neither is
  // known, the box is 16:9 and the picture is fitted inside it without cropping.
  const size = getImageSizeFromUri(uri) ?? (uri.includes(WEB_TIP.name) ? WEB_TIP : undefined);
  const picture = (
    <View style={[styles.picture, { aspectRatio: size ? size.width / size.height : 16 / 9 }]}>
      <Image
        source={{ uri: size ? stripImageUriHashFragment(uri) : uri }}
        resizeMode="contain"
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
  // A picture without actions is returned unwrapped, so screen readers do not announce it as a
  // button.
  if (!dp_actions?.length) return picture;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={titleOfActions(dp_actions)}
      onPress={() => leaveByActions(dp_actions)}
      style={({ pressed }) => pressed && styles.pressed}
    >
      {picture}
    </Pressable>
  );
}

function Video({ uri, cover = '' }: { uri: string; cover?: string }) {
  // Trimmed first, so that blanks around the address do not reach the player. An empty result
  // counts as no poster.
  const poster = stripImageUriHashFragment(cover.trim());
  return (
    <VideoPlayer
      source={{ uri }}
      poster={poster ? { uri: poster } : undefined}
      resizeMode="cover"
      style={styles.video}
    />
  );
}

function ActionButton({ text, text_color, button_colors = [], dp_actions = [] }: NoticeBlock) {
  // No colours give the default gradient of the button type, one colour gives a plain background,
  // and two or more give a gradient of the whole list. The first colour is set as the background
  // in the last case too.
  const [only, ...more] = button_colors;
  return (
    <Button
      text={text}
      type={only ? 'default' : 'primary-linear-gradient'}
      gradientColors={more.length ? button_colors : undefined}
      textProps={{ size: '15', weight: '700', style: { color: text_color || colors.white } }}
      radius={radius.$12}
      onPress={() => leaveByActions(dp_actions)}
      style={[styles.button, !!only && { backgroundColor: only }]}
    />
  );
}

/** Renders a block of a notice, or nothing if its content is missing. */
export function NoticeItemView({ block, lineNumber, sectionTopGap }: NoticeLine) {
  const { type, text = '', image_url, video_url, dp_actions } = block;
  if (type === 'image' && image_url) return <Picture uri={image_url} dp_actions={dp_actions} />;
  if (type === 'video' && video_url) {
    // Both spellings of the field are accepted, and cover_url wins if both are filled.
    return <Video uri={video_url} cover={block.cover_url || block.coverUrl} />;
  }
  if (type === 'button' && dp_actions?.length) return <ActionButton {...block} />;
  // Drops blocks of unknown types as well as those that failed a check above, so what follows
  // handles text alone.
  if (type !== 'text') return null;
  return (
    <View style={sectionTopGap && styles.apart}>
      {lineNumber ? <NumberedRow lineNumber={lineNumber} text={text} /> : <PlainLine {...block} />}
    </View>
  );
}

const styles = StyleSheet.create({
  picture: {
    overflow: 'hidden',
    width: '100%',
    borderRadius: radius.$8,
    backgroundColor: colors.palette.neutral150,
  },
  video: { width: '100%', height: 180 * scale, borderRadius: radius.$8 },
  button: { width: '100%', height: 44 * scale },
  apart: { marginTop: 8 },
  pressed: { opacity: 0.8 },
});
