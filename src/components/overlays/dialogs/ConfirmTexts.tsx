/*
 * Renders the text part of a confirmation: a title, a description and a tip, all optional. Sizes
 * are multiplied by the given scale, and the texts scroll together once they fill half of the
 * window's height.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ConfirmModalOptions } from '@/services/overlays';
import { colors } from '@/theme';
import { Text } from '../../Text';

type Texts = Pick<
  ConfirmModalOptions,
  'type' | 'title' | 'titleStyle' | 'description' | 'descriptionStyle' | 'tipText'
>;

/**
 * Highlighted box, used for the tip and for the description of a warning.
 */
const Notice = ({ text, scale: s }: { text: string; scale: number }) => (
  <View
    style={[
      styles.notice,
      { paddingVertical: 10 * s, paddingHorizontal: 8 * s, borderRadius: 10 * s },
    ]}
  >
    <Text
      text={text}
      size="13"
      weight="500"
      style={[styles.noticeText, { fontSize: 13 * s, lineHeight: 20 * s }]}
    />
  </View>
);

export function ConfirmTexts({
  type,
  title,
  titleStyle,
  description,
  descriptionStyle,
  tipText,
  scale: s,
}: Texts & { scale: number }) {
  // Must stay above the early return, because hooks have to run in the same order on every render.
  const { height } = useWindowDimensions();
  if (!title && !description && !tipText) return null;
  // At most one text is highlighted. With type 'danger' and no tip, the description becomes the
  // notice, and `descriptionStyle` is not applied to it; with a tip, the tip is the notice and the
  // description stays plain.
  const isWarning = type === 'danger' && !tipText;
  return (
    // Limits the height, so that the buttons below stay on the screen.
    <ScrollView
      style={[styles.scroll, { maxHeight: height / 2 }]}
      contentContainerStyle={{ gap: 12 * s }}
    >
      {!!title && (
        <Text
          text={title}
          size="20"
          weight="500"
          style={[styles.title, { fontSize: 20 * s, lineHeight: 28 * s }, titleStyle]}
        />
      )}
      {(!!description || !!tipText) && (
        <View style={{ gap: 6 * s }}>
          {!!description &&
            (isWarning ? (
              <Notice text={description} scale={s} />
            ) : (
              <Text
                text={description}
                size="13"
                style={[
                  styles.description,
                  { fontSize: 13 * s, lineHeight: 20 * s },
                  descriptionStyle,
                ]}
              />
            ))}
          {!!tipText && <Notice text={tipText} scale={s} />}
        </View>
      )}
    </ScrollView>
  );
}

/**
 * `flexGrow: 0` keeps the scroll view as high as its content, since a `ScrollView` grows by
 * default.
 */
const styles = StyleSheet.create({
  scroll: { alignSelf: 'stretch', flexGrow: 0 },
  title: { textAlign: 'center' },
  description: { textAlign: 'center', color: colors.palette.neutral600 },
  notice: { backgroundColor: '#FFF6F2' },
  noticeText: { textAlign: 'center', color: '#FF4455' },
});
