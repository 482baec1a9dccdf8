/*
 * Draws round voice avatars, plain or inside a gradient ring, with an optional tag over the lower
 * edge. The exported components choose the ring and the tag, while `Face`, `HeadTag` and
 * `RingedFace` do the shared drawing. Sizes are passed down from the outer diameter, so a ring
 * makes the picture smaller and not the avatar larger.
 */
import type { ReactNode } from 'react';
import {
  Image,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { AutoImage } from '@/components';
import { Gradient } from '@/platform/views';
import { colors } from '@/theme';
import { IMG_TAG_CLONE_1 } from '@/theme/pictures';
import type { VoiceInfo } from '../model/types';

interface AvatarProps {
  data?: VoiceInfo;
  size: number;
  style?: StyleProp<ViewStyle>;
}

interface TagProps {
  tagHeight?: number;
  /** Distance from the circle's lower edge. Negative values place the tag below it. */
  tagBottom?: number;
}

const circle = (size: number) => ({ width: size, height: size, borderRadius: size / 2 });

/**
 * Without a picture the circle's background colour remains as a placeholder.
 */
const Face = ({ data, size }: AvatarProps) => (
  <Image
    source={data?.voice_avatar ? { uri: data.voice_avatar } : undefined}
    style={[styles.face, circle(size)]}
  />
);

/**
 * Renders nothing if the voice has no tag icon. The height is an upper limit, and the width is
 * left to `AutoImage`.
 */
function HeadTag({ data, tagHeight, tagBottom }: TagProps & { data?: VoiceInfo }) {
  const uri = data?.voice_head_tag_icon;
  if (!uri) return null;
  const place = [styles.tag, { bottom: tagBottom }];
  return <AutoImage source={{ uri }} maxHeight={tagHeight} style={place} />;
}

interface RingProps extends AvatarProps {
  ring: { colors: string[]; locations?: number[] };
  children: ReactNode;
}

/**
 * Stacks three circles: for size 50 the gradient is 50 wide, the white disc 46 and the picture 42,
 * which leaves a ring of 2 and a white gap of 2. `children` come last, so the tag is painted above
 * the picture.
 */
const RingedFace = ({ data, size, style, ring, children }: RingProps) => (
  <View style={[styles.centred, circle(size), style]}>
    <Gradient {...ring} style={[StyleSheet.absoluteFill, circle(size)]} />
    <View style={[styles.centred, styles.disc, circle(size - 4)]}>
      <Face data={data} size={size - 8} />
    </View>
    {children}
  </View>
);

/** Avatar of a catalogue voice, for lists. */
export const AnchorAvatar = ({
  data,
  size = 50,
  tagHeight = 15,
  tagBottom = -8,
}: Partial<AvatarProps> & TagProps) => (
  <View style={styles.centred}>
    <Face data={data} size={size} />
    <HeadTag data={data} tagHeight={tagHeight} tagBottom={tagBottom} />
  </View>
);

/** Avatar of a catalogue voice with a blue ring. */
export const AnchorAvatarSystem = ({
  tagHeight = 20,
  tagBottom = 8,
  ...avatar
}: AvatarProps & TagProps) => (
  <RingedFace
    {...avatar}
    ring={{ colors: ['#3D8AFFCC', '#3D8AFF80'], locations: [0.1057, 0.4249] }}
  >
    <HeadTag data={avatar.data} tagHeight={tagHeight} tagBottom={tagBottom} />
  </RingedFace>
);

/**
 * A given `tagStyle` replaces the default instead of extending it, so it has to bring its own size
 * and offset.
 */
export const AnchorAvatarClone = ({
  tagStyle = styles.cloneTag,
  ...avatar
}: AvatarProps & { tagStyle?: StyleProp<ImageStyle> }) => (
  <RingedFace {...avatar} ring={{ colors: ['#D88AFF', '#2C25FF'] }}>
    <Image source={IMG_TAG_CLONE_1} resizeMode="contain" style={[styles.tag, tagStyle]} />
  </RingedFace>
);

/**
 * The tag is positioned absolutely, so it doesn't move the picture. Without a left or right offset
 * it is centred horizontally by its parent's `centred` style.
 */
const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  face: { backgroundColor: colors.background },
  disc: { backgroundColor: colors.white },
  tag: { position: 'absolute' },
  cloneTag: { width: 122 / 3, height: 16, bottom: -6 },
});
