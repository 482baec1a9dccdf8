/*
 * Lets the user pick a compression level, shows the estimated size and starts the export. The
 * chosen index selects one entry of `COMPRESSION_QUALITIES`, and that entry feeds both the
 * estimate and `compressJob`, so the two can't disagree. Until a picture is loaded, the controls
 * are hidden and the export is disabled.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/theme';
import { CompressionHelp } from '@/tools/common/compression/CompressionHelp';
import { CompressionInfo } from '@/tools/common/compression/CompressionInfo';
import { CompressionSelector } from '@/tools/common/compression/CompressionSelector';
import { DEFAULT_LEVEL } from '@/tools/common/compression/levels';
import { ImageToolFrame } from '../common/ImageToolFrame';
import { imageToolScreen } from '../common/imageToolScreen';
import { compressJob } from './compressJob';
import { COMPRESSION_QUALITIES, calculateEstimatedSize } from './qualities';

/**
 * The effects come from the table that the job uses, so the help follows any change of the levels.
 * The first entry reads "质量30%, 最大1080px", and the last has no limit of size.
 */
const help = {
  title: '图片压缩原理',
  what: {
    title: '什么是图片压缩？',
    text: '图片压缩是通过降低图片质量或缩小尺寸的方式，在保持视觉效果的前提下，减少图片文件的体积。压缩后的图片更便于存储和分享。',
  },
  how: {
    title: '压缩方式',
    text: '图片压缩主要通过两种方式实现：',
    lines: ['1. 质量压缩：降低图片编码质量', '2. 尺寸压缩：缩小图片分辨率'],
  },
  effects: COMPRESSION_QUALITIES.map(
    ({ quality, maxSide }) => `质量${quality}%, ${maxSide ? `最大${maxSide}px` : '不限尺寸'}`,
  ),
  caveat: '• 如果原图尺寸较小或质量较低，压缩效果可能不明显',
};

/** Compresses a picture with one of five levels. */
export const ImageCompressScreen = imageToolScreen({}, ({ tool }) => {
  const [index, setIndex] = useState(DEFAULT_LEVEL);
  const [isHelpShown, showHelp] = useState(false);
  // The selector's index must match the order of the table; an index beyond its end would leave
  // `level` undefined in spite of the assertion.
  const level = COMPRESSION_QUALITIES[index]!;
  const { source, imageSize } = tool;
  return (
    <ImageToolFrame
      tool={tool}
      title="图片压缩"
      exportTitle="图片压缩中"
      exportDisabled={!source}
      onExport={() => source && tool.export(compressJob(level, source.extension))}
      panelHeight={196}
    >
      {source && (
        <>
          <View style={styles.selector}>
            <CompressionSelector
              value={index}
              onChange={setIndex}
              onHelpPress={() => showHelp(true)}
            />
          </View>
          <CompressionInfo
            showsEstimate
            originalSize={source.bytes}
            estimatedSize={calculateEstimatedSize(source.bytes, level, imageSize)}
          />
        </>
      )}
      <CompressionHelp {...help} visible={isHelpShown} onClose={() => showHelp(false)} />
    </ImageToolFrame>
  );
});

const styles = StyleSheet.create({ selector: { paddingVertical: spacing.$14 } });
