/*
 * Chooses the view for whichever child controller has sources, checking the post first, then
 * works, then waiting works. Both homepage views get the same footer for loading more, and a post
 * gets none.
 */
import { observer } from 'mobx-react-lite';
import { ContentSingle } from '../../results/ContentSingle';
import { SourceContentGrid } from '../../results/grid/SourceContentGrid';
import { SourceParseSettingsStore } from '../../stores/SourceParseSettingsStore';
import { ContentProfile } from '../homepage/ContentProfile';
import type { SourceParseMixController } from '../mix/SourceParseMixController';
import { ContentProfilePending } from '../pending/ContentProfilePending';
import { LoadMoreWorks } from './LoadMoreWorks';

interface Props {
  mixController: SourceParseMixController;
  /**
   * Undefined while a failure is explained, so the content is not bound to the rest of the page.
   */
  height?: number;
  selectedIndex: number;
}

/** Renders the result of the tab's last extraction. */
export const LinkResult = observer((props: Props) => {
  const { mixController, ...page } = props;
  const { singleController, profileController, profilePendingController } = mixController;
  const { sourceList, status, resultVersion } = singleController;
  const footer = <LoadMoreWorks mix={mixController} />;

  if (sourceList.length) {
    // The grid is reserved for a successful post. An explanation uses the plain view whatever
    // layout is set.
    const isGrid = SourceParseSettingsStore.shared().sourceLayout === 'grid' && status === true;
    return isGrid ? (
      <SourceContentGrid key={resultVersion} sourceList={sourceList} />
    ) : (
      <ContentSingle sourceList={sourceList} resultVersion={resultVersion} {...page} />
    );
  }
  if (profileController.sourceList.length) {
    return <ContentProfile works={profileController} footer={footer} />;
  }
  if (profilePendingController.sourceList.length) {
    return <ContentProfilePending works={profilePendingController} footer={footer} />;
  }
  // LinkPage shows its guide in this case.
  return null;
});
