/*
 * Lays out a notice as a header picture, a card of blocks, a footer picture and two buttons for
 * help. The blocks can first be split so that trailing media goes below the card; those left
 * inside are numbered, and each block is then drawn by NoticeItemView. The same content ends up in
 * a scroll view or in a plain view, depending on scrollEnabled.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components';
import { navigate } from '@/services/navigation';
import { toKeFu } from '@/services/webPages';
import { colors, radius, scale, spacing } from '@/theme';
import { IMG_SOURCE_PARSE_FAIL_FOOTER, IMG_SOURCE_PARSE_FAIL_HEADER } from '@/theme/pictures';
import type { NoticeBlock, SourceInfoItem } from '../../model/parseResult';
import { leavePreview } from '../../stores/leavePreview';
import { NoticeItemView } from './NoticeItemView';
import { numberLines, splitTrailingMedia } from './noticeLines';

export interface SubTabContentNoticeProps {
  data: SourceInfoItem;
  /** Whether it scrolls by itself. Pass false inside another scroll view. */
  scrollEnabled?: boolean;
  /** Prefills the feedback form. */
  feedbackInitialContent?: string;
  /** Shows trailing pictures and videos below the card. */
  mediaOutsideCard?: boolean;
}

/**
 * Both buttons hand their navigation to leavePreview as a callback instead of calling it
 * themselves, so leaving the preview stays in one place.
 */
function Buttons({ initialContent }: { initialContent?: string }) {
  // Without a text, the route gets no parameters at all rather than an object with an empty field.
  const openFeedback = () => navigate('Feedback', initialContent ? { initialContent } : undefined);
  return (
    <View style={styles.buttons}>
      <Button
        text="联系客服"
        textProps={{ size: '16', weight: '500' }}
        iconProps={{ icon: 'kf_4', size: 18 }}
        gap={6}
        radius={radius.$12}
        onPress={() => leavePreview(toKeFu)}
        style={[styles.button, styles.grey]}
      />
      <Button
        text="反馈问题"
        type="primary-linear-gradient"
        textProps={{ size: '16', weight: '700' }}
        radius={radius.$12}
        onPress={() => leavePreview(openFeedback)}
        style={styles.button}
      />
    </View>
  );
}

/**
 * Stands for a missing list and for the part outside the card when nothing is split off.
 */
const noBlocks: NoticeBlock[] = [];

/** Renders the server's explanation, usually of an error and its remedies. */
export function SubTabContentNotice(props: SubTabContentNoticeProps) {
  const { data, scrollEnabled = true, feedbackInitialContent, mediaOutsideCard = false } = props;
  // A notice without a list still shows its pictures, an empty card and the buttons.
  const blocks = data.notice_list ?? noBlocks;
  // With a text, an image and a video, the split leaves the text in the card and moves the other
  // two below it. Without the split all three stay in the card. A notice made of media alone stays
  // inside either way.
  const [inside, outside] = mediaOutsideCard ? splitTrailingMedia(blocks) : [blocks, noBlocks];
  // Numbering has to follow the split, because it runs over the blocks of the card. Those outside
  // are images and videos, which have no number and no section gap, so they are passed on
  // directly.
  const content = (
    <>
      <Image source={IMG_SOURCE_PARSE_FAIL_HEADER} resizeMode="stretch" style={styles.header} />
      <View style={styles.card}>
        {numberLines(inside).map((line, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a line is its place
          <NoticeItemView key={index} {...line} />
        ))}
      </View>
      {outside.length > 0 && (
        <View style={styles.outside}>
          {outside.map((block, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a block is its place
            <NoticeItemView key={index} block={block} sectionTopGap={false} />
          ))}
        </View>
      )}
      <Image source={IMG_SOURCE_PARSE_FAIL_FOOTER} style={styles.footer} />
      <Buttons initialContent={feedbackInitialContent} />
    </>
  );
  // A vertical scroll view inside another one competes with it for the same drag, so here the
  // content takes its full height and leaves scrolling to the parent.
  if (!scrollEnabled) return <View style={styles.content}>{content}</View>;
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
      {content}
    </ScrollView>
  );
}

/**
 * The gap of the card applies between blocks that are drawn, so one that renders nothing leaves no
 * hole. The two buttons share the width equally through flex.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: 10, paddingBottom: 20 },
  header: { width: '100%', height: 45, marginBottom: 1 },
  card: {
    gap: 10,
    paddingVertical: 20,
    paddingHorizontal: 16,
    borderWidth: 2,
    borderColor: colors.white,
    borderRadius: 24,
    backgroundColor: '#FEF9E8',
  },
  outside: { gap: 10, marginTop: 12 },
  footer: { width: 230, height: 28, marginTop: 16, marginLeft: spacing.$8, marginBottom: 8 },
  buttons: { flexDirection: 'row', gap: 9 },
  button: { flex: 1, height: 48 * scale },
  grey: { backgroundColor: colors.palette.neutral150 },
});
