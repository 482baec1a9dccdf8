/*
 * Screen for blurring parts of a picture by painting over them. `Mosaic` holds the strokes and the
 * strength, `MosaicCanvas` draws them over the picture, and the result is a capture of that view
 * instead of a separate rendering. Saving therefore depends on the picture being displayed, and
 * the job checks this before it captures.
 */
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Text } from '@/components';
import { toUri } from '@/media';
import { captureView } from '@/platform/views';
import { $styles, colors, spacing } from '@/theme';
import { IMG_IMAGE_WM_REDO } from '@/theme/pictures';
import { controlStyles } from '@/tools/common/controls/look';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { toAlbum } from '@/tools/common/export/deliveries';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { useUnexported } from '@/tools/common/frame/useUnexported';
import { fitInside } from '@/tools/common/geometry';
import { askForAlbum } from '@/tools/common/visit/albumPermission';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import { ImageToolFrame } from '../common/ImageToolFrame';
import { imageToolScreen } from '../common/imageToolScreen';
import { rejectIncompletePicture } from '../common/still';
import { Mosaic } from './Mosaic';
import { MosaicCanvas } from './MosaicCanvas';

/**
 * Shared by the job and its delivery to the album, so that both report the same text.
 */
const failure = '图片导出失败';

const ImageMosaicControls = observer(({ mosaic }: { mosaic: Mosaic }) => {
  // Counts finished strokes, which are the ones that `undo` removes. A stroke still being drawn
  // doesn't enable the button.
  const canUndo = mosaic.strokes.length > 0;
  return (
    <View style={styles.controls}>
      <View style={controlStyles.row}>
        <SliderRow
          label="模糊程度"
          value={mosaic.mosaicStrength}
          min={0.1}
          max={1}
          step={0.1}
          format={(strength) => `${Math.round(strength * 100)}%`}
          onValueChange={mosaic.setMosaicStrength}
          style={$styles.flex1}
        />
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel="撤销"
          disabled={!canUndo}
          hitSlop={8}
          onPress={mosaic.undo}
          style={[controlStyles.centered, styles.undo]}
        >
          <Image
            source={IMG_IMAGE_WM_REDO}
            tintColor={canUndo ? colors.palette.neutral700 : '#CCCCCC'}
            style={styles.arrow}
          />
        </TouchableOpacity>
      </View>
      <Text
        text="提示：直接在图片上滑动涂抹即可添加马赛克"
        size="12"
        style={[controlStyles.dim, styles.hint]}
      />
    </View>
  );
});

/** Blurs the areas that the user paints over. */
export const ImageMosaicScreen = imageToolScreen({ permission: askForAlbum(1500) }, ({ tool }) => {
  // Created once per mounted screen, because a new object would discard the strokes.
  const [mosaic] = useState(() => new Mosaic());
  // Set by `MosaicCanvas` on the view that holds both layers of the picture, and read when the job
  // captures it.
  const pictureRef = useRef<View>(null);
  const { input, imageSize, stageSize } = tool;
  // Built on each render, so that it uses the current input and picture size.
  const job: ExportJob = {
    name: 'mosaic_image',
    failure,
    deliver: toAlbum({ type: 'photo', success: '图片已保存到相册', failure }),
    // `found` is missing when the picture could not be described, since `exportPicture` then
    // passes an empty list. The job can still capture what is displayed.
    async make({ input: found, outputPath, signal }) {
      // Without its file, a displayed picture may be missing in the captured view.
      if (!mosaic.isDisplayed || !(await input?.path()))
        throw new ExportNotice(IMAGE.texts.unreadable);
      // A truncated file may be displayed in part, so a picture that could be described is checked
      // for completeness before the capture.
      if (found) await rejectIncompletePicture(found, signal);
      // Asks for the size of the picture, not of the preview. A picture of 3000 × 2000 shown at
      // 300 × 200 is saved with 3000 × 2000 pixels.
      await captureView(pictureRef, outputPath, { ...imageSize, quality: 0.92 });
    },
  };
  // Takes a function so that the strokes are read when needed and not just at this render.
  const { beforeBack, runExport } = useUnexported(() => mosaic.strokes);
  // A picture may be displayed even if FFmpeg cannot read it.
  const exportPicture = async () =>
    tool.exporting.run(job, input && (await input.describe()) ? [input] : []);
  // Without a stroke, the result would equal the original, so a message takes the place of the
  // export.
  const save = () =>
    mosaic.strokes.length ? runExport(exportPicture) : tool.visit.toast('请先进行涂抹', 'info');
  // The canvas gets exactly the area of the picture, without the empty margins of the stage. Touch
  // positions can therefore be divided by it to give fractions of the picture.
  const size = fitInside(stageSize, imageSize);
  return (
    <ImageToolFrame
      tool={tool}
      title="图片马赛克"
      exportText="保存"
      exportTitle="保存中"
      showProgress={false}
      beforeBack={beforeBack}
      onExport={save}
      stage={{
        loadingText: '',
        pictureOverlay: input && (
          <MosaicCanvas
            mosaic={mosaic}
            size={size}
            pictureRef={pictureRef}
            uri={toUri(input.uri)}
          />
        ),
      }}
      panelHeight={88}
    >
      <ImageMosaicControls mosaic={mosaic} />
    </ImageToolFrame>
  );
});

/**
 * The arrow image is mirrored horizontally to point the way that undoing needs.
 */
const styles = StyleSheet.create({
  controls: { gap: spacing.$4, paddingHorizontal: spacing.$16, paddingVertical: spacing.$14 },
  undo: { width: 28, height: 28, marginLeft: spacing.$10 },
  arrow: { width: 20, height: 20, transform: [{ scaleX: -1 }] },
  hint: { textAlign: 'center' },
});
