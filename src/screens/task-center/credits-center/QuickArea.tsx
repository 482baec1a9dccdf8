/*
 * Lays out the entrance cards of the config in a grid of three columns, each a picture that runs
 * its deep link actions and carries a badge with the remaining count. Nothing is drawn until the
 * config has cards.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { getImageRatioFromUri, ImageButton, Text } from '@/components';
import { DeepLinkControllerStatic, titleOfActions } from '@/services/deepLinks';
import { colors, radius, spacing, windowWidth } from '@/theme';
import { look, taskColors } from '../components/look';
import { remainingOf } from '../model/RepeatableTask';
import { CreditsCenterController } from './CreditsCenterController';

/**
 * Takes off both page margins and the two gaps between three cells. Rounding down keeps the third
 * cell from wrapping: 328 points left give 109, not 109.33.
 */
const CELL_WIDTH = Math.floor((windowWidth - 2 * spacing.page - 2 * spacing.$8) / 3);

/**
 * Draws nothing at 0. 99 is shown as it is, while 100 becomes 99+, which keeps the badge small.
 */
const Badge = ({ number }: { number: number }) =>
  number > 0 && (
    <View style={styles.badge}>
      <Text text={number > 99 ? '99+' : number} size="11" weight="700" style={look.white} />
    </View>
  );

export const QuickArea = observer(() => {
  const cards = CreditsCenterController.shared().entranceConfig?.card_info?.list;
  if (!cards?.length) return null;
  return (
    <View style={styles.grid}>
      {cards.map((card, index) => {
        // The URL may carry the picture's ratio; without one the cell is square.
        const uri = card.entrance_gift_card_config?.image;
        return (
          <ImageButton
            // biome-ignore lint/suspicious/noArrayIndexKey: several entries may be of one type
            key={index}
            testID={`quick-entry-${card.task_type}`}
            source={{ uri }}
            accessibilityLabel={titleOfActions(card.dp_actions)}
            width={CELL_WIDTH}
            height={CELL_WIDTH / (getImageRatioFromUri(uri) ?? 1)}
            imageStyle={styles.picture}
            activeOpacity={0.8}
            onPress={() => DeepLinkControllerStatic.doActions(card.dp_actions)}
          >
            <Badge number={remainingOf(card)} />
          </ImageButton>
        );
      })}
    </View>
  );
});

/**
 * The badge hangs over the picture's corner through its negative offsets. Its minWidth equals its
 * height, so a single digit doesn't make it narrower than tall.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.$8 },
  picture: { borderRadius: radius.$16 },
  badge: {
    position: 'absolute',
    top: -4,
    right: -3,
    height: 20,
    minWidth: 20,
    paddingHorizontal: spacing.$4,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: colors.white,
    borderRadius: radius.$10,
    backgroundColor: taskColors.red,
  },
});
