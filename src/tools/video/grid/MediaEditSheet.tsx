/*
 * Shows a sheet with four actions for the selected cell: replace, rotate and the two flips. It
 * holds no state and changes nothing itself, as each button calls its callback. The remaining
 * props, such as visibility, go unchanged to ToolSheet.
 */
import {
  IMG_VIDEO_GRID_ICON_FLIP_HORIZONTAL,
  IMG_VIDEO_GRID_ICON_FLIP_VERTICAL,
  IMG_VIDEO_GRID_ICON_REPLACE,
  IMG_VIDEO_GRID_ICON_ROTATE,
} from '@/theme/pictures';
import { IconBar } from '@/tools/common/controls/IconBar';
import { ToolSheet } from '@/tools/common/sheets/ToolSheet';

interface MediaEditSheetProps {
  visible: boolean;
  onReplace(): void;
  onRotate(): void;
  onFlipHorizontal(): void;
  onFlipVertical(): void;
  onClose(): void;
  /**
   * Separate from onClose, which asks to close: the caller uses this one to run work that has to
   * wait until the sheet is gone.
   */
  onHide(): void;
}

/** Actions for the item of a cell. The other cells can still be tapped. */
export const MediaEditSheet = ({
  onReplace,
  onRotate,
  onFlipHorizontal,
  onFlipVertical,
  ...sheet
}: MediaEditSheetProps) => (
  <ToolSheet {...sheet} title="编辑视频" hasBackdrop={false}>
    <IconBar
      items={[
        { label: '替换', icon: IMG_VIDEO_GRID_ICON_REPLACE, onPress: onReplace },
        { label: '旋转', icon: IMG_VIDEO_GRID_ICON_ROTATE, onPress: onRotate },
        { label: '水平翻转', icon: IMG_VIDEO_GRID_ICON_FLIP_HORIZONTAL, onPress: onFlipHorizontal },
        { label: '垂直翻转', icon: IMG_VIDEO_GRID_ICON_FLIP_VERTICAL, onPress: onFlipVertical },
      ]}
    />
  </ToolSheet>
);
