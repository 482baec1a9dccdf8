import { observer } from 'mobx-react-lite';
import { isSingleParseTab } from '../model/configuration';
import { SourceParseController } from '../stores/SourceParseController';
import { LinkPage } from './page/LinkPage';
import { SingleContentController } from './SingleContentController';

/** The page of the tabs that take one link at a time. */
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
