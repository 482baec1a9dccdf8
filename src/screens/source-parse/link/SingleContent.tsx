/*
 * Renders the shared link page for single links on top of the single SingleContentController.
 * Several tabs may use it, so isSingleParseTab decides whether the active one does.
 */
import { observer } from 'mobx-react-lite';
import { isSingleParseTab } from '../model/configuration';
import { SourceParseController } from '../stores/SourceParseController';
import { LinkPage } from './page/LinkPage';
import { SingleContentController } from './SingleContentController';

/** Page of the tabs that take a single link. */
export const SingleContent = observer(() => {
  const controller = SingleContentController.shared();
  return (
    <LinkPage
      controller={controller}
      emptyTip={controller.singleEmptyTipRich}
      pasteText="粘贴链接"
      isActive={isSingleParseTab(SourceParseController.shared().activeTab)}
    />
  );
});
