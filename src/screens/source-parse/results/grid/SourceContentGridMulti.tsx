/*
 * Shows the items of one kind as selectable cells and carries out copying, saving and previewing
 * for them. The items come from the tab of that kind, while the caption, the cover and the sound
 * for videos are taken from the other tabs of the same result. An item is known by its index in
 * `items`: the selection stores indices, and saving and previewing look items up by them. The
 * container draws the frame and calls back into the functions here.
 */
import { observer } from 'mobx-react-lite';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { scale, spacing } from '@/theme';
import type { SourceInfoItem, SourceItem, SourceKind } from '../../model/parseResult';
import { findTab } from '../../model/sources';
import { copyLinks } from '../../saving/copySources';
import { pointOf, saveFromTap } from '../../saving/saveFromTap';
import { SourceParseSettingsStore } from '../../stores/SourceParseSettingsStore';
import { useSelection } from '../components/useSelection';
import type { SourcePreviewSource } from '../preview/SourcePreviewSource';
import { videoItemToSourcePreviewSource } from '../video/videoPreview';
import { MultiItemPicture } from './MultiItemPicture';
import { SourceContentGridImage } from './SourceContentGridImage';
import { SourceContentGridMultiContainer } from './SourceContentGridMultiContainer';
import { SourceContentGridMultiItem } from './SourceContentGridMultiItem';
import { SourceContentGridText } from './SourceContentGridText';
import { sections } from './section';

interface Props {
  multiSourceType: SourceKind;
  /** All tabs of the result. */
  sourceList: SourceInfoItem[];
  hideBottomTextCard?: boolean;
}

/**
 * One shared array, because `useSelection` compares lists by identity. A new empty array on each
 * render would count as a new list and reset the selection.
 */
const none: SourceItem[] = [];

/**
 * Keeps the order and length of `items`, so a cell's index is also its index in the preview.
 * Anything but an image is treated as a video, which holds because cells of other kinds cannot be
 * opened.
 */
function previewEntries(
  kind: SourceKind,
  items: SourceItem[],
  title: string,
  audio?: SourceItem,
): SourcePreviewSource[] {
  if (kind === 'image') {
    return items.map(({ image_url, headers }) => ({
      uri: image_url ?? '',
      title,
      mediaType: 'image',
      headers,
    }));
  }
  // Read when a cell is tapped, so the preview follows the setting of that moment.
  const { autoSelectBestQuality } = SourceParseSettingsStore.shared();
  const sound = { tabAudioUrl: audio?.audio_url, tabAudioHeaders: audio?.headers };
  return items.map((item) =>
    videoItemToSourcePreviewSource(item, { title, ...sound, autoSelectBestQuality }),
  );
}

/** Several items of one kind, to be selected, previewed, copied and saved. */
export const SourceContentGridMulti = observer((props: Props) => {
  const { multiSourceType: kind, sourceList, hideBottomTextCard = false } = props;
  const { heading, fileTitle, lineForGridItem, describe } = sections[kind];
  const tab = findTab(sourceList, kind);
  const items = tab?.source_list ?? none;
  const captionSource = findTab(sourceList, 'text')?.source_list?.[0];
  const caption = captionSource?.text;
  const imageTab = findTab(sourceList, 'image');
  const images = imageTab?.source_list ?? none;
  // Everything starts out selected, so saving without a further tap takes the whole list.
  const selection = useSelection(items, 'all');
  const { indices } = selection;

  function copy(copied: SourceItem[]) {
    // Nothing is reported unless `copyLinks` returns a truthy result. Copying all links sends one
    // event, not one per item.
    if (!copyLinks(copied.map(lineForGridItem))) return;
    UmengHelper.onEvent(UmengEventId.EventClickCopyUrl, { media_kind: kind });
  }

  function save(event: GestureResponderEvent) {
    // The empty selection is checked first, so a text section asks for a selection before it
    // points to copying. Neither case reports an event or starts a download.
    if (!indices.length) return showToast('请选择要保存的素材');
    if (kind === 'text') return showToast('文案请使用复制');
    const count = indices.length;
    UmengHelper.onEvent(UmengEventId.EventAddedDownloadPage, { media_kind: kind, count });
    // `||` also skips an empty caption, which `??` would keep as the title.
    const title = caption || tab?.title || fileTitle;
    // The indices are in the order of selection and belong to the hook's state, so a copy is
    // sorted back into list order. The numbering counts the selected items, not their places in
    // the list: indices 4, 0 and 2 save items 0, 2 and 4 with the endings _1, _2 and _3. Without
    // the comparator, 10 would sort before 2.
    const options = [...indices]
      .sort((a, b) => a - b)
      .map((index, place) => describe(items[index]!, `${title}_${place + 1}`));
    saveFromTap(pointOf(event), options);
  }

  function preview(activeIndex: number) {
    const audio = findTab(sourceList, 'audio')?.source_list?.[0];
    // The preview gets the whole list, whatever is selected, so that `activeIndex` fits.
    const list = previewEntries(kind, items, caption || fileTitle, audio);
    navigate('SourcePreview', { activeIndex, sourceList: list });
  }

  const hasPreview = kind === 'video' || kind === 'image';
  const hasText = !hideBottomTextCard && !!captionSource;
  // The first image serves as the cover. For videos it is left out when there are several images,
  // because those get a section of their own on the page.
  const cover = kind !== 'video' || images.length <= 1 ? images[0] : undefined;
  return (
    <View style={styles.section}>
      <SourceContentGridMultiContainer
        headerTitle={heading}
        selectStatus={selection.isFull ? 'all' : indices.length ? 'part' : 'none'}
        data={items}
        onSave={save}
        onSelectAllPress={selection.toggleAll}
        onCopyAllLinksPress={() => copy(items)}
        renderItem={({ item, index, style }) => (
          <SourceContentGridMultiItem
            style={style}
            index={index}
            selected={indices.includes(index)}
            onSelectChange={() => selection.toggle(index)}
            onPress={hasPreview ? () => preview(index) : undefined}
            onCopyLinkPress={() => copy([item])}
          >
            <MultiItemPicture kind={kind} item={item} />
          </SourceContentGridMultiItem>
        )}
      />
      {(hasText || cover) && (
        <View style={styles.row}>
          {hasText && captionSource && <SourceContentGridText data={captionSource} height={136} />}
          <View style={styles.column}>
            {cover && (
              <SourceContentGridImage
                data={cover}
                sourceTitle={caption || imageTab?.title || '图集下载'}
              />
            )}
          </View>
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  section: { gap: spacing.$14 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: spacing.$8 },
  column: { width: 146 * scale },
});
