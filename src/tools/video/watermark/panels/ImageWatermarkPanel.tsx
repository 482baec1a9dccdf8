/*
 * Lets the user choose, replace or delete the watermark picture and adjust how it is placed and
 * drawn. The imageUri of the config decides what the first section shows: a dashed button that
 * opens the picker, or a thumbnail with two actions. Whether the picker is open is the only local
 * state; the settings come from the config and go back as partial changes.
 */
import { useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon, Text } from '@/components';
import { MediaPicker } from '@/media/picker';
import { colors, radius, spacing } from '@/theme';
import { ICON_DELETE_1, ICON_WATERMARK_REPLACE } from '@/theme/pictures';
import { controlStyles } from '@/tools/common/controls/look';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { OpacitySlider, Panel, type PanelProps, Section } from './fields';
import { WatermarkPositionPad } from './WatermarkPositionPad';

interface ActionProps {
  text: string;
  icon: ImageSourcePropType;
  color: string;
  onPress(): void;
}

/**
 * The one colour tints both icon and label, which sets deleting apart from replacing. onPress is
 * wrapped so that the callback doesn't receive the touch event.
 */
const Action = ({ text, icon, color, onPress }: ActionProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    onPress={() => onPress()}
    style={[controlStyles.row, styles.action]}
  >
    <Image source={icon} tintColor={color} style={styles.actionIcon} />
    <Text text={text} size="14" style={{ color }} />
  </TouchableOpacity>
);

/**
 * Deleting reports an empty imageUri and nothing else, so place, scale, rotation and opacity carry
 * over to the next picture. The pad can take the whole config as its position, and the customX and
 * customY it reports already form a valid partial change.
 */
export function ImageWatermarkPanel({ config, onChange }: PanelProps<'image'>) {
  // Cleared by the picker's onClose alone; onSelect just reports the uri. A selection without an
  // asset is ignored, which keeps the current picture.
  const [isPicking, setPicking] = useState(false);
  // Serves both the empty button and the replace action. The old uri stays in the config until an
  // asset is selected, so closing the picker without a choice changes nothing.
  const pick = () => setPicking(true);
  return (
    <Panel>
      <Section title="水印图片">
        {config.imageUri ? (
          <View style={[controlStyles.row, styles.chosen]}>
            <Image source={{ uri: config.imageUri }} style={styles.thumbnail} />
            <Action
              text="替换"
              icon={ICON_WATERMARK_REPLACE}
              color={colors.textSecondary}
              onPress={pick}
            />
            <Action
              text="删除"
              icon={ICON_DELETE_1}
              color={colors.error}
              onPress={() => onChange({ imageUri: '' })}
            />
          </View>
        ) : (
          <TouchableOpacity
            accessibilityRole="button"
            onPress={pick}
            style={[controlStyles.centered, styles.empty]}
          >
            <View style={styles.plus}>
              <Icon icon="plus_1" size={20} />
            </View>
            <Text text="从相册选择" size="14" style={controlStyles.label} />
            <Text text="支持 JPG/PNG 格式" size="12" style={controlStyles.dim} />
          </TouchableOpacity>
        )}
      </Section>
      <WatermarkPositionPad position={config} onPositionChange={onChange} />
      <SliderRow
        label="缩放"
        min={0.5}
        max={3}
        step={0.1}
        format={(scale) => `${scale}x`}
        value={config.scale}
        onValueChange={(scale) => onChange({ scale })}
      />
      <SliderRow
        label="旋转"
        min={0}
        max={360}
        step={1}
        format={(degrees) => `${degrees}°`}
        value={config.rotation}
        onValueChange={(rotation) => onChange({ rotation })}
      />
      <OpacitySlider config={config} onChange={onChange} />
      <MediaPicker
        visible={isPicking}
        assetType="Photos"
        onSelect={([asset]) => asset && onChange({ imageUri: asset.uri })}
        onClose={() => setPicking(false)}
      />
    </Panel>
  );
}

/**
 * The thumbnail's fill shows through transparent parts of the picture.
 */
const styles = StyleSheet.create({
  empty: {
    height: 120,
    gap: spacing.$4,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: radius.$12,
    borderColor: colors.tint,
  },
  plus: { padding: spacing.$8, borderRadius: 18, backgroundColor: colors.tintFill },
  chosen: { gap: spacing.$12 },
  thumbnail: { width: 80, height: 80, borderRadius: radius.$8, backgroundColor: colors.fill },
  action: {
    gap: spacing.$4,
    padding: spacing.$10,
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
  },
  actionIcon: { width: 18, height: 18 },
});
