/*
 * Puts together the screen that shows a picture's EXIF tags and saves changed copies. An
 * ExifViewer holds the tags and edits, and an effect makes it read them once the tool has an
 * input. A tapped row goes to the viewer, which opens the dialog; a confirmed text comes back to
 * it and makes the export available. Clearing takes a separate path, through a confirmation
 * straight to an export.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import {
  ActivityIndicator,
  Image,
  ScrollView,
  StyleSheet,
  TouchableOpacity,
  View,
} from 'react-native';
import { Icon, Text, useSafeAreaInsetsStyle } from '@/components';
import { fileSystem } from '@/platform/fileSystem';
import { showConfirmModal } from '@/services/overlays';
import { $styles, colors, radius, spacing } from '@/theme';
import {
  IMG_IMAGE_EXIF_LOCATION,
  IMG_IMAGE_EXIF_TIP,
  IMG_MODAL_BANNER_REMOVE,
} from '@/theme/pictures';
import { InfoRow } from '@/tools/common/controls/InfoRow';
import { controlStyles } from '@/tools/common/controls/look';
import { SaveLocationCard } from '@/tools/common/controls/SaveLocationCard';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { useUnexported } from '@/tools/common/frame/useUnexported';
import { ImageStage } from '../common/ImageStage';
import { ImageToolFrame } from '../common/ImageToolFrame';
import { imageToolScreen } from '../common/imageToolScreen';
import { ExifEditModal } from './ExifEditModal';
import { ExifInfoCard } from './ExifInfoCard';
import { ExifViewer } from './ExifViewer';
import { groupExifTags } from './tags';

/**
 * Shown to the user by itself and, appended to the external storage directory, as a full path.
 */
const FOLDER = 'Download/Tamble/图片';

const TIPS = [
  '• 点击可编辑的标签项可以修改其值',
  '• 修改后需要点击「导出」保存新图片',
  '• 「清除EXIF信息」可去除所有元数据',
  '• GPS信息可能暴露拍摄位置，注意隐私',
];

/**
 * Tells three states apart: undefined tags are still loading, an empty list has nothing to show,
 * and anything else is grouped into cards.
 */
const Tags = observer(({ viewer }: { viewer: ExifViewer }) => {
  if (!viewer.tags) {
    return (
      <ToolCard style={controlStyles.centered}>
        <ActivityIndicator color={colors.tint} />
        <Text text="正在读取EXIF信息..." size="13" style={controlStyles.dim} />
      </ToolCard>
    );
  }
  if (!viewer.tags.length) {
    return (
      <ToolCard style={controlStyles.centered}>
        <Icon icon="warning_1" size={36} />
        <Text text="未找到EXIF信息" size="15" weight="500" />
        <Text text="该图片可能没有嵌入EXIF元数据" size="13" style={controlStyles.dim} />
      </ToolCard>
    );
  }
  // Grouped from the current list on each render, so a confirmed edit shows up at once.
  // `viewer.edit` can be passed as it is, because the viewer binds its methods.
  return groupExifTags(viewer.tags).map((group) => (
    <ExifInfoCard key={group.category} group={group} onEditTag={viewer.edit} />
  ));
});

/**
 * A press only opens the confirmation; `onClear` runs when the user confirms.
 */
function ClearButton({ onClear }: { onClear(): unknown }) {
  const confirm = () =>
    showConfirmModal({
      type: 'danger',
      bannerImage: IMG_MODAL_BANNER_REMOVE,
      bannerImageStyle: { width: 277, height: 96 },
      title: '清除EXIF信息',
      description: '确定要清除图片的所有EXIF信息吗？此操作需要导出新图片。',
      confirmButtonText: '清除并导出',
      cancelButtonText: '取消',
      // `void` discards what `onClear` returns, here the promise of the export.
      onConfirm: () => void onClear(),
    });
  return (
    <ToolCard>
      <TouchableOpacity
        accessibilityRole="button"
        onPress={confirm}
        style={[controlStyles.centered, styles.clear]}
      >
        <Icon icon="delete_1" size={18} color={colors.error} />
        <Text text="清除EXIF信息" size="15" weight="500" style={styles.clearText} />
      </TouchableOpacity>
    </ToolCard>
  );
}

/** Shows a picture's EXIF data. Saves copies with changed tags or without any. */
export const ImageExifScreen = imageToolScreen(
  { copy: { prefix: 'temp_exif_image' } },
  ({ tool }) => {
    // Created once, so that the edits survive later renders.
    const [viewer] = useState(() => new ExifViewer(tool));
    // Each confirmed edit creates a new `edits` object, so a state with further changes differs by
    // reference from an earlier one. Without edits the list is empty.
    const { beforeBack, runExport } = useUnexported(() => (viewer.isEdited ? [viewer.edits] : []));
    const { input, imageSize, source } = tool;
    // Also zero while the tags are loading, which keeps the clear button away until there is
    // something to clear.
    const tagCount = viewer.tags?.length ?? 0;
    // Runs when an input arrives and again when it is replaced. `void` keeps the promise from
    // being returned, as React expects an effect to return nothing or a cleanup function.
    useEffect(() => void (input && viewer.read(input)), [input]);
    const bottomInset = useSafeAreaInsetsStyle(['bottom']);
    // `onExport` stays undefined until a tag has been changed. The dialog is always rendered and
    // shown through `isEditing`, while `editedTag` keeps its content in place as it closes.
    return (
      <ImageToolFrame
        tool={tool}
        title="图片EXIF信息"
        beforeBack={beforeBack}
        onExport={viewer.isEdited ? () => runExport(viewer.exportEdits) : undefined}
        stage={false}
      >
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={controlStyles.cards}
        >
          <ImageStage tool={tool} loadingText="" stageStyle={styles.stage} />
          {tool.isLoaded && (
            <ToolCard>
              <InfoRow
                divided
                valueFirst
                items={[
                  { label: '尺寸', value: `${imageSize.width}×${imageSize.height}` },
                  { label: '大小', value: source?.fileSize ?? '--' },
                  { label: 'EXIF标签', value: tagCount },
                ]}
              />
            </ToolCard>
          )}
          <Tags viewer={viewer} />
          <SaveLocationCard
            icon={IMG_IMAGE_EXIF_LOCATION}
            folder={FOLDER}
            description={`${fileSystem.constants.externalStorageDir}/${FOLDER}`}
          />
          {tagCount > 0 && <ClearButton onClear={viewer.clear} />}
          <ToolCard style={$styles.row}>
            <Image source={IMG_IMAGE_EXIF_TIP} style={styles.tipPicture} />
            <Text text={TIPS.join('\n')} size="12" style={[controlStyles.label, styles.tips]} />
          </ToolCard>
          <View style={bottomInset} />
        </ScrollView>
        <ExifEditModal
          visible={viewer.isEditing}
          tag={viewer.editedTag}
          onClose={viewer.cancelEdit}
          onSave={viewer.confirmEdit}
        />
      </ImageToolFrame>
    );
  },
);

/**
 * The stage has a fixed height and must not grow, since the cards share one scroll view with it.
 */
const styles = StyleSheet.create({
  stage: { height: 200, flexGrow: 0, borderRadius: radius.$16 },
  clear: {
    height: 44,
    flexDirection: 'row',
    gap: spacing.$6,
    borderRadius: 22,
    backgroundColor: colors.errorBackground,
  },
  clearText: { color: colors.error },
  tipPicture: { width: 20, height: 20 },
  tips: { flex: 1, lineHeight: 20 },
});
