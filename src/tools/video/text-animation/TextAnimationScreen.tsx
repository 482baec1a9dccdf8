/*
 * Turns typed text into a short animated video, without any input file. Text, duration and
 * animation are local state, and the same options go to the looping preview and to the export job.
 * The visit and its export come from `openTool`, and a running export takes the preview off the
 * screen.
 */
import { useState } from 'react';
import {
  Image,
  type ImageSourcePropType,
  KeyboardAvoidingView,
  StyleSheet,
  TextInput,
  View,
} from 'react-native';
import { TEXT_ANIMATIONS, type TextAnimationId } from '@/media';
import { $styles, colors, radius, spacing } from '@/theme';
import {
  IMG_EFFECT_BOUNCE,
  IMG_EFFECT_FLY_IN,
  IMG_EFFECT_FLY_OUT,
  IMG_EFFECT_GRADUALLY_APPEARING,
  IMG_EFFECT_GRADUALLY_OUT,
  IMG_EFFECT_SLIDE_DOWN,
  IMG_EFFECT_SLIDE_UP,
  IMG_EFFECT_TYPEWRITER,
  IMG_EFFECT_ZOOM,
} from '@/theme/pictures';
import { controlStyles } from '@/tools/common/controls/look';
import { OptionTiles } from '@/tools/common/controls/OptionTiles';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { ToolFrame, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { toolScreen } from '@/tools/common/visit/toolScreen';
import { panelStyles } from '../common/PanelNote';
import { cleanText } from '../common/typedText';
import { AnimationPreview } from './AnimationPreview';
import { textAnimationJob } from './textAnimationJob';

/**
 * The order of the keys is the order of the tiles, nine in rows of five. The `Record` type makes
 * the compiler demand a picture for each animation id.
 */
const PICTURES: Record<TextAnimationId, ImageSourcePropType> = {
  fadeIn: IMG_EFFECT_GRADUALLY_APPEARING,
  fadeOut: IMG_EFFECT_GRADUALLY_OUT,
  flyIn: IMG_EFFECT_FLY_IN,
  flyOut: IMG_EFFECT_FLY_OUT,
  slideUp: IMG_EFFECT_SLIDE_UP,
  slideDown: IMG_EFFECT_SLIDE_DOWN,
  bounce: IMG_EFFECT_BOUNCE,
  typewriter: IMG_EFFECT_TYPEWRITER,
  zoom: IMG_EFFECT_ZOOM,
};

/**
 * The export is bound to the same visit that the screen uses. No files are picked here, so the
 * export is later run with an empty list of inputs.
 */
function openTool() {
  const visit = new ToolVisit(VIDEO);
  return { visit, exporting: new ToolExport(visit) };
}

/** Creates a square video of an animated text. */
export const TextAnimationScreen = toolScreen(openTool, ({ tool }) => {
  // Holds the text after `cleanText` with its limit of 40, so the field shows exactly what gets
  // exported. Typing doesn't restart the preview's loop, whereas a new duration or animation does.
  const [text, setText] = useState('');
  // Whole seconds from 1 to 10, as the slider allows. It is the length of the video as well as of
  // one loop of the preview.
  const [seconds, setSeconds] = useState(3);
  const [animation, setAnimation] = useState<TextAnimationId>('fadeIn');
  // Stays 0 until the stage has been measured, and the preview waits for that. Then it is the
  // shorter side: a stage of 390 × 300 gives a square of 300. Later layout changes update it.
  const [side, setSide] = useState(0);
  // Preview and job get the same object, so neither can miss an option. Text of only spaces still
  // makes a job, but a message goes with it to ask for text.
  const options = { text, animation, seconds };
  // The preview is unmounted while an export runs, which also ends its loop, because its cleanup
  // cancels the pending animation frame. Afterwards, it is mounted anew and the loop begins at 0.
  return (
    <KeyboardAvoidingView behavior="padding" style={$styles.flex1}>
      <ToolFrame
        tool={tool}
        title="文字动画"
        exportTitle="动画生成中"
        onExport={() =>
          tool.exporting.run(
            textAnimationJob(options),
            [],
            text.trim() ? undefined : '请先输入文字',
          )
        }
      >
        <View
          style={[controlStyles.stage, controlStyles.centered]}
          onLayout={({ nativeEvent: { layout } }) => setSide(Math.min(layout.width, layout.height))}
        >
          {side > 0 && !tool.exporting.isRunning && <AnimationPreview {...options} side={side} />}
        </View>
        <ToolPanel isReady>
          <View style={panelStyles.section}>
            <TextInput
              value={text}
              placeholder="请输入文字"
              placeholderTextColor={colors.palette.neutral500}
              onChangeText={(typed) => setText(cleanText(typed, 40))}
              style={styles.input}
            />
            <SliderRow
              label="时长"
              min={1}
              max={10}
              step={1}
              value={seconds}
              format={(value) => `${value}s`}
              onValueChange={setSeconds}
            />
            <OptionTiles
              options={Object.keys(PICTURES) as TextAnimationId[]}
              columns={5}
              size={48}
              labelOf={(id) => TEXT_ANIMATIONS[id].name}
              isSelected={(id) => id === animation}
              onSelect={(id) => setAnimation(id)}
              renderPicture={(id) => <Image source={PICTURES[id]} style={styles.picture} />}
            />
          </View>
        </ToolPanel>
      </ToolFrame>
    </KeyboardAvoidingView>
  );
});

/**
 * The picture's sides equal the `size` of 48 given to the tiles, so both must change together.
 */
const styles = StyleSheet.create({
  input: {
    height: 44,
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$10,
    fontSize: 15,
    color: colors.text,
    backgroundColor: colors.fill,
  },
  picture: { width: 48, height: 48 },
});
