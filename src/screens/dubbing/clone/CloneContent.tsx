import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { Image, ScrollView, StyleSheet } from 'react-native';
import { getImageRatioFromUri, useBackKey } from '@/components';
import { goBack } from '@/services/navigation';
import { showConfirmModal } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { spacing } from '@/theme';
import { scaled } from '../components/pageScale';
import { CloneContentController } from './CloneContentController';
import { ContentAudio } from './ContentAudio';
import { OperationButton } from './OperationButton';
import { ReadingCard } from './ReadingCard';
import type { Take } from './Take';

/** Returns true if leaving is blocked until the user has confirmed it. */
function holdLeaving(take: Take, leave: () => void): boolean {
  if (!take.isRecording) return false;
  showConfirmModal({
    title: '正在录音中',
    description: '离开页面将停止录音，确认离开吗？',
    onConfirm() {
      take.stop();
      leave();
    },
  });
  return true;
}

/** Second page of the Dubbing tab, for cloning voices. */
export const CloneContent = observer(() => {
  const store = CloneContentController.shared();
  const { take, guideImage: uri } = store;
  const navigation = useNavigation();
  useBackKey(() => holdLeaving(take, goBack));

  useFocusEffect(
    useCallback(() => {
      quietly(store.getText());
      const stopGuarding = navigation.addListener('beforeRemove', (event) => {
        if (holdLeaving(take, () => navigation.dispatch(event.data.action))) event.preventDefault();
      });
      return () => {
        stopGuarding();
        // A banner or the login may cover the page without asking. Don't record while it is hidden.
        take.stop();
      };
    }, []),
  );

  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
      <ReadingCard />
      {!!take.audioUri && <ContentAudio key={take.audioUri} take={take} />}
      <OperationButton />
      {!!uri && (
        <Image
          source={{ uri }}
          resizeMode="contain"
          style={[styles.guide, { aspectRatio: getImageRatioFromUri(uri) ?? 2 }]}
        />
      )}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  page: { gap: spacing.$14, paddingHorizontal: spacing.page, paddingBottom: spacing.$24 },
  // Below the wave that the recording button draws over its edge.
  guide: { width: '100%', borderRadius: scaled(8), zIndex: -1 },
});
