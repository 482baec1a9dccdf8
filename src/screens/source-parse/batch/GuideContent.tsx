import { observer } from 'mobx-react-lite';
import { FloatGuideContent } from '../guide/FloatGuideContent';
import { SourceParseController } from '../SourceParseController';
import { BatchContentController } from './BatchContentController';

/** Guides lie where the results will be. */
export const GuideContent = observer(({ contentHeight }: { contentHeight: number }) => {
  const { subTabList, results } = BatchContentController.shared();
  const { isFloatGuideContentVisible, setFloatGuideContentVisible } =
    SourceParseController.shared();
  if (results.rows.length) return null;
  return (
    <FloatGuideContent
      data={subTabList}
      contentHeight={contentHeight}
      expand={isFloatGuideContentVisible}
      onExpand={setFloatGuideContentVisible}
    />
  );
});
