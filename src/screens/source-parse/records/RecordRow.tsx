/*
 * Draws one record of the history as a card: poster, text and time on top, the extracted content
 * on one line, and four buttons below. The card keeps no state. Each button passes the whole
 * record to the shared SourceParseRecordsController, which picks the uid or the content from it.
 */
import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps, Poster, type RowProps, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { IMG_TEXT_PARSE_DEFAULT_POSTER_VIDEO } from '@/theme/pictures';
import type { SourceParseRecord } from './SourceParseRecordStore';
import { SourceParseRecordsController } from './SourceParseRecordsController';

/**
 * The props are spread last, so a type that is passed in replaces "assistant". Three of the
 * buttons below leave it out, and only the one that extracts again sets "secondary".
 */
const Action = (props: Pick<ButtonProps, 'type' | 'text' | 'onPress'>) => (
  <Button
    type="assistant"
    textProps={{ size: '12', weight: '500' }}
    radius={radius.$8}
    style={styles.button}
    {...props}
  />
);

/**
 * Takes seconds, not milliseconds, and shows the phone's local time without the seconds: 90061
 * gives "1970.01.02  01:01" in UTC.
 */
const formatTime = (unixSeconds: number): string =>
  dayjs.unix(unixSeconds).format('YYYY.MM.DD  HH:mm');

export function RecordRow({ item }: RowProps<SourceParseRecord>) {
  const on = SourceParseRecordsController.shared();
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Poster
          remoteImageUri={item.poster}
          defaultImage={IMG_TEXT_PARSE_DEFAULT_POSTER_VIDEO}
          style={styles.poster}
        />
        <View style={styles.side}>
          <Text text={item.text} size="14" weight="500" numberOfLines={2} />
          <Text text={formatTime(item.createTime)} size="12" style={styles.dim} />
        </View>
      </View>
      <Text text={item.content} size="12" numberOfLines={1} style={styles.link} />
      <View style={styles.actions}>
        <Action text="删除" onPress={() => on.didItemDeleteButtonClicked(item)} />
        <Action text="复制" onPress={() => on.didItemCopyButtonClicked(item)} />
        <Action text="分享" onPress={() => on.didItemShareButtonClicked(item)} />
        <Action
          type="secondary"
          text="重新提取"
          onPress={() => on.didItemRedoButtonClicked(item)}
        />
      </View>
    </View>
  );
}

/**
 * The side column stretches to the height of its row, at least the poster's 58, so space-between
 * puts the text at the top and the time at the bottom. The buttons wrap onto another line when
 * they don't fit.
 */
const styles = StyleSheet.create({
  card: {
    gap: spacing.$10,
    marginBottom: spacing.$10,
    marginHorizontal: spacing.page,
    padding: spacing.$12,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  row: { flexDirection: 'row', gap: spacing.$10 },
  poster: { width: 106, height: 58, borderRadius: radius.$8 },
  side: { flex: 1, justifyContent: 'space-between' },
  dim: { color: colors.textDim },
  link: {
    paddingVertical: spacing.$6,
    paddingHorizontal: spacing.$8,
    borderRadius: radius.$6,
    backgroundColor: colors.background,
    color: colors.textDim,
  },
  actions: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: spacing.$8 },
  button: { height: 30, paddingHorizontal: spacing.$12 },
});
