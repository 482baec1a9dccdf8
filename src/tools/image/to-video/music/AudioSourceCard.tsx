/*
 * Card for the background music, in one of three states: a spinner while sound is extracted from a
 * video, two import buttons without music, or a player with actions for trimming and removing. All
 * of them follow from the observable `Music`, so an import needs no callback to this card: once
 * `Music` has a source, the observer renders the player. Only the visibility of the video picker
 * is local.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import {
  ActivityIndicator,
  Image,
  type ImageSourcePropType,
  StyleSheet,
  TouchableOpacity,
  View,
} from 'react-native';
import { PressableIcon, Text } from '@/components';
import { MediaPicker } from '@/media/picker';
import { colors, radius, spacing } from '@/theme';
import {
  IMG_VIDEO_GRID_ICON_BG,
  IMG_VIDEO_GRID_ICON_FOLDER,
  IMG_VIDEO_GRID_ICON_MUSIC,
  IMG_VIDEO_GRID_ICON_PHOTO,
  IMG_VIDEO_GRID_ICON_SHEAR,
} from '@/theme/pictures';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import type { Music } from './Music';
import { MusicPlayer } from './MusicPlayer';
import { MusicTrimSheet } from './MusicTrimSheet';

interface ImportButtonProps {
  text: string;
  picture: ImageSourcePropType;
  /**
   * May return a promise, as picking a file does; the result is ignored.
   */
  onPress(): unknown;
}

/**
 * Shared by the three states, so that the card keeps its title and icon while its content changes.
 */
const heading = { title: '背景音乐', icon: IMG_VIDEO_GRID_ICON_MUSIC };

/**
 * The wrapper around `onPress` keeps the press event from reaching the handler as an argument.
 */
const ImportButton = ({ text, picture, onPress }: ImportButtonProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    onPress={() => onPress()}
    style={[styles.line, styles.import]}
  >
    <Image source={picture} style={styles.picture} />
    <Text text={text} size="14" weight="500" />
  </TouchableOpacity>
);

/**
 * Needs no observer, since it only calls methods of `music` and reads nothing observable.
 * `pickFile` can be passed bare because `Music` binds its methods.
 */
function NoMusic({ music }: { music: Music }) {
  const [isPicking, setPicking] = useState(false);
  // The picker hands over a list of which only the first video is used; an empty list starts
  // nothing.
  return (
    <ToolCard
      {...heading}
      accessory={<Text text="可选" size="12" style={[controlStyles.dim, styles.tag]} />}
    >
      <View style={controlStyles.centered}>
        <Image source={IMG_VIDEO_GRID_ICON_BG} resizeMode="contain" style={styles.illustration} />
        <Text text="导入自己的背景音乐" size="13" style={controlStyles.dim} />
      </View>
      <View style={styles.line}>
        <ImportButton
          text="从相册导入"
          picture={IMG_VIDEO_GRID_ICON_PHOTO}
          onPress={() => setPicking(true)}
        />
        <ImportButton
          text="从文件导入"
          picture={IMG_VIDEO_GRID_ICON_FOLDER}
          onPress={music.pickFile}
        />
      </View>
      <MediaPicker
        visible={isPicking}
        assetType="Videos"
        onSelect={([video]) => video && music.extractAudioFromVideo(video.uri, video.filename)}
        onClose={() => setPicking(false)}
      />
    </ToolCard>
  );
}

export const AudioSourceCard = observer(({ music }: { music: Music }) => {
  const { audioSource, preview } = music;
  // Checked before the source, because no source is set until the extraction has succeeded; in the
  // other order the import buttons would show meanwhile and allow a second import.
  if (music.extracting) {
    return (
      <ToolCard {...heading}>
        <View style={[styles.line, styles.waiting]}>
          <ActivityIndicator color={colors.tint} />
          <Text text="正在提取音频..." size="14" style={controlStyles.dim} />
        </View>
      </ToolCard>
    );
  }
  if (!audioSource) return <NoMusic music={music} />;
  // Trimming waits until the sound is loaded: without a confirmed range, `openTrim` takes the end
  // from the player's duration. Removing is possible at once, even if the sound never loads.
  const actions = (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel="音效调节"
        disabled={!preview.isLoaded}
        hitSlop={8}
        onPress={music.openTrim}
        style={[styles.trim, !preview.isLoaded && controlStyles.disabled]}
      >
        <Image source={IMG_VIDEO_GRID_ICON_SHEAR} style={styles.picture} />
      </TouchableOpacity>
      <PressableIcon
        icon="delete_1"
        size={20}
        color={colors.error}
        hitSlop={8}
        accessibilityLabel="移除音乐"
        onPress={music.remove}
      />
    </>
  );
  return (
    <ToolCard {...heading} accessory={actions}>
      <MusicPlayer music={music} />
      <Text text={audioSource.name} size="12" numberOfLines={1} style={controlStyles.label} />
      <MusicTrimSheet music={music} />
    </ToolCard>
  );
});

/**
 * The fixed height of the waiting row keeps the card from collapsing to the size of the spinner.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.$8 },
  import: { flex: 1, height: 40, borderRadius: radius.$8, backgroundColor: colors.fill },
  picture: { width: 20, height: 20 },
  illustration: { width: 48, height: 48 },
  tag: {
    paddingHorizontal: spacing.$8,
    paddingVertical: spacing.$2,
    borderRadius: radius.$4,
    backgroundColor: colors.fill,
  },
  waiting: { height: 54 },
  trim: { marginRight: spacing.$12 },
});
