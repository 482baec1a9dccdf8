/*
 * Shows one caption in a scrolling box, with buttons to share or copy it. The caption is split
 * into body and tags, and a toggle decides whether the tags are joined on again. The resulting
 * string is what the box, the share sheet and the clipboard all receive, so the user gets exactly
 * the text he sees.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Text } from '@/components';
import { shareText } from '@/media';
import { reportFailure } from '@/services/request';
import { colors, radius, spacing } from '@/theme';
import type { NoticeTip, SourceItem } from '../../model/parseResult';
import { sliceTextTag } from '../../model/sources';
import { copyCaptions } from '../../saving/copySources';
import {
  ActionButton,
  ActionRow,
  JoinedActions,
  JoinedMainAction,
  ToggleAction,
} from '../components/actions';
import { SingleLayout } from '../components/layouts';

export function SourceContentTextSingle({
  data: { text = '' },
  noticeTip,
}: {
  /**
   * A missing text becomes an empty string, which shows the placeholder instead of the caption.
   */
  data: SourceItem;
  noticeTip?: NoticeTip;
}) {
  const [hasTags, setHasTags] = useState(true);
  // Splitting on every render keeps no copy in state, so a new caption can't leave old parts
  // behind.
  const [body, tags] = sliceTextTag(text);
  // With body "a" and tags "#b" this is "a", a line break and "#b", or just "a" when the toggle is
  // off. The placeholder is never part of it. If only white space results, copyCaptions shows a
  // toast and leaves the clipboard alone.
  const shown = hasTags ? `${body}\n${tags}` : body;
  return (
    <SingleLayout
      medium={
        <ScrollView
          nestedScrollEnabled
          showsVerticalScrollIndicator={false}
          style={styles.box}
          contentContainerStyle={styles.content}
        >
          <Text
            text={text ? shown : '暂无内容'}
            size="14"
            style={[styles.text, !text && styles.dim]}
          />
        </ScrollView>
      }
      noticeTip={noticeTip}
    >
      <ActionRow>
        <ActionButton
          flex={106}
          text="分享文案"
          onPress={() =>
            shareText({ title: '分享文案', text: shown }).catch((error) =>
              reportFailure(error, '分享失败'),
            )
          }
        />
        <JoinedActions flex={83 + 151}>
          <ToggleAction
            flex={83}
            text="带标签"
            isOn={hasTags}
            onPress={() => setHasTags(!hasTags)}
          />
          <JoinedMainAction flex={151} text="复制文案" onPress={() => copyCaptions([shown])} />
        </JoinedActions>
      </ActionRow>
    </SingleLayout>
  );
}

/**
 * The dim style must follow text in the style array, because the later colour wins.
 */
const styles = StyleSheet.create({
  box: {
    flex: 1,
    marginHorizontal: spacing.page,
    borderRadius: radius.$12,
    backgroundColor: colors.palette.neutral150,
  },
  content: { padding: spacing.$10 },
  text: { lineHeight: 30, color: colors.text },
  dim: { color: colors.textDim },
});
