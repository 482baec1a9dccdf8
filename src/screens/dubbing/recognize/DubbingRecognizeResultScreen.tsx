/*
 * Lists the voices that the shared `DubbingRecognizeController` holds as its latest result: best
 * matches, similar voices and popular ones. Each group goes through `Section`, which vanishes when
 * it has no entries. Favorite presses go back to the store, whose replaced lists make this
 * observer render again. Pressing a voice first asks for confirmation and only then calls
 * `chooseFoundVoice`.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { BackButton, Button, Header, Icon, Screen, Text } from '@/components';
import { navigate } from '@/services/navigation';
import { colors, radius, spacing } from '@/theme';
import {
  type IconKey,
  IMG_DUBBING_RANK_1,
  IMG_DUBBING_RANK_2,
  IMG_DUBBING_RANK_3,
} from '@/theme/pictures';
import { AnchorItem } from '../anchor/AnchorItem';
import { chooseFoundVoice } from '../anchor/choose';
import { TALL_BANNER_SIZE } from '../components/BannerDialog';
import { showNotice } from '../components/notices';
import { useSilenceOnBlur } from '../components/useSilenceOnBlur';
import { type AnchorListItem, voiceIdOf } from '../model/anchors';
import type { DubbingEmotion } from '../model/types';
import { DubbingRecognizeController } from './DubbingRecognizeController';
import { hostedPicture } from './pageDefaults';
import { Satisfaction } from './Satisfaction';

/**
 * Indexed by position in the best-match list. The fourth entry, index 3, finds `undefined` here
 * and so has no medal.
 */
const medals = [IMG_DUBBING_RANK_1, IMG_DUBBING_RANK_2, IMG_DUBBING_RANK_3];

/**
 * Handed to `AnchorItem` as its press handler. The entry and emotion stay captured in the closure
 * until the user confirms; closing the notice chooses nothing.
 */
const confirmVoice = (entry: AnchorListItem, emotion: DubbingEmotion | undefined) =>
  showNotice(`确定要选择「${entry.voice_info.voice_name ?? ''}」的声音去配音吗？`, {
    bannerImageStyle: TALL_BANNER_SIZE,
    confirmButtonText: '确认',
    showCloseButton: true,
    onConfirm: () => chooseFoundVoice(entry, emotion),
  });

interface SectionProps {
  icon: IconKey;
  title: string;
  entries: AnchorListItem[];
  isBest?: boolean;
  children?: ReactNode;
}

function Section({ icon, title, entries, isBest, children }: SectionProps) {
  // Returns before `children` are rendered as well, so the `Satisfaction` part is absent when
  // there are no best matches.
  if (!entries.length) return null;
  // The index serves as key only for an entry without a voice id. `toggleFavorite` can be passed
  // bare because the store binds its methods.
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <Icon
          icon={icon}
          size={14}
          color={isBest ? colors.white : colors.voice}
          containerStyle={[styles.sign, isBest && styles.bestSign]}
        />
        <Text text={title} size="14" weight="600" style={isBest && styles.bestTitle} />
      </View>
      {entries.map((entry, index) => (
        <AnchorItem
          key={voiceIdOf(entry) ?? index}
          data={entry}
          rankIcon={isBest ? medals[index] : undefined}
          onFavorite={DubbingRecognizeController.shared().toggleFavorite}
          onPress={confirmVoice}
        />
      ))}
      {children}
    </View>
  );
}

/**
 * Its text points to the popular voices below, so it is shown only when that list has entries but
 * the other two are empty.
 */
const NotFound = () => (
  <View style={styles.notFound}>
    <Image source={{ uri: hostedPicture('not_found_zhubo.png') }} style={styles.picture} />
    <Text text="没有找到合适的声音..." size="15" weight="500" />
    <Text text="别着急，也可以试试下方热门声音推荐哦~" size="12" style={styles.dim} />
  </View>
);

export const DubbingRecognizeResultScreen = observer(() => {
  // Reading `recognizeResult` inside the observer is what subscribes the screen. The three lists
  // are always arrays, so no defaults are needed here.
  const {
    matched_voice_list: matched,
    near_voice_list: near,
    recommend_voice_list: popular,
  } = DubbingRecognizeController.shared().recognizeResult;
  // Popular voices do not count as found. With 0 matched, 0 near and 5 popular, the not-found
  // notice stands above the popular section; with 0, 2 and 5 it is left out. If all three are
  // empty, a single line of text replaces the whole list.
  const hasFound = matched.length + near.length > 0;
  useSilenceOnBlur();

  return (
    <Screen backgroundColor={colors.background}>
      <Header
        title="识别结果"
        LeftActionComponent={<BackButton />}
        RightActionComponent={
          <Button
            text="全部主播"
            textProps={{ size: '13', weight: '500' }}
            style={styles.all}
            onPress={() => navigate('DubbingAnchor')}
          />
        }
      />
      {hasFound || popular.length ? (
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.sections}>
          <Section isBest icon="star_4" title="TambleAI 已为您识别到最合适的主播" entries={matched}>
            <Satisfaction />
          </Section>
          <Section icon="user_1" title="相似主播" entries={near} />
          {!hasFound && <NotFound />}
          <Section icon="hot_1" title="更多热门主播" entries={popular} />
        </ScrollView>
      ) : (
        <Text text="暂无识别结果" size="14" style={[styles.nothing, styles.dim]} />
      )}
    </Screen>
  );
});

/**
 * `bestSign` and `bestTitle` swap the colors of a heading: the best section gets a white icon on
 * the solid voice color, the others a voice-colored icon on a faint tint of it.
 */
const styles = StyleSheet.create({
  all: { height: 30, paddingHorizontal: spacing.$12, borderRadius: 15 },
  sections: { gap: spacing.$8, padding: spacing.page, paddingTop: spacing.$8, paddingBottom: 32 },
  section: { borderRadius: radius.$12, backgroundColor: colors.white },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$6,
    padding: spacing.$12,
    paddingBottom: spacing.$4,
  },
  sign: { padding: spacing.$4, borderRadius: 11, backgroundColor: `${colors.voice}1F` },
  bestSign: { backgroundColor: colors.voice },
  bestTitle: { color: colors.voice },
  notFound: { alignItems: 'center', gap: spacing.$4, paddingBottom: spacing.$16 },
  picture: { width: 160, height: 160 },
  nothing: { margin: 'auto' },
  dim: { color: colors.textDim },
});
