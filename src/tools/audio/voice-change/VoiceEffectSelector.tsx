/*
 * Shows the voice effects as tiles grouped by category and passes a tap on to the tool. The
 * selection and the pictures come from the tool, so nothing is stored here. The tiles are disabled
 * during an export, since selecting another effect would clear the draft being made.
 */
import { observer } from 'mobx-react-lite';
import { Fragment } from 'react';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { Icon, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { OptionTiles } from '@/tools/common/controls/OptionTiles';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { VOICE_EFFECT_CATEGORIES } from './effects';
import type { VoiceTool } from './VoiceTool';

export const VoiceEffectSelector = observer(({ tool }: { tool: VoiceTool }) => {
  // Read here and not in the callbacks below, which may run while OptionTiles renders, where this
  // observer wouldn't notice a change.
  const { effectIconUris, iconsLoading, selectedEffect } = tool;
  // The spinner shows while no picture is known at all. After that, an effect without a picture
  // gets the general icon.
  const picture = (uri?: string) => {
    if (iconsLoading) return <ActivityIndicator color={colors.tint} />;
    return uri ? (
      <Image source={{ uri }} resizeMode="contain" style={styles.icon} />
    ) : (
      <Icon icon="audio_6" size={24} color={colors.textHint} />
    );
  };
  return (
    <ToolCard title="选择变声效果">
      {VOICE_EFFECT_CATEGORIES.map(({ label, effects }) => (
        <Fragment key={label}>
          <Text text={label} size="13" style={controlStyles.label} />
          <OptionTiles
            options={effects}
            variant="round"
            columns={4}
            gap={spacing.$12}
            labelOf={(option) => option.label}
            isSelected={({ id }) => id === selectedEffect.id}
            onSelect={tool.handleEffectChange}
            disabled={tool.exporting.isRunning}
            renderPicture={({ id }, { selected }) => (
              <>
                {picture(effectIconUris[id])}
                {selected && <View style={styles.ring} />}
              </>
            )}
          />
        </Fragment>
      ))}
    </ToolCard>
  );
});

/**
 * The ring lies over the picture, so selecting a tile doesn't move its content.
 */
const styles = StyleSheet.create({
  icon: { width: 40, height: 40, borderRadius: 20 },
  ring: { ...StyleSheet.absoluteFill, borderWidth: 2, borderRadius: 28, borderColor: colors.tint },
});
