/*
 * Lists the user's dubbing records with a refresh button, or an invitation to start dubbing when
 * there are none. The shared controller owns the paged list; the screen loads it on mount, resets
 * it on unmount and follows its changes as an observer.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { Button, PagedRows, Screen, useOverflow } from '@/components';
import { goBack } from '@/services/navigation';
import { Session } from '@/services/user/session';
import { colors, spacing } from '@/theme';
import { IMG_DUBBING_RECORDS_TITLE } from '@/theme/pictures';
import { EmptyWithAction } from '../components/EmptyWithAction';
import { scaled, scaledFont } from '../components/pageScale';
import { SloganHeader } from '../components/SloganHeader';
import { useSilenceOnBlur } from '../components/useSilenceOnBlur';
import { DubbingRecordCard } from './DubbingRecordCard';
import { DubbingRecordsController, taskIdOf } from './DubbingRecordsController';

export const DubbingRecordsScreen = observer(() => {
  // Taking setup and unload off the controller works because it binds its methods automatically.
  const { list, setup, unload } = DubbingRecordsController.shared();
  const { overflows, measuring } = useOverflow();
  const userCode = Session.shared().userInfo?.user_code;
  useSilenceOnBlur();
  // When the user code changes, the cleanup runs first: unload resets the old account's list
  // before setup loads the new one.
  useEffect(() => {
    setup();
    return unload;
  }, [userCode]);

  // Requiring hasLoaded keeps the empty view from appearing before the first load. An empty list
  // with hasMore set does not count either, since a later page may still bring records.
  const isEmpty = list.hasLoaded && !list.items.length && !list.hasMore;
  return (
    <Screen safeAreaEdges={['bottom']}>
      <SloganHeader title={IMG_DUBBING_RECORDS_TITLE}>
        <Button
          text="刷新"
          textProps={{ style: [scaledFont(14), styles.tinted] }}
          iconProps={{ icon: 'refresh_1', size: scaled(14), color: colors.tint }}
          style={styles.refresh}
          onPress={list.refresh}
        />
      </SloganHeader>
      {isEmpty ? (
        <EmptyWithAction
          text="配音记录会在这里展示"
          actionText="去配音"
          icon="microphone_1"
          onPress={goBack}
        />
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
});
