import { useEffect, useRef, useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { CloseCircle, Modal, Pager, useSafeSheetBottom } from '@/components';
import { videoPlayerEvent } from '@/media/player';
import { colors, radius, spacing } from '@/theme';
import { IMG_SOURCE_PARSE_PREVIEW_BG, IMG_SOURCE_PARSE_PREVIEW_SLOGAN } from '@/theme/pictures';
import { ColorfulTabBar } from '../guide/tab-bar/ColorfulTabBar';
import type { SourceInfoItem } from '../model/parseResult';
import { findTab, getMergeableAudioUriFromInfoList } from '../model/sources';
import { runPendingLeave, whileSheetShows } from '../stores/leavePreview';
import { TabItemContent } from './TabItemContent';

/** Guides lie on the tabs, not in a result. */
const shownKinds = new Set(['video', 'audio', 'image', 'text', 'notice', 'support_platforms']);

interface Props {
  visible: boolean;
  infoList: SourceInfoItem[];
  onClose(): void;
}

/** The result of one post, tab by tab. */
export function SourceParseInfoPreviewSheet({ visible, infoList, onClose: close }: Props) {
  const isVisible = visible && infoList.length > 0;
  // A caller may empty the list on closing, while the sheet is still on its way out.
  const shown = useRef(infoList);
  if (isVisible) shown.current = infoList;
  const list = shown.current;
  const [selected, setSelected] = useState(0);
  const { width, height } = useWindowDimensions();
  const paddingBottom = useSafeSheetBottom();
  const k = Math.max(1, width / 375);

  useEffect(() => (isVisible ? whileSheetShows(close) : undefined), [isVisible, close]);

  // A sheet on its way out keeps the page that the user looks at.
  useEffect(() => {
    if (isVisible) setSelected(0);
  }, [list, isVisible]);

  function turnTo(index: number) {
    videoPlayerEvent.pause();
    setSelected(index);
  }

  const shared = {
    sourceTitle: findTab(list, 'text')?.source_list?.[0]?.text,
    mergeableAudioUri: getMergeableAudioUriFromInfoList(list),
    hideDownloadAddAnim: true,
  };
  const corners = { borderTopLeftRadius: 16 * k, borderTopRightRadius: 16 * k };
  return (
    <Modal
      isVisible={isVisible}
      model="sheet"
      onBackdropPress={close}
      onModalHide={runPendingLeave}
    >
      <View style={[styles.sheet, corners, { height: Math.min(496 * k, height - 140) }]}>
        <Image source={IMG_SOURCE_PARSE_PREVIEW_BG} style={styles.ground} />
        <Image source={IMG_SOURCE_PARSE_PREVIEW_SLOGAN} style={{ width: '100%', height: 79 * k }} />
        <View style={[styles.panel, { paddingTop: 12 * k, paddingBottom }]}>
          <ColorfulTabBar
            tabs={list.map(({ title }) => title)}
            selectedIndex={selected}
            onTabPress={turnTo}
          />
          <Pager index={selected} style={styles.pages}>
            {list.map((item, index) =>
              shownKinds.has(item.info_type) ? (
                <TabItemContent key={String(index)} {...shared} data={item} />
              ) : null,
            )}
          </Pager>
        </View>
        <CloseCircle scale={k} style={{ top: 10 * k, right: 10 * k }} onPress={close} />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  sheet: { overflow: 'hidden', backgroundColor: colors.white },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  panel: {
    flex: 1,
    gap: spacing.$4,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
  pages: { flex: 1 },
});
