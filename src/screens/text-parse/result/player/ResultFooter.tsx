/*
 * Puts a handle above the tool bar and the player, and keeps the expanded state in the shared
 * preferences. Collapsing removes both from the tree instead of hiding them, so the player
 * unmounts and is created anew on expanding.
 */
import { observer } from 'mobx-react-lite';
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ImageButton } from '@/components';
import { colors } from '@/theme';
import { IMG_TEXT_PARSE_HANDLE_COLLAPSED, IMG_TEXT_PARSE_HANDLE_EXPANDED } from '@/theme/pictures';
import { ToolBar } from '../export/ToolBar';
import { ResultPreferences } from '../store/ResultPreferences';
import { AudioPlayer, type AudioPlayerProps } from './AudioPlayer';

const HANDLE_HEIGHT = 20;

/** Tool bar and player of a text tab, which can be collapsed. */
export const ResultFooter = observer((props: AudioPlayerProps) => {
  const { footerExpanded, toggleFooterExpanded } = ResultPreferences.shared();
  // `||` also replaces an inset of 0, so devices without a bottom inset get 8, while an inset of
  // 34 stays 34.
  const paddingBottom = useSafeAreaInsets().bottom || 8;

  function toggle() {
    // Applies to the next layout change, so it has to come before the toggle.
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    toggleFooterExpanded();
  }

  return (
    <View style={styles.footer}>
      <ImageButton
        source={footerExpanded ? IMG_TEXT_PARSE_HANDLE_EXPANDED : IMG_TEXT_PARSE_HANDLE_COLLAPSED}
        width={52}
        height={HANDLE_HEIGHT}
        accessibilityLabel={footerExpanded ? '收起播放器' : '展开播放器'}
        style={styles.handle}
        onPress={toggle}
      />
      <View style={[styles.bar, { paddingBottom }]}>
        {footerExpanded && (
          <>
            <ToolBar />
            <AudioPlayer {...props} />
          </>
        )}
      </View>
    </View>
  );
});

/**
 * The negative margin lifts the handle over the content above. With 'box-none', touches beside the
 * handle still reach that content.
 */
const styles = StyleSheet.create({
  footer: { marginTop: -HANDLE_HEIGHT, pointerEvents: 'box-none' },
  handle: { zIndex: 1, alignSelf: 'center' },
  bar: { backgroundColor: colors.white, boxShadow: `0 -2px 10px ${colors.palette.overlay10}` },
});
