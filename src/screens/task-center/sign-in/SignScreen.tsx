import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Screen } from '@/components';
import { spacing } from '@/theme';
import { IMG_SIGN_PAGE_TITLE } from '@/theme/pictures';
import { PictureHeader } from '../components/PictureHeader';
import { SignController } from './SignController';
import { SignDailyCard } from './SignDailyCard';
import { SignGiftCard } from './SignGiftCard';

export function SignScreen() {
  useFocusEffect(useCallback(() => void SignController.shared().setup(), []));
  return (
    <Screen safeAreaEdges={['bottom']}>
      <PictureHeader title="每日签到" picture={IMG_SIGN_PAGE_TITLE} width={145} />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
        <SignDailyCard />
        <SignGiftCard />
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { paddingBottom: spacing.$16, overflow: 'hidden' } });
