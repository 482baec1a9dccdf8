/*
 * Presents a tool before its first generation: a card with logo, title, description and
 * highlights, followed by a button that starts the run. AiToolView shows it when there is neither
 * a result nor streamed text and the run is neither querying nor busy. The texts and images come
 * from welcomeCards, chosen by the tool key. Only the translation also gets the language buttons,
 * so that the languages can be picked before starting.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { Button, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { IMG_TEXT_PARSE_DEEP_SEEK_TAG } from '@/theme/pictures';
import type { AiToolKey } from '../../store/options';
import { ContentTranslationSelectLanguage } from './languages';
import { welcomeCards } from './welcomeCards';

/** Describes a tool that has no result yet. */
export function ContentAiWelcome({ type, onPress }: { type: AiToolKey; onPress(): void }) {
  // The title is an image with a fixed height of 29, so its width has to come from the card. The
  // text of a highlight serves as its React key and must be unique within the card.
  const { logo, title, titleWidth, description, highlights, button } = welcomeCards[type];
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
      <View>
        <View style={styles.behind} />
        <View style={styles.card}>
          <Image source={IMG_TEXT_PARSE_DEEP_SEEK_TAG} style={styles.tag} />
          <Image source={logo} style={styles.logo} />
          <Image source={title} resizeMode="contain" style={{ width: titleWidth, height: 29 }} />
          <Text text={description} size="13" style={styles.description} />
          <View style={styles.highlights}>
            {highlights.map(({ text, icon }) => (
              <View key={text} style={styles.highlight}>
                <Image source={icon} style={styles.icon} />
                <Text text={text} size="12" />
              </View>
            ))}
          </View>
        </View>
      </View>
      {type === 'translation' && <ContentTranslationSelectLanguage />}
      <Button
        type="primary-linear-gradient"
        text={button}
        textProps={{ weight: '700' }}
        radius={25}
        style={styles.button}
        onPress={() => onPress()}
      />
    </ScrollView>
  );
}

/**
 * The layer behind the card fills the same box and is rendered first, so it lies underneath, and
 * its rotation by -2 degrees lets the corners stick out. The card hides its overflow to cut the
 * tag in the top right corner along the rounded edge. The highlights stretch against the centring
 * of the card, so that their top border spans its content, and share the width equally: three of
 * them get a third each.
 */
const styles = StyleSheet.create({
  page: { gap: spacing.$24, paddingVertical: 36, paddingHorizontal: spacing.$24 },
  behind: {
    ...StyleSheet.absoluteFill,
    borderRadius: radius.$20,
    backgroundColor: colors.palette.primary20,
    transform: [{ rotate: '-2deg' }],
  },
  card: {
    alignItems: 'center',
    gap: spacing.$14,
    overflow: 'hidden',
    padding: spacing.$20,
    paddingTop: 40,
    borderRadius: radius.$20,
    backgroundColor: colors.white,
  },
  tag: { position: 'absolute', top: 0, right: 0 },
  logo: { width: 80, height: 80 },
  description: { textAlign: 'center', lineHeight: 22, color: colors.textSecondary },
  highlights: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    paddingTop: spacing.$18,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.border,
  },
  highlight: { flex: 1, alignItems: 'center', gap: spacing.$8 },
  icon: { width: 24, height: 24 },
  button: { height: 50 },
});
