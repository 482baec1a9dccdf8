/*
 * Shows a word as a card with its text, three buttons that start a prompter, its creation time and
 * an estimated reading time. The card's own tap passes the whole word to the editor, while each
 * button passes it to `launchPrompter` with its kind. Optional props add a title, highlighting or
 * a button for more actions.
 */
import { Text as PlainText, StyleSheet, View } from 'react-native';
import { ImageButton, Text } from '@/components';
import { formatDateTime } from '@/services/formatters';
import { navigate } from '@/services/navigation';
import { colors, scale } from '@/theme';
import {
  IMG_PROMPT_FLOAT_TICI_ICON,
  IMG_PROMPT_MORE_ICON,
  IMG_PROMPT_PAISHE_TICI_ICON,
  IMG_PROMPT_TICIBAN_ICON,
} from '@/theme/pictures';
import { launchPrompter } from '../prompter/launch';
import { formatPromptReadingTime, type PromptWord } from '../store/words';
import { EntryCard, Marked } from './EntryCard';

/**
 * The order here is the order of the buttons on the card. `as const` keeps each `kind` a literal
 * type instead of a plain string, which lets the compiler check it against `launchPrompter`.
 */
const PROMPTERS = [
  { kind: 'board', label: '提词板', picture: IMG_PROMPT_TICIBAN_ICON },
  { kind: 'shoot', label: '拍摄提词', picture: IMG_PROMPT_PAISHE_TICI_ICON },
  { kind: 'float', label: '悬浮提词', picture: IMG_PROMPT_FLOAT_TICI_ICON },
] as const;
/**
 * Grows with `scale`: at 1 it is 36000 / 355, about 101.4, and the height derived from it in the
 * card is about 29.5, so the buttons keep their proportions.
 */
const BUTTON_WIDTH = (375 * scale * 96) / 355;

interface Props {
  item: PromptWord;
  keyword?: string;
  /** "history" shows the title and more of the text. */
  variant?: 'default' | 'history';
  showFavoriteBadge?: boolean;
  /** Adds a button for more actions. */
  onMorePress?(): void;
}

/** Card of a word. A tap opens the editor; three buttons start a prompter. */
export function WordItemView(props: Props) {
  const { item, keyword, showFavoriteBadge = true, onMorePress } = props;
  const isHistory = props.variant === 'history';
  // A missing or zero time becomes an empty text, so the note is blank instead of showing a
  // formatted zero.
  const time = item.create_time ? formatDateTime(item.create_time) : '';
  const length = `预计时间 ${formatPromptReadingTime(item.content)}`;
  // In the history variant a title of blanks only is replaced by a fixed label, and the text may
  // take six lines instead of three. The margin beside the "more" button is applied only when that
  // button exists.
  return (
    <EntryCard
      hasBadge={showFavoriteBadge && !!item.is_favorite}
      onPress={() => navigate('PromptEdit', { word: item })}
    >
      {isHistory && <Text text={item.title?.trim() || '无标题'} weight="600" numberOfLines={2} />}
      <PlainText
        numberOfLines={isHistory ? 6 : 3}
        style={[styles.content, onMorePress && styles.besideMore]}
      >
        <Marked text={item.content} keyword={keyword} />
      </PlainText>
      <View style={styles.row}>
        {PROMPTERS.map(({ kind, label, picture }) => (
          <ImageButton
            key={kind}
            source={picture}
            accessibilityLabel={label}
            width={BUTTON_WIDTH}
            height={(BUTTON_WIDTH * 84) / 289}
            onPress={() => launchPrompter(kind, item)}
          />
        ))}
      </View>
      <View style={styles.row}>
        <Text text={time} size="11" style={styles.note} />
        <Text text={length} size="11" style={styles.note} />
      </View>
      {onMorePress && (
        <ImageButton
          source={IMG_PROMPT_MORE_ICON}
          accessibilityLabel="更多"
          imageStyle={styles.moreIcon}
          style={styles.more}
          onPress={onMorePress}
        />
      )}
    </EntryCard>
  );
}

const styles = StyleSheet.create({
  content: { fontSize: 14, lineHeight: 21, color: colors.textDim },
  // Without text, the buttons would otherwise overlap the "more" control.
  besideMore: { minHeight: 21, marginRight: 30 },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  note: { color: colors.textHint },
  more: {
    position: 'absolute',
    top: 12,
    right: 6,
    width: 36,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
  },
  moreIcon: { width: 30, height: 20 },
});
