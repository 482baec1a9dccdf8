/*
 * Shows the effects and the cover as tiles, several of which can be on together. A tile with an
 * effect toggles it and is selected while the editor lists it. The one without an effect toggles
 * the cover instead and is selected while there is one. The component keeps no state, so the
 * editor alone decides what is highlighted.
 */
import { observer } from 'mobx-react-lite';
import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { colors } from '@/theme';
import {
  IMG_VIDEO_GRID_ICON_IMAGE,
  IMG_VIDEO_ORIGINAL_BLUR,
  IMG_VIDEO_ORIGINAL_BRIGHTNESS,
  IMG_VIDEO_ORIGINAL_HIGH_BITRATE,
  IMG_VIDEO_ORIGINAL_MD5,
  IMG_VIDEO_ORIGINAL_MIRROR,
  IMG_VIDEO_ORIGINAL_MUTE,
  IMG_VIDEO_ORIGINAL_REVERSE,
  IMG_VIDEO_ORIGINAL_SHARPEN,
  IMG_VIDEO_ORIGINAL_SMART_BORDER,
} from '@/theme/pictures';
import { OptionTiles } from '@/tools/common/controls/OptionTiles';
import type { Originality } from './Originality';
import type { Effect } from './originalJob';

/** The tile without an effect sets the cover. */
const TILES: { label: string; effect?: Effect; icon: ImageSourcePropType }[] = [
  { label: '封面', icon: IMG_VIDEO_GRID_ICON_IMAGE },
  { label: '倒放', effect: 'reverse', icon: IMG_VIDEO_ORIGINAL_REVERSE },
  { label: '镜像', effect: 'mirror', icon: IMG_VIDEO_ORIGINAL_MIRROR },
  { label: '提亮', effect: 'brighten', icon: IMG_VIDEO_ORIGINAL_BRIGHTNESS },
  { label: '锐化', effect: 'sharpen', icon: IMG_VIDEO_ORIGINAL_SHARPEN },
  { label: '模糊', effect: 'blur', icon: IMG_VIDEO_ORIGINAL_BLUR },
  { label: '随机特效', effect: 'random', icon: IMG_VIDEO_ORIGINAL_SMART_BORDER },
  { label: '静音', effect: 'mute', icon: IMG_VIDEO_ORIGINAL_MUTE },
  { label: '高码率', effect: 'highBitrate', icon: IMG_VIDEO_ORIGINAL_HIGH_BITRATE },
  { label: '修改MD5', effect: 'md5', icon: IMG_VIDEO_ORIGINAL_MD5 },
];

export const EffectTiles = observer(({ editor }: { editor: Originality }) => {
  const { cover } = editor;
  // Read during the render, because MobX doesn't track reads in callbacks that OptionTiles may
  // call later. The set spares a search through the effects for each tile.
  const [on, uri] = [new Set(editor.effects), cover?.uri];
  return (
    <OptionTiles
      options={TILES}
      columns={5}
      size={44}
      labelOf={({ label }) => label}
      isSelected={({ effect }) => (effect ? on.has(effect) : !!cover)}
      onSelect={({ effect }) => (effect ? editor.toggle(effect) : editor.toggleCover())}
      renderPicture={({ effect, icon }) =>
        !effect && uri ? (
          <Image source={{ uri }} style={styles.frame} />
        ) : (
          <Image source={icon} tintColor={effect ? undefined : colors.text} style={styles.icon} />
        )
      }
    />
  );
});

/**
 * The frame matches the tile size of 44 given above, so a chosen cover fills its tile, while the
 * icons keep a margin of 9 on each side if centred.
 */
const styles = StyleSheet.create({
  icon: { width: 26, height: 26 },
  frame: { width: 44, height: 44 },
});
