/*
 * Shows a finished comparison post: the reference link, the covers, the titles, the text and the
 * export. All selection lives in one DuibiaoPost. The cards receive its values and bound methods,
 * and as the screen is an observer, a choice renders it again with the new values. Titles and text
 * have separate tabs over the same list of styles. The export card gets the same post and so works
 * with the selection made here.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { Icon, Text } from '@/components';
import { SourceParseInfoPreviewSheet } from '@/screens/source-parse';
import { showToast } from '@/services/overlays';
import type { AiImageTask } from '@/tasks';
import { radius, spacing } from '@/theme';
import { IMG_TEXT_PARSE_SOURCE_POSTER_DEFAULT } from '@/theme/pictures';
import { DuibiaoCoverImageMultiCard } from '../cards/imageCards';
import { CardButton, cardStyles } from '../cards/ResultCard';
import { AiImageDetailExportCard } from './AiImageDetailExportCard';
import { DuibiaoPost } from './DuibiaoPost';
import type { ReferencePost } from './referencePost';
import { CardTabs, ProductDetailNeirongCard, ProductDetailTitleCard } from './textCards';

/**
 * The card and its button share one handler, so a tap on either has the same effect. The preview
 * sheet is rendered next to the card, and `visible` alone decides whether it shows.
 */
function DuibiaoLinkSourceCard({ titleLine, linkLine, posterUri, infoList }: ReferencePost) {
  const [isOpen, setOpen] = useState(false);
  // Without parsed details a toast takes the place of an empty sheet.
  const onOpenDetail = () => (infoList.length ? setOpen(true) : showToast('暂无解析详情'));
  return (
    <>
      <Pressable style={[cardStyles.card, styles.row]} onPress={onOpenDetail}>
        <Image
          source={posterUri ? { uri: posterUri } : IMG_TEXT_PARSE_SOURCE_POSTER_DEFAULT}
          style={styles.poster}
        />
        <View style={styles.texts}>
          <Text text={titleLine} size="14" weight="500" numberOfLines={1} />
          <View style={[styles.row, styles.linkLine]}>
            <Icon icon="link_3" size={12} />
            <Text
              text={linkLine || '暂无链接'}
              size="12"
              numberOfLines={1}
              style={[cardStyles.dim, styles.link]}
            />
          </View>
        </View>
        <CardButton text="详情" onPress={onOpenDetail} />
      </Pressable>
      <SourceParseInfoPreviewSheet
        visible={isOpen}
        infoList={infoList}
        onClose={() => setOpen(false)}
      />
    </>
  );
}

export const DuibiaoTaskDetailSuccess = observer(({ record }: { record: AiImageTask }) => {
  // Built on the first render and then kept, so that re-renders don't reset the selection. The
  // record is parsed this one time, and another record passed to the same instance doesn't replace
  // the post.
  const [post] = useState(() => new DuibiaoPost(record));
  // Reading both styles while rendering is what makes the observer follow them. Read only inside a
  // callback, they wouldn't cause a new render.
  const { titleStyle, bodyStyle } = post;
  return (
    <>
      <DuibiaoLinkSourceCard {...post.reference} />
      <DuibiaoCoverImageMultiCard picks={post.covers} />
      <ProductDetailTitleCard
        titles={titleStyle.titles}
        selectedIndex={post.selectedTitleIndex}
        onSelectIndex={post.chooseTitle}
        tabs={
          <CardTabs
            isLarge
            tabs={post.styles}
            shown={titleStyle}
            onSelect={post.chooseTitleStyle}
          />
        }
      />
      <ProductDetailNeirongCard
        title="正文"
        bodies={bodyStyle.bodies}
        tabs={
          <CardTabs isLarge tabs={post.styles} shown={bodyStyle} onSelect={post.chooseBodyStyle} />
        }
      />
      <AiImageDetailExportCard record={record} post={post} />
    </>
  );
});

/**
 * The texts take the space between poster and button, so a long link is cut off at one line and
 * the button keeps its place.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  poster: { width: 45, height: 45, borderRadius: radius.$8 },
  texts: { flex: 1, gap: spacing.$6 },
  linkLine: { gap: spacing.$4 },
  link: { flex: 1 },
});
