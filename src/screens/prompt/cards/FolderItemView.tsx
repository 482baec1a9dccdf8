/*
 * Shows a folder as a card with its icon, its title on one line and the number of its words. A tap
 * opens the folder's screen with its id and title, and a search keyword is highlighted in the
 * title.
 */
import { Image, Text as PlainText, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { navigate } from '@/services/navigation';
import { colors, spacing } from '@/theme';
import { IMG_PROMPT_FOLDER_ICON } from '@/theme/pictures';
import type { PromptFolder } from '../store/words';
import { EntryCard, Marked } from './EntryCard';

interface Props {
  item: PromptFolder;
  keyword?: string;
  showFavoriteBadge?: boolean;
}

/**
 * The badge needs both the flag and a favourite folder, so a caller can hide it with `false`.
 * `Marked` yields bare strings, which React Native accepts only inside a text element, hence the
 * `PlainText` around it.
 */
export const FolderItemView = ({ item, keyword, showFavoriteBadge = true }: Props) => (
  <EntryCard
    hasBadge={showFavoriteBadge && !!item.is_favorite}
    onPress={() => navigate('PromptFolder', { folderId: item.folder_id, folderName: item.title })}
  >
    <View style={styles.row}>
      <Image source={IMG_PROMPT_FOLDER_ICON} style={styles.icon} />
      <PlainText numberOfLines={1} style={styles.title}>
        <Marked text={item.title} keyword={keyword} />
      </PlainText>
    </View>
    <Text text={`${item.word_count ?? 0}条台词`} size="12" style={styles.count} />
  </EntryCard>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  icon: { width: 22, height: 22 },
  title: { flex: 1, fontSize: 16, fontWeight: '600', color: colors.text },
  count: { color: colors.textDim },
});
