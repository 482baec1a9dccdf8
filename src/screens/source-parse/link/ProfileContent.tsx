/*
 * Renders the shared link page for author homepages on top of the single ProfileController, and
 * counts as active only while the active tab has the type source_parse_profile.
 */
import { observer } from 'mobx-react-lite';
import { SourceParseController } from '../stores/SourceParseController';
import { ProfileController } from './ProfileController';
import { LinkPage } from './page/LinkPage';

/** Tab for the homepages of authors. */
export const ProfileContent = observer(() => {
  const controller = ProfileController.shared();
  return (
    <LinkPage
      controller={controller}
      emptyTip={controller.profileEmptyTipRich}
      pasteText="粘贴主页链接"
      isActive={SourceParseController.shared().activeTab?.tab_type === 'source_parse_profile'}
      jumpsToPost
    />
  );
});
