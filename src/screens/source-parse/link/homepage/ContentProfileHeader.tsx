/*
 * Shows how many works there are and how many are selected, with the actions on the selection.
 * Copying, exporting and selecting all go straight to the controller, while saving covers or media
 * passes through the download animation, starting from the point of the tap.
 */
import { observer } from 'mobx-react-lite';
import type { GestureResponderEvent } from 'react-native';
import { Text } from '@/components';
import { colors } from '@/theme';
import {
  type BulkHeaderProps,
  ResultHeader,
  SmallActions,
  WideAction,
} from '../../frame/ResultHeader';
import type { SourceParseProfileItem } from '../../model/parseResult';
import { afterDownloadAnimation, pointOf } from '../../saving/saveFromTap';
import type { SourceParseMixProfileController } from './SourceParseMixProfileController';

interface Props extends BulkHeaderProps {
  works: SourceParseMixProfileController;
}

/** Shows the number of works, with actions for the selected ones. */
export const ContentProfileHeader = observer(({ works, ...page }: Props) => {
  const total = works.sourceList.length;
  if (!total) return null;
  // At zero the save button drops its number but stays enabled, and the controller asks the user
  // to select something.
  const chosen = works.selectedIndexList.length;

  /**
   * Saves the works that were selected at the tap, even if the selection changes during the
   * animation.
   */
  const save = (event: GestureResponderEvent, run: (works: SourceParseProfileItem[]) => void) => {
    // The getter builds a new array whenever the selection changes, so this reference stays as it
    // was at the tap.
    const { selectedWorks } = works;
    // An empty selection is passed as an empty array, not as undefined, so the default parameter
    // of the controller can't pick up works ticked during the animation.
    afterDownloadAnimation(pointOf(event), () => run(selectedWorks), total);
  };
  // Copy and export handlers are bound and take no arguments, so they are passed as they are. The
  // download handlers take works first and would receive the event instead, hence the wrapper.
  return (
    <ResultHeader
      {...page}
      middle={
        <Text
          text={`共 ${total} 个，选中 ${chosen} 个`}
          size="12"
          style={{ color: colors.textDim }}
        />
      }
    >
      <SmallActions
        onLinks={works.didCopyLinkButtonClicked}
        onTexts={works.didCopyTextButtonClicked}
        onCovers={(event) => save(event, works.didDownloadPosterButtonClicked)}
        onExport={works.didExportExcelButtonClicked}
      />
      <WideAction
        flex={78}
        type="info"
        icon={works.isSelectedAll ? 'check_blue' : 'uncheck'}
        text="全选"
        enableHaptics={false}
        onPress={works.didSelectAllPress}
      />
      <WideAction
        flex={110}
        type="primary-linear-gradient"
        text={chosen ? `保存（${chosen}）` : '保存'}
        onPress={(event) => save(event, works.didDownloadToAlbumButtonClicked)}
      />
    </ResultHeader>
  );
});
