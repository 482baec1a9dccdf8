/*
 * Shows the page of the active tab inside a pager, or a spinner or retry view while there is no
 * configuration. The controller holds the tabs and the active index, and this component adds a
 * record of the indexes opened so far. Tabs outside that record stay empty, which spares their
 * pages the work of mounting.
 */
import { observer } from 'mobx-react-lite';
import { Suspense, useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { LoadFailed, Pager, Spinner } from '@/components';
import { videoPlayerEvent } from '@/media/player';
import { offeredTabPage } from '@/services/tabPages';
import { BatchContent } from '../batch/BatchContent';
import { ProfileContent } from '../link/ProfileContent';
import { SingleContent } from '../link/SingleContent';
import { isSingleParseTab, type SourceParseTabInfo } from '../model/configuration';
import { SniffContent } from '../sniff/SniffContent';
import { SourceParseController } from '../stores/SourceParseController';
import {
  isSourceParseChannelTabType,
  SourceParseChannelContent,
} from './SourceParseChannelContent';

function TabPage({ tab }: { tab: SourceParseTabInfo }) {
  const { tab_type } = tab;
  // A page registered elsewhere for this type is rendered after the built-in ones. Suspense lets
  // it load lazily, and shows nothing in the meantime.
  const OfferedPage = offeredTabPage(tab_type);
  return (
    <>
      {isSingleParseTab(tab) && <SingleContent />}
      {tab_type === 'source_parse_batch' && <BatchContent />}
      {tab_type === 'source_parse_profile' && <ProfileContent />}
      {tab_type === 'source_parse_sniff' && <SniffContent />}
      {isSourceParseChannelTabType(tab_type) && <SourceParseChannelContent tabType={tab_type} />}
      <Suspense>{OfferedPage && <OfferedPage />}</Suspense>
    </>
  );
}

/** A tab's page is rendered when it is first opened, and keeps its state after that. */
export const TabContent = observer(() => {
  const { config, hasConfigFailed, retryWithoutConfig, tabs, activeTabIndex } =
    SourceParseController.shared();
  // A ref is enough, since the change of activeTabIndex already causes the render that needs the
  // new entry. After opening 0 and then 2, the set is {0, 2} and tab 1 is still unmounted.
  const visited = useRef(new Set<number>()).current;
  visited.add(activeTabIndex);
  // Pause the previous tab's video, or it would go on playing unseen.
  useEffect(() => videoPlayerEvent.pause, [activeTabIndex]);
  if (!config) {
    return hasConfigFailed ? <LoadFailed onRetry={retryWithoutConfig} /> : <Spinner />;
  }
  // Unopened tabs yield null instead of being filtered out, so that a child's position still
  // equals its tab index.
  return (
    <Pager index={activeTabIndex} style={styles.pager}>
      {tabs.map((tab, index) =>
        visited.has(index) ? <TabPage key={tab.tab_type} tab={tab} /> : null,
      )}
    </Pager>
  );
});

const styles = StyleSheet.create({
  pager: { flex: 1 },
});
