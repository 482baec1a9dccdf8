/*
 * Draws one task of a records list as a card, and supplies the small parts that go into it: state,
 * time and tags. `recordStateOf` reduces a server status to one of three states, which then
 * selects the look of `StatusTag` and the strip of the card. The card holds no state; its content
 * comes in through props.
 */
import dayjs from 'dayjs';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { ToolTaskStatus } from '../api/toolTasks';
import { TaskStatusStrip } from '../views/TaskStatusStrip';

export type RecordState = 'pending' | 'done' | 'failed';

/** Any status other than running and done counts as failed. */
export function recordStateOf(status: number | undefined): RecordState {
  // A record without a status matches neither comparison and is therefore shown as failed.
  if (status === ToolTaskStatus.PROCESSING) return 'pending';
  return status === ToolTaskStatus.DONE ? 'done' : 'failed';
}

/**
 * Takes seconds, not milliseconds, and prints the device's local time. A missing time or 0 gives
 * an empty text, which the card skips if it is passed as a note; otherwise 0 would appear as a
 * date around the start of 1970.
 */
export const formatRecordTime = (unixSeconds: number | undefined): string =>
  unixSeconds ? dayjs.unix(unixSeconds).format('YYYY-MM-DD HH:mm') : '';

const tags = {
  pending: { text: '处理中', color: '#F29900', backgroundColor: '#FFF3CD' },
  done: { text: '已完成', color: '#1E8E3E', backgroundColor: '#E6F4EA' },
  failed: { text: '失败', color: '#D93025', backgroundColor: colors.errorBackground },
};

/**
 * `text` replaces only the wording; the colours still follow `state`.
 */
export function StatusTag({ state, text }: { state: RecordState; text?: string }) {
  // `look` keeps the two colours that remain without the text, so it can be used as a style.
  const { text: usualText, ...look } = tags[state];
  return <Text text={text ?? usualText} size="11" weight="500" style={[styles.tag, look]} />;
}

/** A tag that shows one of the task's settings. */
export const RecordTag = ({ text, keepsWidth }: { text: string; keepsWidth?: boolean }) => (
  <Text
    text={text}
    size="11"
    numberOfLines={1}
    style={[styles.tag, styles.setting, !keepsWidth && styles.shrinking]}
  />
);

/**
 * Each note is also its React key, so the notes of one card must differ from each other. Empty
 * notes are left out.
 */
interface Props {
  thumbnail: ReactNode;
  /**
   * Without a title the whole heading is omitted, and `tag` with it.
   */
  title?: string;
  /** Shown after the title, which is then limited to one line. */
  tag?: ReactNode;
  /** Grey lines below the title. */
  notes: string[];
  /** Shown below the notes. */
  details?: ReactNode;
  /** Status bar across the card; hidden if the task is done. */
  strip?: { state: RecordState; failedText?: string };
  /** Shown at the bottom, across the card. */
  children?: ReactNode;
}

/** A task in a list of records. */
export const RecordCard = ({ thumbnail, title, tag, notes, details, strip, children }: Props) => (
  <View testID="task-record" style={styles.card}>
    <View style={styles.top}>
      {thumbnail}
      <View style={styles.texts}>
        {!!title && (
          <View style={styles.heading}>
            <Text
              text={title}
              size="15"
              weight="600"
              numberOfLines={tag ? 1 : 2}
              style={styles.title}
            />
            {tag}
          </View>
        )}
        {notes.map(
          (note) => !!note && <Text key={note} text={note} size="12" style={styles.note} />,
        )}
        {details}
      </View>
    </View>
    {strip?.state === 'pending' && <TaskStatusStrip status="pending" />}
    {strip?.state === 'failed' && <TaskStatusStrip status="failed" text={strip.failedText} />}
    {children}
  </View>
);

/**
 * `tag` doesn't shrink, so beside a long title the title gives way. `shrinking` reverses this for
 * a `RecordTag` without `keepsWidth`, and has to come after `tag` in the style list because the
 * later entry wins.
 */
const styles = StyleSheet.create({
  card: {
    gap: spacing.$10,
    padding: spacing.$12,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.$12,
  },
  top: { flexDirection: 'row', gap: spacing.$12 },
  texts: { flex: 1, alignItems: 'flex-start', justifyContent: 'center', gap: spacing.$6 },
  heading: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  title: { flexShrink: 1, color: colors.text },
  setting: { maxWidth: '100%', color: colors.textSecondary, backgroundColor: colors.fill },
  shrinking: { flexShrink: 1 },
  note: { color: colors.textHint },
  tag: {
    flexShrink: 0,
    paddingVertical: spacing.$2,
    paddingHorizontal: spacing.$6,
    borderRadius: radius.$4,
  },
});
