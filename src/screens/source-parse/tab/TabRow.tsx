/*
 * Draws the tabs as pictures and passes a tap on to the shared controller, which holds the active
 * index. Each tab's title is looked up through a page name derived from its type.
 */
import { observer } from 'mobx-react-lite';
import { PictureTabs } from '@/components';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { titleOfPage } from '@/services/deepLinks';
import { scale } from '@/theme';
import { SourceParseController } from '../stores/SourceParseController';

/** Converts "source_parse_single" to "SourceParseSingle". */
const pageOfTabType = (type: string): string =>
  type.replace(/(?:^|_)(\w)/g, (_, letter: string) => letter.toUpperCase());

/** The row of tab pictures under the header. */
export const TabRow = observer(() => {
  const { tabs, activeTabIndex, setActiveTabIndex } = SourceParseController.shared();

  // Only the text tab is reported to analytics, and a tap on it counts even if it is already
  // active.
  function select(index: number): void {
    if (tabs[index]?.tab_type === 'source_parse_text') {
      UmengHelper.onEvent(UmengEventId.EventClickParseTabTextParse);
    }
    setActiveTabIndex(index);
  }

  // A page without a known title falls back to the raw tab type.
  return (
    <PictureTabs
      tabs={tabs}
      activeIndex={activeTabIndex}
      tabWidth={109 * scale}
      titleOf={({ tab_type }) => titleOfPage(pageOfTabType(tab_type)) ?? tab_type}
      onSelect={select}
    />
  );
});
