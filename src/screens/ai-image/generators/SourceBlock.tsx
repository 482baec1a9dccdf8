/*
 * Lets the user supply the source of a generator, as a pasted link or a picture from the album.
 * Link, picture and active tab live in generator.form, where draftOf finds them; the only local
 * state is whether the picker is open. The album button first awaits mayPickPhoto and then opens
 * the picker, which stores the picture in the form. Focusing the screen also reloads the dubbing
 * configuration in the background.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AutoImage, Button, LinkPane, SourceCard } from '@/components';
import { paste } from '@/services/clipboard';
import { mayPickPhoto } from '@/services/permissions/album';
import { quietly } from '@/services/quietly';
import { radius, spacing } from '@/theme';
import {
  IMG_BAOKUANFENGMIAN_TAB_IMAGE_OFF,
  IMG_BAOKUANFENGMIAN_TAB_IMAGE_ON,
  IMG_BAOKUANFENGMIAN_TAB_LINK_OFF,
  IMG_BAOKUANFENGMIAN_TAB_LINK_ON,
  IMG_VIDEO_GRID_ICON_PHOTO,
} from '@/theme/pictures';
import { ChosenImage, ImagePicker } from './chosenImage';
import type { Generator } from './Generator';

/**
 * The order matters: form.sourceTab is used as an index into this list, so 0 highlights the link
 * tab and 1 the image tab.
 */
const tabs = [
  { name: '作品链接', on: IMG_BAOKUANFENGMIAN_TAB_LINK_ON, off: IMG_BAOKUANFENGMIAN_TAB_LINK_OFF },
  {
    name: '上传图片',
    on: IMG_BAOKUANFENGMIAN_TAB_IMAGE_ON,
    off: IMG_BAOKUANFENGMIAN_TAB_IMAGE_OFF,
  },
];

/** Imported dynamically, because nothing visible here needs the dubbing code. */
const reloadDubbingConfig = () =>
  quietly(
    import('@/screens/dubbing').then((dubbing) =>
      dubbing.DubbingRecognizeController.shared().loadPageConfig(),
    ),
  );

interface Props {
  generator: Generator;
  topImageUrl: string;
  imageHint: string;
  /** Enables the tab for links. Without it, the album is the only source. */
  linkHint?: string;
  disabled?: boolean;
}

/** Input for a link or a picture from the album, below the tool's banner. */
export const SourceBlock = observer(
  ({ generator, topImageUrl, imageHint, linkHint, ...props }: Props) => {
    const { form } = generator;
    // Locks the link pane and the import button while the generator works or the caller has work
    // of its own running.
    const formBusy = generator.isBusy || props.disabled;
    const [isPicking, setPicking] = useState(false);
    const width = useWindowDimensions().width - 2 * spacing.page;
    // The callback is defined at module level, so its identity is stable and the effect runs on
    // focus rather than after every render.
    useFocusEffect(reloadDubbingConfig);

    // A refusal gives false and leaves the picker closed.
    const handlePressAlbumImport = async () => setPicking(await mayPickPhoto());

    // A paste that yields null or undefined keeps the current link. The import button disappears
    // once a picture is chosen, so a new choice first needs the old picture cleared.
    return (
      <>
        <AutoImage source={{ uri: topImageUrl }} maxWidth={width} />
        <SourceCard
          tabBar={
            linkHint ? { tabs, activeIndex: form.sourceTab, onPress: form.setSourceTab } : undefined
          }
        >
          {linkHint && form.isLinkTab ? (
            <LinkPane
              link={form.link}
              hint={linkHint}
              disabled={formBusy}
              onPaste={async () => form.setLink((await paste(false)) ?? form.link)}
              onClear={() => form.setLink('')}
            />
          ) : (
            <View style={styles.imagePane}>
              <ChosenImage generator={generator} hint={imageHint} />
              {!form.image && (
                <Button
                  type="info"
                  text="从相册导入"
                  textProps={{ size: '14', weight: '500' }}
                  LeftActionComponent={
                    <Image source={IMG_VIDEO_GRID_ICON_PHOTO} style={styles.albumIcon} />
                  }
                  disabled={formBusy}
                  style={styles.albumButton}
                  onPress={handlePressAlbumImport}
                />
              )}
            </View>
          )}
        </SourceCard>
        <ImagePicker generator={generator} visible={isPicking} onClose={() => setPicking(false)} />
      </>
    );
  },
);

const styles = StyleSheet.create({
  imagePane: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.$4 },
  albumButton: { width: 180, height: 40, marginVertical: spacing.$6, borderRadius: radius.$10 },
  albumIcon: { width: 22, height: 22 },
});
