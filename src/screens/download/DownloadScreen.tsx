/*
 * Lays out the download manager and ties the controller's page state to the time that the screen
 * is mounted. The header sits above a white panel with the filter, bulk actions, list and footer.
 * The dialogs are mounted here once and take no props, so the controller they read decides which
 * of them shows.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { DeferredContainer, Screen } from '@/components';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { colors, radius, spacing } from '@/theme';
import { DownloadFailModal } from './dialogs/DownloadFailModal';
import { ModifyMD5FailedModal } from './dialogs/ModifyMD5FailedModal';
import { ModifyMD5SuccessModal } from './dialogs/ModifyMD5SuccessModal';
import { MoreToolModal } from './dialogs/MoreToolModal';
import { ThreadModal } from './dialogs/ThreadModal';
import { DownloadList } from './list/DownloadList';
import { BulkBar } from './manager/BulkBar';
import { DownloadController } from './manager/DownloadController';
import { DownloadFooter } from './manager/DownloadFooter';
import { DownloadHeader } from './manager/DownloadHeader';
import { FilterBar } from './manager/FilterBar';

export function DownloadScreen() {
  // The empty dependency list makes this run on mount, so the page view is reported then and not
  // again on re-renders.
  useEffect(() => {
    UmengHelper.onEvent(UmengEventId.EventEnterDownloadPage);
    // Handed over uncalled, so React runs it as the cleanup when the screen unmounts.
    return DownloadController.shared().unload;
  }, []);
  return (
    <Screen>
      <DownloadHeader />
      <View style={styles.panel}>
        <FilterBar />
        <BulkBar />
        <DownloadList />
        <DownloadFooter />
      </View>
      <DeferredContainer>
        <ThreadModal />
        <ModifyMD5SuccessModal />
        <ModifyMD5FailedModal />
        <DownloadFailModal />
        <MoreToolModal />
      </DeferredContainer>
    </Screen>
  );
}

const styles = StyleSheet.create({
  panel: {
    flex: 1,
    marginTop: spacing.$8,
    paddingTop: spacing.$12,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
});
