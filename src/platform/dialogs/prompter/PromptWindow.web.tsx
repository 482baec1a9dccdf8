/*
 * Shows a draggable window with a rolling text and a list for switching to another caption.
 * `data.caption` only sets the first caption; later choices stay in this component's state, and
 * the answer is just 'closed'. The list replaces the text on screen but does not unmount it.
 */
import { useState } from 'react';
import {
  ActivityIndicator,
  Pressable,
  ScrollView,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
} from 'react-native';
import type { PromptCaption } from '../../contracts/RNPrompt';
import { module } from '../../module.web';
import { ink } from '../look.web';
import type { Shown } from '../shownDialog.web';
import { useFloating } from '../useFloating.web';
import { Key, RollingText } from './RollingText.web';

const SIZE = { width: 344, height: 250 };
const MARGIN = 16;
const GROUND_OPACITIES = [0.88, 0.65, 0.4];

/** The teleprompter's floating window, above every screen. */
export function PromptWindow({ data, answer }: Shown<'promptWindow'>) {
  const [caption, setCaption] = useState(data.caption);
  const [isListing, setListing] = useState(false);
  // Undefined means that the list is still loading, which shows the spinner. An empty array means
  // that there are no captions or that the request failed.
  const [captions, setCaptions] = useState<PromptCaption[]>();
  // Grows with each press and is reduced only when used: the third press gives 3 % 3 = 0, so the
  // ground is back at 0.88.
  const [ground, setGround] = useState(0);
  // A screen 320 wide gives min(344, 320 - 32) = 288. `useFloating` gets the same width, so that
  // the limits for dragging match the drawn window.
  const width = Math.min(SIZE.width, useWindowDimensions().width - 2 * MARGIN);
  const { place, handle } = useFloating({ ...SIZE, width }, { left: MARGIN, top: 64 });

  function toggleList(): void {
    setListing(!isListing);
    // `isListing` still has the value from this render. True means that the list is just being
    // closed, so there is nothing to load.
    if (isListing) return;
    // Drops the list of the last opening, whose selection may be outdated, and brings back the
    // spinner.
    setCaptions(undefined);
    module('RNPrompt')!
      .listCaptions(caption)
      .then(setCaptions, () => setCaptions([]));
  }

  function choose(chosen: PromptCaption): void {
    // New content makes `useRolling` build a new animation, so the text starts from the top and
    // rolls even if it was paused.
    setCaption(chosen);
    setListing(false);
  }

  const backgroundColor = `rgba(16,17,20,${GROUND_OPACITIES[ground % GROUND_OPACITIES.length]})`;
  return (
    <View
      role="region"
      aria-label="悬浮提词"
      style={[styles.window, place, { width, backgroundColor }]}
    >
      <View style={styles.bar}>
        <div {...handle} style={{ ...handle.style, flex: 1, minWidth: 0, display: 'grid' }}>
          <Text numberOfLines={1} style={styles.title}>
            {caption.title || '悬浮提词'}
          </Text>
        </div>
        <Key text="透明度" onPress={() => setGround(ground + 1)} />
        <Key text={isListing ? '返回' : '台词'} onPress={toggleList} />
        <Key text="×" label="关闭悬浮提词" onPress={() => answer('closed')} />
      </View>
      {isListing && <CaptionList captions={captions} onChoose={choose} />}
      {/* Only hidden, so that it keeps the size and speed that the speaker has set. */}
      <View style={isListing ? styles.hidden : styles.fill}>
        <RollingText content={caption.content} fontSize={20} />
      </View>
    </View>
  );
}

function CaptionList(props: { captions?: PromptCaption[]; onChoose(one: PromptCaption): void }) {
  if (!props.captions) return <ActivityIndicator color={ink.white} style={styles.middle} />;
  if (!props.captions.length) return <Text style={[styles.text, styles.middle]}>暂无台词</Text>;
  return (
    <ScrollView>
      {props.captions.map((one) => (
        <Pressable key={one.word_id} role="button" onPress={() => props.onChoose(one)}>
          <Text numberOfLines={1} style={[styles.text, one.is_selected && styles.selected]}>
            {one.title || one.content}
          </Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  window: {
    height: SIZE.height,
    position: 'absolute',
    borderRadius: 16,
    overflow: 'hidden',
    pointerEvents: 'auto',
  },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingRight: 10 },
  title: { paddingLeft: 18, fontSize: 14, lineHeight: 50, color: ink.white },
  fill: { flex: 1 },
  hidden: { display: 'none' },
  middle: { margin: 'auto' },
  text: { paddingHorizontal: 18, fontSize: 15, lineHeight: 40, color: ink.white },
  selected: { backgroundColor: 'rgba(255,255,255,0.18)' },
});
