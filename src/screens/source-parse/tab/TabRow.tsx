import { observer } from 'mobx-react-lite';
import { PictureTabs } from '@/components';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { scale } from '@/theme';
import { SourceParseController } from '../stores/SourceParseController';

/** The row of tab pictures under the header. */
export const TabRow = observer(() => {
  const { tabs, activeTabIndex, setActiveTabIndex } = SourceParseController.shared();

  function select(index: number): void {
    if (tabs[index]?.tab_type === 'source_parse_text') {
      UmengHelper.onEvent(UmengEventId.EventClickParseTabTextParse);
    }
    setActiveTabIndex(index);
  }

  return (
    <PictureTabs
      tabs={tabs}
      activeIndex={activeTabIndex}
      tabWidth={109 * scale}
      onSelect={select}
    />
  );
});
