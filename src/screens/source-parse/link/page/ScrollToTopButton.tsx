/*
 * Draws a floating round button over the page, and leaves the scrolling to its parent.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { ImageButton } from '@/components';
import { IMG_SOURCE_PARSE_TO_TOP_BUTTON } from '@/theme/pictures';
import type { SourceParseMixController } from '../mix/SourceParseMixController';

interface Props {
  mixController: SourceParseMixController;
  visible: boolean;
  onPress: () => void;
}

export const ScrollToTopButton = observer(({ mixController, visible, onPress }: Props) => {
  // A post gets no button however far the page is scrolled; works of either kind are required.
  if (!visible || !mixController.hasHomepage) return null;
  return (
    <ImageButton
      source={IMG_SOURCE_PARSE_TO_TOP_BUTTON}
      accessibilityLabel="回到顶部"
      width={42}
      height={42}
      style={styles.button}
      onPress={onPress}
    />
  );
});

/**
 * The radius is half of the 42 point size, which makes a circle.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: 8,
    bottom: 55,
    borderRadius: 21,
    boxShadow: '0px 2px 12px 0px rgba(0, 0, 0, 0.12)',
  },
});
