/*
 * Shows a paged table of dubbing tasks with the characters each of them consumed. The screen
 * creates one PagedList and hands it to PagedRows, which draws the tasks with RecordRow; a tap on
 * a row opens the preview with that task. An effect loads the list on mount and again after a
 * change of account, with a reset in between. Header cells and rows use the same width styles, so
 * the columns line up.
 */
import dayjs from 'dayjs';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  BackButton,
  Header,
  PagedRows,
  type RowProps,
  Screen,
  shrinkToFit,
  Text,
} from '@/components';
import { navigate } from '@/services/navigation';
import { PagedList } from '@/services/PagedList';
import { reportFailure } from '@/services/request';
import { Session } from '@/services/user/session';
import { colors, radius, spacing } from '@/theme';
import { AnchorAvatar } from '../../components/avatars';
import type { DubbingTask } from '../../model/types';
import { fetchDubbingRecordList } from '../api';
import { taskIdOf } from '../DubbingRecordsController';

const cell = { ...shrinkToFit, size: '12' };

/**
 * A missing or zero create_time leaves the date blank instead of showing 1970. A consumption of
 * 120 is shown as "-120", while 0, null or an absent count becomes "0". The avatar gets a copy of
 * the voice without its tag icon, so the task that goes to the preview keeps its own.
 */
function RecordRow({ item: task, index }: RowProps<DubbingTask>) {
  const { create_time, voice_info, consumed_char_count: consumed = 0 } = task;
  return (
    <Pressable
      accessibilityRole="button"
      style={[styles.row, index % 2 === 1 && styles.shaded]}
      onPress={() => navigate('DubbingPreview', { task })}
    >
      <Text
        {...cell}
        text={create_time ? dayjs.unix(create_time).format('YYYY-MM-DD') : ''}
        style={styles.date}
      />
      <View style={[styles.voice, styles.face]}>
        <AnchorAvatar
          data={voice_info && { ...voice_info, voice_head_tag_icon: undefined }}
          size={22}
        />
        <Text {...cell} text={voice_info?.voice_name} style={styles.name} />
      </View>
      <Text {...cell} text={task.text} style={styles.script} />
      <Text {...cell} text={consumed > 0 ? `-${consumed}` : '0'} style={styles.count} />
    </Pressable>
  );
}

export const DubbingCharRecordsScreen = observer(() => {
  // The initializer runs once per mounted screen, so later renders keep the same list and its
  // loaded pages.
  const [list] = useState(
    () =>
      new PagedList({ fetchPage: fetchDubbingRecordList, keyOf: taskIdOf, onError: reportFailure }),
  );
  const userCode = Session.shared().userInfo?.user_code;
  // When the user code changes, React runs the old cleanup first, so the list is reset before it
  // loads for the new account. Leaving the screen resets it too. React calls the cleanup without
  // an object, so `reset` has to work unbound from `list`.
  useEffect(() => {
    void list.load();
    return list.reset;
  }, [userCode]);
  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header title="字符消耗记录" LeftActionComponent={<BackButton />} />
      <View style={styles.panel}>
        <View style={styles.row}>
          <Text {...cell} text="日期" style={[styles.date, styles.head]} />
          <Text {...cell} text="配音员" style={[styles.voice, styles.head]} />
          <Text {...cell} text="配音文案" style={[styles.script, styles.head]} />
          <Text {...cell} text="消耗字符" style={[styles.count, styles.head]} />
        </View>
        <PagedRows
          list={list}
          keyOf={taskIdOf}
          Row={RecordRow}
          loadsMore="tap"
          emptyText="暂无消耗记录"
          failedText="加载失败，点击重试"
          endText=""
        />
      </View>
    </Screen>
  );
});

/**
 * The flex weights of the four columns add up to 339, so the date gets 87 of 339 parts, about a
 * quarter of the row. A change to one weight moves the other columns as well, in the header and
 * the records alike.
 */
const styles = StyleSheet.create({
  panel: {
    flex: 1,
    marginTop: spacing.$8,
    padding: spacing.page,
    paddingBottom: 0,
    borderTopLeftRadius: radius.$20,
    borderTopRightRadius: radius.$20,
    backgroundColor: colors.white,
  },
  row: {
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: spacing.$8,
    borderRadius: radius.$6,
  },
  shaded: { backgroundColor: colors.fill },
  head: { color: colors.textDim },
  // The widths share what the window has.
  date: { flex: 87 },
  voice: { flex: 80 },
  face: { flexDirection: 'row', alignItems: 'center', gap: spacing.$4, paddingRight: spacing.$4 },
  name: { flexShrink: 1 },
  script: { flex: 116 },
  count: { flex: 56, textAlign: 'right' },
});
