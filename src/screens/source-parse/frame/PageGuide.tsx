/*
 * Connects the guide panel to the shared controller, which holds whether it is expanded. The panel
 * hands the wanted state to the setter, and this observer then redraws it; an empty list draws
 * nothing.
 */
import { observer } from 'mobx-react-lite';
import { FloatGuideContent } from '../guide/FloatGuideContent';
import type { SourceInfoItem } from '../model/parseResult';
import { SourceParseController } from '../stores/SourceParseController';

interface Props {
  guides: SourceInfoItem[];
  contentHeight: number;
}

/** Shows the guides in the place of the results. */
export const PageGuide = observer(({ guides, contentHeight }: Props) => {
  const { isFloatGuideContentVisible, setFloatGuideContentVisible } =
    SourceParseController.shared();
  if (!guides.length) return null;
  return (
    <FloatGuideContent
      data={guides}
      contentHeight={contentHeight}
      expand={isFloatGuideContentVisible}
      onExpand={setFloatGuideContentVisible}
    />
  );
});
