/*
 * Shows a picture with its details, lets the user pick a target format and converts it. One
 * Conversion object carries the state: the chips set the target, the parameters card reads the
 * target and the size, and the button starts the conversion. The cards about the source and the
 * parameters appear only once there is a source.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, TouchableOpacity } from 'react-native';
import { Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import {
  IMG_IMAGE_EXIF_BASIC,
  IMG_IMAGE_EXIF_EXPORT_PARAM,
  IMG_IMAGE_EXIF_FORMAT_DESC,
  IMG_IMAGE_GRID_ICON_IMAGE,
} from '@/theme/pictures';
import { BarButton, BottomBar } from '@/tools/common/controls/BottomBar';
import { InfoRow } from '@/tools/common/controls/InfoRow';
import { controlStyles } from '@/tools/common/controls/look';
import { OptionChips } from '@/tools/common/controls/OptionChips';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { askForAlbum } from '@/tools/common/visit/albumPermission';
import { ImageStage } from '../common/ImageStage';
import { ImageToolFrame } from '../common/ImageToolFrame';
import { imageToolScreen } from '../common/imageToolScreen';
import { Conversion } from './Conversion';
import { ImageFormatHelpModal } from './ImageFormatHelpModal';

/**
 * An observer of its own, so that it renders again when the target or the size changes.
 */
const Parameters = observer(({ conversion }: { conversion: Conversion }) => {
  const [isHelpShown, showHelp] = useState(false);
  // Reading these properties during the render is what subscribes the component to them.
  const { target, isConverted, sizeText } = conversion;
  // The icon is only 14 points wide, so hitSlop extends the touch area by 10 points on each side.
  const help = (
    <TouchableOpacity
      accessibilityRole="button"
      hitSlop={10}
      onPress={() => showHelp(true)}
      style={[controlStyles.row, styles.help]}
    >
      <Image source={IMG_IMAGE_EXIF_FORMAT_DESC} style={styles.helpIcon} />
      <Text text="格式说明" size="12" style={styles.helpText} />
    </TouchableOpacity>
  );
  // The label and the number of the size both depend on whether a converted size is known, so an
  // estimate is never labelled as a result.
  return (
    <ToolCard title="导出参数" icon={IMG_IMAGE_EXIF_EXPORT_PARAM} accessory={help}>
      <InfoRow
        items={[
          { label: '目标格式', value: target.label },
          { label: '压缩质量', value: target.compression },
        ]}
      />
      <InfoRow
        items={[
          { label: '色彩模式', value: target.colorMode },
          { label: isConverted ? '转换后大小' : '预估大小', value: sizeText, highlighted: true },
        ]}
      />
      <ImageFormatHelpModal visible={isHelpShown} onClose={() => showHelp(false)} />
    </ToolCard>
  );
});

/** Converts a picture to another format. */
export const ImageFormatConvertScreen = imageToolScreen(
  { permission: askForAlbum(1500) },
  ({ tool }) => {
    // Created once and kept between renders. A new object would forget the chosen format, and also
    // the last output, which the next conversion has to discard.
    const [conversion] = useState(() => new Conversion(tool));
    const { source, exporting } = tool;
    // The frame's own stage is switched off because the picture scrolls with the cards. The chips
    // are disabled during an export: otherwise a new choice would clear the size, and the finished
    // export would then set the size of the old format. The methods choose and convert can be
    // passed without a wrapper because Conversion binds them.
    return (
      <ImageToolFrame tool={tool} title="图片转格式" exportTitle="图片转换中" stage={false}>
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={controlStyles.cards}
        >
          <ImageStage tool={tool} stageStyle={styles.stage} />
          <ToolCard title="选择目标格式" icon={IMG_IMAGE_GRID_ICON_IMAGE}>
            <OptionChips
              options={conversion.targets}
              labelOf={({ label }) => label}
              descriptionOf={({ description }) => description}
              isSelected={(format) => format === conversion.target}
              onSelect={conversion.choose}
              disabled={exporting.isRunning}
              chipStyle={styles.chip}
            />
          </ToolCard>
          {source && (
            <>
              <ToolCard title="源图片信息" icon={IMG_IMAGE_EXIF_BASIC}>
                <InfoRow
                  items={[
                    { label: '格式', value: source.format },
                    { label: '分辨率', value: source.resolution },
                    { label: '大小', value: source.fileSize, highlighted: true },
                  ]}
                />
              </ToolCard>
              <Parameters conversion={conversion} />
            </>
          )}
        </ScrollView>
        <BottomBar>
          <BarButton
            text={conversion.isConverted ? '重新转换' : '开始转换'}
            disabled={!source}
            isBusy={exporting.isRunning}
            onPress={conversion.convert}
          />
        </BottomBar>
      </ImageToolFrame>
    );
  },
);

/**
 * Inside the scroll view the stage has no screen height to fill, so it gets a fixed height and
 * doesn't grow.
 */
const styles = StyleSheet.create({
  stage: { height: 260, flexGrow: 0, borderRadius: radius.$16, backgroundColor: colors.border },
  chip: { width: 92, height: 64, paddingHorizontal: 0 },
  help: { gap: spacing.$4 },
  helpIcon: { width: 14, height: 14 },
  helpText: { color: colors.tint },
});
