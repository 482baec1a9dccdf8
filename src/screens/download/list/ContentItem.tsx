/*
 * Draws one download as a card: thumbnail, title with status, and an action in the upper row, with
 * the footer buttons below. The card keeps no state; it asks the shared controller whether its
 * task is selected and hands the controller's handlers down. The parts call these with the task or
 * its uid, so a tap goes from a part straight to the controller and never through the list.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { DownloadController } from '../manager/DownloadController';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';
import { ContentItemAction } from './ContentItemAction';
import { ContentItemFooter } from './ContentItemFooter';
import { ContentItemStatusSection } from './ContentItemStatusSection';
import { ContentItemThumbnail } from './ContentItemThumbnail';

interface Props {
  item: DownloadTaskStore;
  /**
   * Swaps the action icon for a radio button. The footer is drawn in both modes.
   */
  isEditing: boolean;
}

/**
 * A task in the list. Its parts are observers, so that a change of the progress only renders the
 * part that shows it.
 */
export const ContentItem = observer(({ item, isEditing }: Props) => {
  // The handlers are passed on as bare references, not wrapped in arrow functions, so each one
  // that uses `this` has to be bound to the controller.
  const controller = DownloadController.shared();
  // Looked up once, so that the border, the radio button and the footer buttons agree. The
  // highlight doesn't depend on `isEditing`: a uid left in `selected` keeps its card tinted after
  // editing has ended.
  const isSelected = controller.selected.has(item.uid);
  return (
    <View testID="download" style={[styles.card, isSelected && styles.selected]}>
      <View style={styles.row}>
        <ContentItemThumbnail item={item} />
        <View style={styles.middle}>
          <Text text={item.title} size="14" weight="500" numberOfLines={1} ellipsizeMode="tail" />
          <ContentItemStatusSection
            item={item}
            didItemFailReasonButtonClicked={controller.didItemFailReasonButtonClicked}
          />
        </View>
        <ContentItemAction
          item={item}
          isEditing={isEditing}
          isSelected={isSelected}
          onSelectedChange={controller.selectedChange}
          didItemCancelPendingButtonClicked={controller.didItemCancelPendingButtonClicked}
        />
      </View>
      <ContentItemFooter
        item={item}
        footerButtonStyle={isSelected && styles.selectedButton}
        didItemRemoveButtonClicked={controller.didItemRemoveButtonClicked}
        didItemShareButtonClicked={controller.didItemShareButtonClicked}
        didItemModifyMD5ButtonClicked={controller.didItemModifyMD5ButtonClicked}
        didItemMoreButtonClicked={controller.didItemMoreButtonClicked}
        didItemFeedbackButtonClicked={controller.didItemFeedbackButtonClicked}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    gap: spacing.$10,
    marginHorizontal: spacing.$12,
    // A margin instead of separators, because these render again with every batch of rows.
    marginBottom: spacing.$10,
    padding: spacing.$10,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  selected: { borderColor: colors.tint, backgroundColor: colors.tint10 },
  selectedButton: { backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$10 },
  middle: { flex: 1, minWidth: 0, gap: spacing.$6 },
});
