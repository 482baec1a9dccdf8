/*
 * Lets the user choose a style for the picked photo before it is processed. The view keeps no
 * state: a tap reports the style's id, the controller replaces the draft, and the new draft comes
 * back as a prop that marks the choice. The wide button then starts processing.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Text, WideButton } from '@/components';
import type { ToolEntranceConfig } from '@/tasks';
import { colors, radius } from '@/theme';
import { urlWithoutSize } from '../entrance/useEntrance';
import { useStageSize } from './Comparison';
import { Choice, Choices, Column } from './parts';
import type { EnhancementOrder } from './processPhoto';

interface Props {
  config: ToolEntranceConfig;
  draft: EnhancementOrder;
  /**
   * Expects a `style_id` exactly as configured. The mark depends on strict equality, so 3 and '3'
   * would be different styles.
   */
  onChoose(style: string | number): void;
  onConfirm(): void;
}

export function StyleView({ config, draft, onChoose, onConfirm }: Props) {
  // The button takes the stage width; the preview adds 16, like the `Box` around the choices, so
  // that their edges line up.
  const { width, height } = useStageSize();
  return (
    <Column
      title={config.image_title}
      footer={
        <WideButton text="开始转换" style={{ width, alignSelf: 'center' }} onPress={onConfirm} />
      }
    >
      <View style={[styles.preview, { width: width + 16, height }]}>
        <Image source={{ uri: draft.photo.uri }} resizeMode="contain" style={styles.photo} />
      </View>
      <Choices title="选择风格">
        {config.style_compose?.map(({ style_id, style_name, style_image }) => (
          <Choice
            key={style_id}
            isChosen={style_id === draft.style}
            onPress={() => onChoose(style_id)}
          >
            <Image source={{ uri: urlWithoutSize(style_image) }} style={styles.sample} />
            <Text text={style_name} size="12" numberOfLines={1} style={styles.name} />
          </Choice>
        ))}
      </Choices>
    </Column>
  );
}

/**
 * `name` is limited to the width of `sample`, so a long style name is cut off on its single line
 * instead of widening its choice.
 */
const styles = StyleSheet.create({
  preview: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  photo: { width: '85%', height: '85%' },
  sample: { width: 72, height: 72, borderRadius: radius.$6 },
  name: { maxWidth: 72 },
});
