/*
 * Hosts the daily card and the gift card, and loads their data whenever the screen gains focus.
 * SignController holds the result, so the cards read it there and get no props. After a failure
 * the retry view replaces both cards and runs the same setup.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { LoadFailed, Screen } from '@/components';
import { spacing } from '@/theme';
import { IMG_SIGN_PAGE_TITLE } from '@/theme/pictures';
import { PictureHeader } from '../components/PictureHeader';
import { SignController } from './SignController';
import { SignDailyCard } from './SignDailyCard';
import { SignGiftCard } from './SignGiftCard';

export const SignScreen = observer(() => {
  const { hasFailed, setup } = SignController.shared();
  // The callback must stay the same between renders, or the effect would run again on each one.
  // The void drops the promise, because an effect may return only a cleanup function or nothing.
  useFocusEffect(useCallback(() => void setup(), []));
  return (
    <Screen safeAreaEdges={['bottom']}>
      <PictureHeader title="每日签到" picture={IMG_SIGN_PAGE_TITLE} width={145} />
      {hasFailed ? (
        <LoadFailed onRetry={setup} />
      ) : (
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
          <SignDailyCard />
          <SignGiftCard />
        </ScrollView>
      )}
    </Screen>
  );
});

const styles = StyleSheet.create({ page: { paddingBottom: spacing.$16, overflow: 'hidden' } });
