import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { DeferredContainer, Screen } from '@/components';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { colors, radius, spacing } from '@/theme';
import { Bar } from './components/Bar';
import { Content } from './components/Content';
import { DownloadFailModal } from './components/DownloadFailModal';
import { Filter } from './components/Filter';
import { Footer } from './components/Footer';
import { Header } from './components/Header';
import { ModifyMD5FailedModal } from './components/ModifyMD5FailedModal';
import { ModifyMD5SuccessModal } from './components/ModifyMD5SuccessModal';
import { MoreToolModal } from './components/MoreToolModal';
import { ThreadModal } from './components/ThreadModal';
import { DownloadController } from './DownloadController';

export function DownloadScreen() {
  useEffect(() => {
    UmengHelper.onEvent(UmengEventId.EventEnterDownloadPage);
    return DownloadController.shared().unload;
  }, []);
  return (
    <Screen>
      <Header />
      <View style={styles.panel}>
        <Filter />
        <Bar />
        <Content />
        <Footer />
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
