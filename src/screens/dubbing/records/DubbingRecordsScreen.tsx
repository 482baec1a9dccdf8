import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, ListEmpty, PagedRows, Screen, useOverflow } from '@/components';
import { goBack } from '@/services/navigation';
import { Session } from '@/services/user/session';
import { colors, spacing } from '@/theme';
import { IMG_DUBBING_RECORDS_TITLE } from '@/theme/pictures';
import { MainButton } from '../components/ActionRow';
import { scaled, scaledFont } from '../components/pageScale';
import { useSilenceOnBlur } from '../components/useSilenceOnBlur';
import { DubbingRecordCard } from './DubbingRecordCard';
import { DubbingRecordsController, taskIdOf } from './DubbingRecordsController';
import { ResultHeader } from './ResultHeader';

const NoRecords = () => (
  <View style={styles.empty}>
    <ListEmpty text="配音记录会在这里展示" />
    <MainButton
      text="去配音"
      iconProps={{ icon: 'microphone_1', size: 18, color: colors.white }}
      style={styles.start}
      onPress={goBack}
    />
  </View>
);

export const DubbingRecordsScreen = observer(() => {
  const { list, setup, unload } = DubbingRecordsController.shared();
  const { overflows, measuring } = useOverflow();
  const userCode = Session.shared().userInfo?.user_code;
  useSilenceOnBlur();
  useEffect(() => {
    setup();
    return unload;
  }, [userCode]);

  const isEmpty = list.hasLoaded && !list.items.length && !list.hasMore;
  return (
    <Screen safeAreaEdges={['bottom']}>
      <ResultHeader title={IMG_DUBBING_RECORDS_TITLE} titleHeight={28}>
        <Button
          text="刷新"
          textProps={{ style: [scaledFont(14), styles.tinted] }}
          iconProps={{ icon: 'refresh_1', size: scaled(14), color: colors.tint }}
          style={styles.refresh}
          onPress={list.refresh}
        />
      </ResultHeader>
      {isEmpty ? (
        <NoRecords />
      ) : (
        <PagedRows
          list={list}
          keyOf={taskIdOf}
          Row={DubbingRecordCard}
          endText={overflows ? undefined : ''}
          onEndReachedThreshold={0.2}
          contentContainerStyle={styles.cards}
          {...measuring}
        />
      )}
    </Screen>
  );
});

const styles = StyleSheet.create({
  refresh: { width: scaled(63), height: scaled(30), borderRadius: scaled(10) },
  tinted: { color: colors.tint },
  cards: { gap: spacing.$12, paddingTop: spacing.$8, paddingHorizontal: spacing.page },
  empty: { alignItems: 'center', gap: spacing.$24 },
  start: { width: 160 },
});
