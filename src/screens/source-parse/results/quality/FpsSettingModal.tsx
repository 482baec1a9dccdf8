/*
 * Bottom sheet with two pages, one for choosing a quality and one that explains it. A choice stays
 * inside the sheet until the user confirms it, and the parent then receives its index. A link
 * leads to the settings screen, but navigation waits until the sheet is gone. The parent owns the
 * visibility, so the sheet asks to be closed and doesn't hide itself.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { Button, CloseCircle, ImageButton, Modal, Text, useSafeSheetBottom } from '@/components';
import { Gradient } from '@/platform/views';
import { navigate } from '@/services/navigation';
import { colors, radius, spacing } from '@/theme';
import {
  IMG_SOURCE_PARSE_FPS_SETTING_TITLE_1_OFF,
  IMG_SOURCE_PARSE_FPS_SETTING_TITLE_1_ON,
  IMG_SOURCE_PARSE_FPS_SETTING_TITLE_2_OFF,
  IMG_SOURCE_PARSE_FPS_SETTING_TITLE_2_ON,
} from '@/theme/pictures';
import { leavePreview } from '../../stores/leavePreview';
import { FpsExplanation } from './FpsExplanation';
import { FpsSettings, type FpsSettingsProps } from './FpsSettings';

/**
 * The position in this list is the page number: 0 shows the settings and any other number the
 * explanation.
 */
const titles = [
  {
    name: '画质设置',
    on: IMG_SOURCE_PARSE_FPS_SETTING_TITLE_1_ON,
    off: IMG_SOURCE_PARSE_FPS_SETTING_TITLE_1_OFF,
  },
  {
    name: '必看说明',
    on: IMG_SOURCE_PARSE_FPS_SETTING_TITLE_2_ON,
    off: IMG_SOURCE_PARSE_FPS_SETTING_TITLE_2_OFF,
  },
];

export interface FpsSettingModalProps extends Pick<FpsSettingsProps, 'fpsList'> {
  isVisible: boolean;
  /** Index of the quality that is selected when the sheet opens. */
  selected: number;
  /** Sound of the result, for qualities without one. */
  mergeableAudioUri?: string;
  /**
   * Called after onClose, with the index that was pending at the press.
   */
  onConfirmPress(index: number): void;
  onClose(): void;
}

/** Opens the settings once the sheet is hidden or unmounted. */
function useSettingsLink(close: () => void) {
  // A ref and not state, because the callback kept since the first render must still read the
  // current value, and changing it needs no new render.
  const isWanted = useRef(false);
  const openIfWanted = () => {
    if (!isWanted.current) return;
    // Cleared before navigating, so hiding and then unmounting opens the settings once.
    isWanted.current = false;
    leavePreview(() => navigate('Settings', { tabIndex: 0 }));
  };
  // Returns the function as the cleanup of the effect. This covers a parent that removes the sheet
  // on closing, in which case the hide event may not come.
  useEffect(() => openIfWanted, []);
  const press = () => {
    // Set before closing, since closing may hide or unmount the sheet and the callback then has to
    // find the wish.
    isWanted.current = true;
    close();
  };
  return { press, openIfWanted };
}

/** Sheet for choosing the quality of a video. */
export function FpsSettingModal(props: FpsSettingModalProps) {
  const { isVisible, selected, fpsList, mergeableAudioUri, onConfirmPress, onClose } = props;
  const [page, setPage] = useState(0);
  // The choice that is not confirmed yet.
  const [pending, setPending] = useState(selected);
  const settings = useSettingsLink(onClose);
  const paddingBottom = useSafeSheetBottom();
  // Leaves at least 200 of the window for the rest of the sheet and the space above. A window
  // height of 700 gives 500, and one of 900 gives the maximum of 591.
  const height = Math.min(591, useWindowDimensions().height - 200);

  // Drops a choice that was not confirmed. If 2 is in use and the user taps 0 and closes, the
  // sheet shows 2 when it opens again. A new value from the parent while the sheet is open also
  // replaces the choice.
  useEffect(() => {
    if (isVisible) setPending(selected);
  }, [isVisible, selected]);

  // The pending index belongs to this render, so closing first can't change what is reported.
  const confirm = () => {
    onClose();
    onConfirmPress(pending);
  };
  // The scroll view has the page as its key and is therefore mounted anew on switching, which
  // starts the other page at its top.
  return (
    <Modal
      model="sheet"
      isVisible={isVisible}
      onBackdropPress={onClose}
      onModalHide={settings.openIfWanted}
    >
      <Gradient
        colors={['#E5EFFF', '#F8F8F8']}
        locations={[0, 0.41]}
        style={[styles.sheet, { paddingBottom }]}
      >
        <View style={styles.titles}>
          {titles.map(({ name, on, off }, index) => (
            <ImageButton
              key={name}
              accessibilityRole="tab"
              accessibilityLabel={name}
              accessibilityState={{ selected: index === page }}
              source={index === page ? on : off}
              width={87}
              height={36}
              onPress={() => setPage(index)}
            />
          ))}
        </View>
        <ScrollView
          key={page}
          showsVerticalScrollIndicator={false}
          style={[styles.page, { height }]}
          contentContainerStyle={styles.content}
        >
          {page ? (
            <FpsExplanation />
          ) : (
            <FpsSettings
              fpsList={fpsList}
              chosen={pending}
              onChoose={setPending}
              mergeableAudioUri={mergeableAudioUri}
            />
          )}
        </ScrollView>
        <TouchableOpacity
          accessibilityRole="link"
          accessibilityLabel="前往功能设置"
          onPress={settings.press}
          style={styles.link}
        >
          <Text text="更多转码、合并与素材选项，前往功能设置" size="12" style={styles.linkText} />
        </TouchableOpacity>
        <Button
          text="确定"
          type="primary-linear-gradient"
          textProps={{ weight: '700' }}
          radius={radius.$12}
          onPress={confirm}
          style={styles.confirm}
        />
        <CloseCircle onPress={onClose} />
      </Gradient>
    </Modal>
  );
}

/**
 * The page must not grow, because a scroll view does so by default and would not keep to the
 * computed height.
 */
const styles = StyleSheet.create({
  sheet: {
    overflow: 'hidden',
    paddingTop: spacing.$16,
    borderTopLeftRadius: radius.$20,
    borderTopRightRadius: radius.$20,
  },
  titles: {
    flexDirection: 'row',
    gap: spacing.$8,
    marginBottom: spacing.$12,
    marginHorizontal: spacing.page,
  },
  page: { flexGrow: 0 },
  content: { paddingHorizontal: spacing.page },
  link: { alignSelf: 'center', marginVertical: spacing.$12 },
  linkText: { color: colors.tint, textDecorationLine: 'underline' },
  confirm: { height: 43, marginHorizontal: spacing.page },
});
