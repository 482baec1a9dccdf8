/*
 * Draws a card for the post a task was made from, with its poster, title, duration and address,
 * and opens a preview when pressed. It reads the task from the shared controller and only sets the
 * controller's `sheet`; the preview sheets watch that field and show themselves. As an observer,
 * the card appears once the task has loaded.
 */
import { observer } from 'mobx-react-lite';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button, Icon, Poster, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { colors, radius, spacing } from '@/theme';
import { IMG_TEXT_PARSE_SOURCE_POSTER_DEFAULT } from '@/theme/pictures';
import { TextParseResultController } from '../store/TextParseResultController';

/** Shows the linked post. Other tasks have none. */
export const SourceCard = observer(() => {
  // `openSheet` can be taken off the controller like this because its methods are auto-bound.
  const { task, sourceInfo, openSheet } = TextParseResultController.shared();
  // Also covers a task that has not loaded yet, as undefined differs from 'link'.
  if (task?.task_type !== 'link') return null;
  // The default makes a missing duration 0, and the comparison below then hides the label. Testing
  // the number itself would render a bare 0 outside a text element, which React Native does not
  // allow.
  const { cover_url, task_title, source_duration = 0, source_url } = task;

  // Prefers the extracted media. The audio sheet, which plays the address itself, is the fallback
  // when there is no extraction result at all. If there is a result with an empty list, pressing
  // does nothing.
  function preview() {
    if (sourceInfo?.info_list?.length) openSheet('source');
    else if (!sourceInfo && source_url) openSheet('audio');
  }

  // The card and its button both call `preview`, so a change there affects both.
  return (
    <Pressable style={styles.card} onPress={preview}>
      <View style={styles.cover}>
        <Poster
          remoteImageUri={cover_url}
          defaultImage={IMG_TEXT_PARSE_SOURCE_POSTER_DEFAULT}
          style={styles.poster}
        />
        <Icon icon="play_3" size={12} containerStyle={styles.play} />
      </View>
      <View style={styles.texts}>
        <Text text={task_title} size="15" weight="500" numberOfLines={1} />
        <View style={styles.facts}>
          {source_duration > 0 && (
            <Text text={formatDuration(source_duration)} size="11" style={styles.duration} />
          )}
          {!!source_url && (
            <>
              <Icon icon="link_3" size={12} />
              <Text text={source_url} size="11" numberOfLines={1} style={styles.link} />
            </>
          )}
        </View>
      </View>
      <Button
        type="secondary"
        text="详情"
        textProps={{ size: '13' }}
        radius={radius.$8}
        style={styles.button}
        onPress={preview}
      />
    </Pressable>
  );
});

/**
 * `texts` takes the width that the fixed poster and button leave, so long titles and addresses are
 * cut to one line instead of pushing the button out. `play` is absolute and is centred over the
 * poster by `cover`.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$10,
    marginHorizontal: spacing.page,
    marginBottom: spacing.$8,
    padding: spacing.$12,
    borderWidth: 1,
    borderColor: '#E8EDF7',
    borderRadius: radius.$12,
    backgroundColor: colors.white,
    boxShadow: '0 2px 8px rgba(61, 138, 255, 0.06)',
  },
  cover: { alignItems: 'center', justifyContent: 'center' },
  poster: { width: 45, height: 45, borderRadius: radius.$8 },
  play: { position: 'absolute', padding: 4, borderRadius: 10, backgroundColor: colors.scrim },
  texts: { flex: 1, gap: spacing.$4 },
  facts: { flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },
  duration: {
    paddingVertical: 1,
    paddingHorizontal: spacing.$4,
    borderRadius: radius.$4,
    backgroundColor: colors.fill,
    color: colors.textSecondary,
  },
  link: { flex: 1, color: colors.textHint },
  button: { width: 46, height: 32 },
});
