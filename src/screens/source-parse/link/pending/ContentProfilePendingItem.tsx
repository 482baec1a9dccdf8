/*
 * Draws one work of a homepage as a card whose content follows the state of its extraction. A
 * waiting work offers a parse button and a running one shows a spinner. A finished one gets the
 * footer with actions, plus either its notice and quality pill or the failure strip. The card
 * keeps no state: presses go to the callbacks, and the change comes back as a new `data` object.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Button, Icon, Poster, PressableButton, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { IMG_TEXT_PARSE_DEFAULT_POSTER_VIDEO } from '@/theme/pictures';
import { resolveMergeableAudioUriForFps } from '../../model/qualities';
import { findTab, getMergeableAudioUriFromInfoList } from '../../model/sources';
import { resolveTabNoticeTip, Warning } from '../../results/components/Warning';
import { SourceParseVideoFpsPill } from '../../results/quality/SourceParseVideoFpsPill';
import { CARD_GROUND, type CardActions, CardFooter } from './CardFooter';
import { FailedStrip } from './FailedStrip';
import { isSuccess, type SourceParsePendingItem, selectedFpsOf } from './SourceParsePendingItem';

interface Props extends CardActions {
  /** Counted from 1. */
  index: number;
  /**
   * Treated as read-only; a change of state arrives as a replaced object.
   */
  data: SourceParsePendingItem;
  /**
   * Called in every state, so the receiver decides whether there is something to open.
   */
  onPress: () => void;
  onParse: () => void;
  /**
   * Asks for the quality sheet; the choice itself is made outside the card.
   */
  onFps: () => void;
}

/**
 * Rendered for a successful work. Without a quality list `fps` is undefined and the pill is left
 * out, while the notice of the video tab is still resolved.
 */
function Outcome({ data, onFps }: Pick<Props, 'data' | 'onFps'>) {
  const info_list = data.result?.info_list;
  // Falls back to the first quality when none was selected, the same rule that the download uses,
  // so the pill and the saved file agree.
  const fps = selectedFpsOf(data);
  return (
    <>
      <Warning noticeTip={resolveTabNoticeTip(findTab(info_list, 'video'))} />
      {fps && (
        <SourceParseVideoFpsPill
          selectedFps={fps}
          mergeableAudioUri={resolveMergeableAudioUriForFps(
            fps,
            getMergeableAudioUriFromInfoList(info_list),
          )}
          onPress={onFps}
        />
      )}
    </>
  );
}

const Parsing = () => (
  <View style={styles.parsing}>
    <ActivityIndicator size={14} color={colors.tint} />
    <Text text="解析中..." size="12" style={styles.tint} />
  </View>
);

const ParseButton = ({ onPress }: { onPress: () => void }) => (
  <Button
    type="secondary"
    text="解析链接"
    textProps={{ size: '12', weight: '500' }}
    iconProps={{ icon: 'link_6', size: 14 }}
    radius={radius.$8}
    style={styles.parse}
    onPress={onPress}
  />
);

/** A work of a homepage, with the state of its extraction. */
export function ContentProfilePendingItem(props: Props) {
  // What remains in `actions` is the copy, save and failure handlers, which the footer receives as
  // they are.
  const { index, data, onPress, onParse, onFps, ...actions } = props;
  // `result` can be missing on a completed work, because a request that throws stores none. The
  // failure strip needs a result, so such a card shows the failure actions alone.
  const { pending, status, result } = data;
  // Differs from `status === 'completed'`, which also covers failures. The footer appears for both
  // and uses this flag to choose its actions. Its quality label is normalised on the way: " 1080p
  // " becomes "1080P", and a blank one becomes empty, which the footer treats as no label.
  const success = isSuccess(data);
  return (
    // Not accessible as a whole, or screen readers could not reach the buttons inside.
    <PressableButton
      accessible={false}
      accessibilityRole="none"
      style={styles.card}
      onPress={onPress}
    >
      <View style={styles.row}>
        <View>
          <Poster
            remoteImageUri={pending.cover_url}
            defaultImage={IMG_TEXT_PARSE_DEFAULT_POSTER_VIDEO}
            style={styles.poster}
          />
          <View style={styles.badge}>
            <Text text={index} size="10" weight="600" style={styles.number} />
          </View>
        </View>
        <View style={styles.side}>
          <View style={styles.title}>
            <Text
              text={pending.title}
              size="14"
              weight="500"
              numberOfLines={1}
              style={styles.fill}
            />
            {success && <Icon icon="arrow_black" size={12} color="#C9CDD4" />}
          </View>
          {status === 'pending' && <ParseButton onPress={onParse} />}
          {status === 'parsing' && <Parsing />}
          {success && <Outcome data={data} onFps={onFps} />}
          {status === 'completed' && result && !success && <FailedStrip />}
        </View>
      </View>
      {status === 'completed' && (
        <CardFooter
          {...actions}
          success={success}
          saveVideoQualityLabel={selectedFpsOf(data)?.quality?.trim().toUpperCase()}
        />
      )}
    </PressableButton>
  );
}

/**
 * The badge has a minimum width equal to its height and a radius of half that, so a single digit
 * sits in a circle and longer numbers stretch it into a pill.
 */
const styles = StyleSheet.create({
  card: {
    gap: spacing.$10,
    marginBottom: spacing.$10,
    padding: spacing.$10,
    borderRadius: radius.$12,
    backgroundColor: CARD_GROUND,
  },
  row: { flexDirection: 'row', gap: spacing.$10 },
  poster: { width: 106, height: 72, borderRadius: radius.$8 },
  badge: {
    position: 'absolute',
    top: 4,
    left: 4,
    minWidth: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 9,
    backgroundColor: colors.scrim,
  },
  number: { color: colors.white },
  side: { flex: 1, justifyContent: 'center', alignItems: 'stretch', gap: spacing.$8 },
  title: { flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },
  fill: { flex: 1 },
  parsing: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  tint: { color: colors.tint },
  parse: { alignSelf: 'flex-start', height: 30, paddingHorizontal: spacing.$12 },
});
