/*
 * Lets the user fill a `SoundList` from the album or from files. What shows depends on the list: a
 * spinner while clips load, a panel with two sources when it is empty, and otherwise just the
 * sheet, which opens through `sounds.isMenuOpen`. Panel and sheet call the same two methods of the
 * list, but the sheet delays them until it is hidden.
 */
import { observer } from 'mobx-react-lite';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import {
  Button,
  Divider,
  Icon,
  Modal,
  PressableButton,
  Text,
  useAfterHiding,
  useSafeSheetBottom,
} from '@/components';
import { colors, radius, spacing } from '@/theme';
import { IMG_VIDEO_GRID_ICON_FOLDER, IMG_VIDEO_GRID_ICON_PHOTO } from '@/theme/pictures';
import type { ProbedClip } from '@/tools/common/clips/probedClip';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { Loading } from './Loading';
import type { SoundList } from './SoundList';

interface SoundSourcesProps<T extends ProbedClip> {
  sounds: SoundList<T>;
  /** Text of the empty list. */
  hint: string;
}

/** The ways to add sounds: a panel while the list is empty, and a menu afterwards. */
export const SoundSources = observer(
  <T extends ProbedClip>({ sounds, hint }: SoundSourcesProps<T>) => {
    // Loading wins over emptiness: while the first clips are being read, the list is still empty,
    // and the panel must not invite a second pick.
    const { isLoading, items } = sounds.clips;
    const paddingBottom = useSafeSheetBottom();
    // Keeps the chosen action until `onModalHide` runs it, so that a picker does not open while
    // the sheet still covers the screen.
    const afterMenu = useAfterHiding();
    const close = () => sounds.setMenuOpen(false);
    // An entry without an action, such as cancel, only closes the sheet.
    const entry = (text: string, action?: () => void) => (
      <Button
        text={text}
        onPress={() => {
          // Remember before closing, because the action has to be in place when the sheet reports
          // that it is hidden.
          if (action) afterMenu.remember(action);
          close();
        }}
        style={styles.entry}
      />
    );
    return (
      <>
        {isLoading && <Loading />}
        {!isLoading && !items.length && (
          <ToolCard style={styles.empty}>
            <Icon icon="edit_10" size={48} color={colors.tint} />
            <Text text="还没有添加音频" weight="600" />
            <Text text={hint} size="13" style={controlStyles.dim} />
            <View style={styles.sources}>
              <Source
                text="从相册选择"
                picture={IMG_VIDEO_GRID_ICON_PHOTO}
                onPress={sounds.openAlbum}
              />
              <Source
                text="从文件选择"
                picture={IMG_VIDEO_GRID_ICON_FOLDER}
                onPress={sounds.addFromFile}
              />
            </View>
          </ToolCard>
        )}
        <Modal
          isVisible={sounds.isMenuOpen}
          model="sheet"
          onBackdropPress={close}
          onModalHide={afterMenu.run}
        >
          <View style={[styles.menu, { paddingBottom }]}>
            <View style={styles.group}>
              {entry('从相册选择', sounds.openAlbum)}
              <Divider margin={0} />
              {entry('从文件选择', sounds.addFromFile)}
            </View>
            <View style={styles.group}>{entry('取消')}</View>
          </View>
        </Modal>
      </>
    );
  },
);

/**
 * Calls `onPress` without the press event, so the list's methods receive no argument they do not
 * expect. They can be passed detached because `SoundList` binds them with `autoBind`.
 */
const Source = (props: { text: string; picture: ImageSourcePropType; onPress(): void }) => (
  <PressableButton onPress={() => props.onPress()} style={[controlStyles.centered, styles.source]}>
    <Image source={props.picture} resizeMode="contain" style={styles.picture} />
    <Text text={props.text} size="14" weight="500" />
  </PressableButton>
);

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: spacing.$8, paddingTop: 32 },
  sources: { flexDirection: 'row', alignSelf: 'stretch', gap: spacing.$12, marginTop: spacing.$16 },
  source: {
    flex: 1,
    height: 92,
    gap: spacing.$8,
    borderRadius: radius.$12,
    backgroundColor: colors.fill,
  },
  picture: { width: 32, height: 32 },
  menu: { gap: spacing.$8, paddingHorizontal: spacing.$12 },
  group: { overflow: 'hidden', borderRadius: radius.$14, backgroundColor: colors.white },
  entry: { height: 54 },
});
