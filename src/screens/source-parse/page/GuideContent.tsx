/*
 * Shows the tab's guides until there is a result. Whether they are expanded is kept in the shared
 * `SourceParseController`, not in this component, so it outlasts the unmounting when a result
 * arrives.
 */
import { observer } from 'mobx-react-lite';
import { FloatGuideContent } from '../batch';
import type { LinkTabController } from '../input/watchContent';
import { SourceParseController } from '../SourceParseController';

interface Props {
  controller: LinkTabController;
  contentHeight: number;
}

/** Guides lie where the results will be. */
export const GuideContent = observer(({ controller, contentHeight }: Props) => {
  const { mixController, subTabList } = controller;
  const { isFloatGuideContentVisible, setFloatGuideContentVisible } =
    SourceParseController.shared();
  // Without guides there is nothing to expand, either.
  if (!subTabList.length || mixController.hasResult) return null;
  return (
    <FloatGuideContent
      data={subTabList}
      contentHeight={contentHeight}
      expand={isFloatGuideContentVisible}
      onExpand={setFloatGuideContentVisible}
    />
  );
});
