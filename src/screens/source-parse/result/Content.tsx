/*
 * Picks the view for what a tab has found. The lists of three controllers are checked in a fixed
 * order, and the first that isn't empty wins: a single result, then a homepage's works, then its
 * pending works. With all three empty, nothing is drawn.
 */
import { observer } from 'mobx-react-lite';
import type { SourceParseProfileCateController } from '../categories/SourceParseProfileCateController';
import { SourceContentGrid } from '../grid/SourceContentGrid';
import type { SourceParseMixController } from '../mix/SourceParseMixController';
import { ContentProfilePending } from '../pending/ContentProfilePending';
import { ContentProfile } from '../profile/ContentProfile';
import { SourceParseSettingsStore } from '../SourceParseSettingsStore';
import { ContentSingle } from './ContentSingle';

interface Props {
  mixController: SourceParseMixController;
  profileCateController: SourceParseProfileCateController;
  height?: number;
  selectedIndex: number;
}

/** Whatever the last extraction of a tab has found. */
export const Content = observer((props: Props) => {
  // Leaves height and selectedIndex in page, which only ContentSingle receives.
  const { mixController, profileCateController, ...page } = props;
  const { singleController, profileController, profilePendingController } = mixController;
  const { sourceList, status } = singleController;
  const homepage = { mixController, profileCateController };

  if (sourceList.length) {
    // The grid needs both the setting and a status of exactly true. With the layout set to "grid"
    // but any other status, the result is still shown as pages.
    const isGrid = SourceParseSettingsStore.shared().sourceLayout === 'grid' && status === true;
    return isGrid ? (
      <SourceContentGrid sourceList={sourceList} />
    ) : (
      <ContentSingle mixController={mixController} {...page} />
    );
  }
  if (profileController.sourceList.length) return <ContentProfile {...homepage} />;
  if (profilePendingController.sourceList.length) return <ContentProfilePending {...homepage} />;
  return null;
});
