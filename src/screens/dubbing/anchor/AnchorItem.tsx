/*
 * Shows one voice as a list row and lets the user pick an emotion, hear a sample, mark a favourite
 * or choose the voice. The picked emotion, the open panel and whether a sample was played are kept
 * in the row itself. The parent learns of the emotion only when the avatar or the text is pressed,
 * which passes it on with the entry. The favourite mark comes from the entry, so the star changes
 * only when the parent passes new data.
 */
import { useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Button, PressableIcon, TagImages, Text } from '@/components';
import { hapticLight } from '@/services/haptics';
import { navigate } from '@/services/navigation';
import { colors, radius, spacing } from '@/theme';
import { DubbingCaseSearchController } from '../case/DubbingCaseSearchController';
import { AnchorAvatar, AnchorAvatarClone } from '../components/avatars';
import { EmotionTag } from '../components/EmotionTag';
import { SampleButton } from '../components/SampleButton';
import { type AnchorListItem, onlyEmotion } from '../model/anchors';
import type { DubbingEmotion } from '../model/types';
import { isClone, resolveVoiceInfoTagUrls } from '../model/voices';
import { EmotionArrow, EmotionPanel } from './EmotionPanel';

interface Props {
  data: AnchorListItem;
  /** Initially selected emotion. */
  emotion?: DubbingEmotion;
  rankIcon?: ImageSourcePropType;
  /**
   * Receives the entry as it was before the press, so `is_favorite` still has the old value.
   */
  onFavorite(entry: AnchorListItem): void;
  /**
   * The emotion is undefined if the row has none selected.
   */
  onPress(entry: AnchorListItem, emotion: DubbingEmotion | undefined): void;
}

const GOLD = '#FFC53D';
const UNMARKED = '#D5D9E2';

/**
 * Opens the examples for a voice by using its name as the search word. The search starts on the
 * shared controller and is not awaited, so the screen opens at once and needs no parameters.
 */
function CasesButton({ name }: { name: string }) {
  function openCases() {
    void DubbingCaseSearchController.shared().didHotWordClicked(name);
    navigate('DubbingCaseSearch');
  }
  return (
    <Button
      text="样例"
      gap={0}
      hitSlop={6}
      textProps={{ size: '10', style: { color: colors.voice } }}
      rightIconProps={{ icon: 'triangle_black', size: 10, color: colors.voice }}
      style={styles.cases}
      onPress={openCases}
    />
  );
}

/** List row of a voice, with its sample and the choice of an emotion. */
export function AnchorItem({ data, emotion: given, rankIcon, onFavorite, onPress }: Props) {
  const voice = data.voice_info;
  // The prop counts only on the first render. If it changes later, the row keeps its own choice
  // until it is mounted again.
  const [emotion, setEmotion] = useState(given ?? onlyEmotion(voice));
  const [expand, setExpand] = useState(false);
  // Turns true when a sample is first played and stays so for as long as the row is mounted.
  const [hasTried, setTried] = useState(false);

  // A missing list becomes an empty one, so its length can be read below.
  const { voice_name: name, emotion_list: emotions = [] } = voice;
  const isOwn = isClone(voice);
  // A single emotion is no choice: with one the row has a sample button, with two it has the arrow
  // that opens the panel.
  const hasChoice = emotions.length > 1;
  const tags = resolveVoiceInfoTagUrls(voice.tag_list, emotions.length);

  // Used by both the avatar and the text column, so that either one reports the same entry and
  // emotion.
  function choose() {
    hapticLight();
    onPress(data, emotion);
  }

  // The hint over the avatar appears once an emotion is selected or, without a choice, once the
  // sample was played; cloned voices never show it. A clone plays its `verify_audio_url`. Other
  // voices prefer the emotion's sample, and `||` falls back to the entry's own sample for an empty
  // address too.
  return (
    <View style={[styles.card, !expand && styles.closed]}>
      <View style={styles.row}>
        <View style={styles.left}>
          <TouchableOpacity
            accessibilityRole="button"
            accessibilityLabel={`使用${name}`}
            activeOpacity={0.85}
            onPress={choose}
          >
            {isOwn ? <AnchorAvatarClone data={voice} size={50} /> : <AnchorAvatar data={voice} />}
            {rankIcon && <Image source={rankIcon} style={styles.rank} />}
          </TouchableOpacity>
          {!isOwn && (hasChoice ? !!emotion : hasTried) && (
            <Text text="点我使用" size="9" weight="500" style={styles.hint} />
          )}
          <PressableIcon
            icon="star_2"
            size={20}
            color={data.is_favorite ? GOLD : UNMARKED}
            accessibilityLabel={`${data.is_favorite ? '取消收藏' : '收藏'}${name}`}
            containerStyle={styles.star}
            onPress={() => onFavorite(data)}
          />
        </View>
        <TouchableOpacity activeOpacity={0.7} style={styles.middle} onPress={choose}>
          <View style={styles.line}>
            <Text text={name} weight="500" numberOfLines={isOwn ? 2 : 1} style={styles.name} />
            {hasChoice && emotion && (
              <EmotionTag icon={emotion.emotion_icon} title={emotion.emotion_title} />
            )}
            {!isOwn && data.is_have_demo && <CasesButton name={name} />}
          </View>
          {tags.length > 0 && (
            <View style={styles.line}>
              <TagImages uris={tags} height={20} />
            </View>
          )}
          <Text text={voice.voice_des} size="12" numberOfLines={2} style={styles.description} />
        </TouchableOpacity>
        <View style={styles.right}>
          {hasChoice ? (
            <EmotionArrow name={name} expand={expand} onPress={() => setExpand(!expand)} />
          ) : (
            <SampleButton
              name={name}
              uri={isOwn ? data.verify_audio_url : emotion?.demo_url || data.demo_url}
              onPlay={() => setTried(true)}
            />
          )}
        </View>
      </View>
      {expand && <EmotionPanel emotions={emotions} chosen={emotion} onChoose={setEmotion} />}
    </View>
  );
}

/**
 * `hint` and `rank` are positioned absolutely, so showing them does not move the rest of the row,
 * and `hint` lets touches through to what lies under it. `closed` applies only while the panel is
 * hidden, so an open row has no bottom line.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: spacing.$12, paddingTop: spacing.$16 },
  closed: {
    paddingBottom: spacing.$4,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
  },
  row: { flexDirection: 'row', gap: spacing.$10 },
  left: { width: 50, alignItems: 'center' },
  rank: { position: 'absolute', top: -6, left: -6, width: 24, height: 24 },
  hint: {
    position: 'absolute',
    top: -13,
    width: 48,
    lineHeight: 15,
    textAlign: 'center',
    borderRadius: radius.$8,
    color: colors.white,
    backgroundColor: colors.tint,
    pointerEvents: 'none',
  },
  star: { width: 30, height: 30, marginTop: 6, alignItems: 'center', justifyContent: 'center' },
  middle: { flex: 1, gap: spacing.$4 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.$4 },
  name: { flexShrink: 1 },
  cases: {
    height: 18,
    paddingLeft: spacing.$6,
    paddingRight: spacing.$2,
    borderRadius: radius.$10,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.voice,
  },
  description: { color: colors.textDim },
  right: { paddingTop: spacing.$10 },
});
