/*
 * Shows one prompt template in a full-height sheet, with buttons to close it and to copy the
 * prompt. The item's kind decides the title, the content component and the text that is copied.
 * Both kinds share the rows of pills for tags and facts, while the prompt itself is a plain block
 * for images and a scrolling panel for texts. The sheet holds no state: the parent supplies the
 * item and the visibility and reacts to closing.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import {
  Button,
  Header,
  keyed,
  Modal,
  PressableIcon,
  Text,
  useSafeAreaInsetsStyle,
} from '@/components';
import { clamp } from '@/services/clamp';
import { copy } from '@/services/clipboard';
import { colors, radius, spacing } from '@/theme';
import {
  type ImagePromptItem,
  isImagePrompt,
  joinTextPromptFields,
  type PromptItem,
  type TextPromptItem,
} from './api';
import { imagePromptCategoryLabels, languageLabels, textPromptCategoryLabels } from './labels';
import { headingOf } from './masonry';
import { PromptPicture } from './PromptCard';

function Pills({ texts, isTinted }: { texts: (string | false | undefined)[]; isTinted?: boolean }) {
  // An empty row would still take up a gap in the parent's column.
  if (!texts.length) return null;
  return (
    <View style={styles.pills}>
      {keyed(texts).map(
        ([key, text]) =>
          !!text && (
            <Text
              key={key}
              text={text}
              size="12"
              style={[styles.pill, isTinted && styles.tinted]}
            />
          ),
      )}
    </View>
  );
}

const DetailTags = ({ tags }: { tags: string[] }) => (
  <Pills isTinted texts={tags.map((tag) => `#${tag}`)} />
);

/**
 * A category without a label is shown by its raw key. A view count of 0 becomes false here, so its
 * pill is left out.
 */
const DetailMeta = ({ item: { category, source_author, view_num } }: { item: ImagePromptItem }) => (
  <Pills
    texts={[
      imagePromptCategoryLabels[category] ?? category,
      source_author,
      !!view_num && `${view_num} 浏览`,
    ]}
  />
);

const DetailPromptBlock = ({ title, text }: { title: string; text: string }) => (
  <View style={styles.block}>
    <Text text={title} size="14" weight="600" />
    <Text text={text} size="14" selectable style={styles.prompt} />
  </View>
);

/**
 * The picture gets its natural height at the full content width, up to a limit. With a content
 * width of 360 and a limit of 320, a picture of 1600 by 800 is 180 high, while a square one would
 * need 360 and is held to 320.
 */
function ImagePromptDetailContent({ item }: { item: ImagePromptItem }) {
  const window = useWindowDimensions();
  // The limit is 40% of the window's height within 180 to 360: 800 gives 320, and 1000 gives 360
  // instead of 400.
  const most = clamp(window.height * 0.4, 180, 360);
  // Picks the first image with an address, just as pictureOf does, so the size belongs to the
  // picture that is shown. If the size is unknown, the limit itself is used.
  const { width, height } = item.preview_images.find(({ url }) => url) ?? {};
  // A flat picture needs less height.
  const natural = width && height ? ((window.width - 2 * spacing.$16) * height) / width : most;
  return (
    <>
      <PromptPicture item={item} height={Math.min(most, natural)} resizeMode="contain" />
      <Text text={item.title} size="20" weight="700" />
      <DetailMeta item={item} />
      <DetailTags tags={item.tags} />
      {!!item.prompt && <DetailPromptBlock title="提示词" text={item.prompt} />}
    </>
  );
}

/**
 * The panel has a fixed height and scrolls inside the sheet's own scroll view, which on Android
 * needs nestedScrollEnabled. Unlike for images, the view count is shown even if it is 0.
 */
const TextPromptDetailContent = ({ item }: { item: TextPromptItem }) => (
  <>
    <Text text={headingOf(item)} size="20" weight="700" />
    <DetailTags tags={item.tags} />
    <View style={[styles.block, styles.panel]}>
      <View style={styles.pills}>
        <Text text="提示词" size="12" weight="600" style={[styles.pill, styles.filled]} />
        <Text
          text={languageLabels[item.prompt_lang]}
          size="12"
          style={[styles.pill, styles.outlined]}
        />
      </View>
      <ScrollView nestedScrollEnabled contentContainerStyle={{ gap: spacing.$12 }}>
        {!!item.prompt_description && (
          <Text text={item.prompt_description} size="14" style={[styles.prompt, styles.dim]} />
        )}
        <Text text={item.prompt} size="14" selectable style={styles.prompt} />
      </ScrollView>
    </View>
    <Text
      text="* 模板中的「[ ]」为占位符，使用前请替换为你的具体信息"
      size="12"
      style={styles.dim}
    />
    <Pills
      texts={[
        textPromptCategoryLabels[item.category] ?? item.category,
        `${item.view_num.toLocaleString()} 次浏览`,
      ]}
    />
  </>
);

interface Props {
  /** Kept while the sheet closes. */
  item: PromptItem | undefined;
  /**
   * Separate from the item, because the item remains set after closing.
   */
  visible: boolean;
  onClose(): void;
}

export function PromptDetailModal({ item, visible, onClose }: Props) {
  const { height } = useWindowDimensions();
  const insets = useSafeAreaInsetsStyle(['top', 'bottom']);
  // Nothing has been opened yet. The hooks stand above this return because React needs them to run
  // in the same order on each render.
  if (!item) return null;
  const isImage = isImagePrompt(item);
  // For an image the prompt alone is copied; for a text the remark and the description go before
  // it, separated by blank lines.
  const copyPrompt = () =>
    copy(isImage ? item.prompt : joinTextPromptFields(item), { toastText: '提示词已复制' });
  // The sheet applies the top and bottom insets itself, so the header is given no safe-area edges;
  // otherwise the top inset would count twice.
  return (
    <Modal model="sheet" isVisible={visible} onBackdropPress={onClose}>
      <View style={[styles.sheet, insets, { height }]}>
        <Header
          title={isImage ? '图片提示词详情' : '文案提示词详情'}
          safeAreaEdges={[]}
          style={styles.header}
          LeftActionComponent={
            <PressableIcon icon="close_1" size={14} accessibilityLabel="关闭" onPress={onClose} />
          }
          RightActionComponent={
            <Button
              type="text"
              text="复制"
              textProps={{ size: '14', weight: '500' }}
              iconProps={{ icon: 'copy_1', size: 16, color: colors.tint }}
              hitSlop={12}
              onPress={copyPrompt}
            />
          }
        />
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
          {isImage ? (
            <ImagePromptDetailContent item={item} />
          ) : (
            <TextPromptDetailContent item={item} />
          )}
        </ScrollView>
      </View>
    </Modal>
  );
}

/**
 * Styles later in an array override earlier ones, so the tinted, filled and outlined variants need
 * to follow the basic pill. The outlined one has a padding of 3 and a border of 1, which makes 4
 * above and below the text.
 */
const styles = StyleSheet.create({
  sheet: { backgroundColor: colors.white },
  header: { height: 52, marginHorizontal: spacing.$6 },
  content: { gap: spacing.$12, padding: spacing.$16, paddingTop: spacing.$4 },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.$8 },
  pill: {
    paddingHorizontal: spacing.$10,
    paddingVertical: spacing.$4,
    borderRadius: radius.$12,
    color: colors.textSecondary,
    backgroundColor: colors.fill,
  },
  tinted: { color: colors.tint, backgroundColor: colors.tintFill },
  filled: { color: colors.white, backgroundColor: colors.tint },
  outlined: {
    paddingVertical: 3,
    borderWidth: 1,
    borderColor: colors.border,
    backgroundColor: colors.white,
  },
  block: {
    gap: spacing.$12,
    padding: spacing.$14,
    borderRadius: radius.$12,
    borderWidth: 1,
    borderColor: colors.border,
  },
  panel: { height: 360 },
  prompt: { lineHeight: 23 },
  dim: { color: colors.textHint },
});
