/*
 * Panel with the setting of the selected tool, the row of tools and the button that starts the
 * erase. It changes only the MaskDrawing it is given and leaves the erase to onStartErase.
 * Choosing a tool or a size adds no step to the undo history, which holds just pictures and marks.
 * Setting is an observer of its own, so dragging the slider renders it again without the rest of
 * the panel.
 */
import { observer } from 'mobx-react-lite';
import { Fragment } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Slider, Text, WideButton } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import { BRUSH_SIZE_STEP, Colors, MAX_BRUSH_SIZE, MIN_BRUSH_SIZE, TOOLS } from './constants';
import type { MaskDrawing } from './MaskDrawing';

/**
 * useSafeAreaInsets is a hook, although it stands inside the markup, so it must not move into a
 * condition or into the loop over the tools.
 */
export const ImageWMToolbar = observer(
  ({ drawing, onStartErase }: { drawing: MaskDrawing; onStartErase(): void }) => (
    <View style={[styles.panel, { paddingBottom: useSafeAreaInsets().bottom + 10 }]}>
      <View style={styles.setting}>
        <Setting drawing={drawing} />
      </View>
      <View style={styles.tools}>
        {TOOLS.map(({ id, label, on, off }) => {
          const isActive = id === drawing.activeTool;
          // The divider sets the eraser, which removes marks, apart from the tools that add them.
          return (
            <Fragment key={id}>
              {id === 'eraser' && <View style={styles.divider} />}
              <Pressable
                accessibilityRole="button"
                accessibilityState={{ selected: isActive }}
                style={styles.tool}
                onPress={() => drawing.setTool(id)}
              >
                <View style={[styles.circle, isActive && styles.activeCircle]}>
                  <Image source={isActive ? on : off} style={styles.icon} />
                </View>
                <Text text={label} size="12" style={isActive ? styles.active : styles.quiet} />
              </Pressable>
            </Fragment>
          );
        })}
      </View>
      <WideButton text="开始擦除" onPress={onStartErase} />
    </View>
  ),
);

/**
 * Rectangle and lasso have no stroke width, so they get a hint instead of a slider.
 */
const Setting = observer(({ drawing }: { drawing: MaskDrawing }) => {
  // brushSize belongs to the selected tool: the drawing stores one size for the brush and one for
  // the eraser, so setting the eraser to 40 leaves the brush at 20.
  const { activeTool: tool, brushSize } = drawing;
  if (tool === 'rect' || tool === 'lasso') {
    const hint = tool === 'rect' ? '框选需要擦除的区域' : '圈选需要擦除的区域';
    return <Text text={hint} size="13" style={styles.quiet} />;
  }
  const label = tool === 'brush' ? '画笔' : '橡皮';
  return (
    <>
      <Text text={label} size="13" />
      <Slider
        accessibilityLabel={label}
        value={brushSize}
        min={MIN_BRUSH_SIZE}
        max={MAX_BRUSH_SIZE}
        step={BRUSH_SIZE_STEP}
        maximumTrackTintColor={Colors.trackBg}
        style={$styles.flex1}
        onValueChange={drawing.setBrushSize}
      />
      <Text text={brushSize} size="13" style={styles.size} />
    </>
  );
});

/**
 * The fixed height of the setting keeps the panel, and with it the canvas above, from changing
 * size when a hint replaces the slider. The minimum width and the tabular digits of the number
 * help to keep the slider steady between 9 and 10.
 */
const styles = StyleSheet.create({
  panel: {
    gap: spacing.$12,
    paddingTop: spacing.$8,
    paddingHorizontal: spacing.$16,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
  setting: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$12,
  },
  size: { minWidth: 20, textAlign: 'right', fontVariant: ['tabular-nums'] },
  tools: { flexDirection: 'row' },
  tool: { flex: 1, alignItems: 'center', gap: spacing.$6 },
  circle: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: Colors.toolBg,
  },
  activeCircle: { backgroundColor: Colors.primary },
  icon: { width: 24, height: 24 },
  divider: { width: 1, height: 44, backgroundColor: Colors.divider },
  active: { color: Colors.primary },
  quiet: { color: colors.textDim },
});
