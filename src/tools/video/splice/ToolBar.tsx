/*
 * Turns the state of the selected clip into a row of buttons. Sound and rotation act on the first
 * tap, while trimming, mirroring and filters open a sheet that has to be confirmed. Some labels
 * follow the edit, so a clip turned once reads 旋转90°.
 */
import { observer } from 'mobx-react-lite';
import {
  IMG_VIDEO_FILTER_SATURATION,
  IMG_VIDEO_GRID_ICON_ROTATE,
  IMG_VIDEO_ORIGINAL_MIRROR,
  IMG_VIDEO_ORIGINAL_MUTE,
  IMG_VIDEO_ORIGINAL_TRIM,
} from '@/theme/pictures';
import { IconBar, type IconBarItem } from '@/tools/common/controls/IconBar';
import { hasTrimChanged, MIRROR_LABELS } from './clips';
import type { SpliceTool } from './SpliceTool';

/** Edit buttons for the selected clip. Active edits are highlighted. */
export const ToolBar = observer(({ tool }: { tool: SpliceTool }) => {
  const clip = tool.clips.selected;
  // Without a clip, the mirror and filter fall back to 'none', so the bar can still be drawn,
  // disabled and with nothing highlighted.
  const { muted, rotation, mirrorDirection = 'none', filterId = 'none' } = clip ?? {};
  // A rotation of 0 counts as no edit, just like a missing clip.
  const angle = rotation ? `${rotation}°` : '';
  const items: IconBarItem[] = [
    {
      label: '裁切时长',
      icon: IMG_VIDEO_ORIGINAL_TRIM,
      selected: !!clip && hasTrimChanged(clip),
      onPress: () => tool.openSheet('trim'),
    },
    {
      label: muted ? '已静音' : '原声',
      icon: IMG_VIDEO_ORIGINAL_MUTE,
      selected: muted,
      onPress: tool.toggleSound,
    },
    {
      label: `旋转${angle}`,
      icon: IMG_VIDEO_GRID_ICON_ROTATE,
      selected: !!angle,
      badge: angle,
      onPress: tool.rotate,
    },
    {
      label: mirrorDirection === 'none' ? '镜像' : MIRROR_LABELS[mirrorDirection],
      icon: IMG_VIDEO_ORIGINAL_MIRROR,
      selected: mirrorDirection !== 'none',
      onPress: () => tool.openSheet('mirror'),
    },
    {
      label: '滤镜',
      icon: IMG_VIDEO_FILTER_SATURATION,
      selected: filterId !== 'none',
      onPress: () => tool.openSheet('filter'),
    },
  ];
  return <IconBar items={items} disabled={!clip} />;
});
