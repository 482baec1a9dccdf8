import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import type { ClipList } from '@/tools/common/clips/ClipList';
import { ClipStrip } from '@/tools/common/clips/ClipStrip';
import { ClipBadge, ClipTile } from '@/tools/common/clips/ClipTile';
import type { Picture } from './ImageListTool';

interface Props {
  list: ClipList<Picture>;
  title?: string;
  icon?: ReactNode;
  /** Points. */
  side?: number;
  /** Stands at the foot of a tile, whose number then moves to its top. */
  captionOf?(picture: Picture): string;
  /** The other tiles have no delete button. */
  deletesSelectedOnly?: boolean;
  /** Both take the place of the list's own. */
  onSelect?(index: number): void;
  onDelete?(index: number): void;
  onAddMore?(): void;
}

/** Numbered pictures in a row: a tap selects one, a long press lifts it to another place. */
export const ImageThumbnailList = observer((props: Props) => {
  const { list, title = '图片列表：', icon, side = 60, captionOf, onAddMore } = props;
  const { onSelect = list.select, onDelete = list.remove, deletesSelectedOnly } = props;
  const { items, selectedIndex } = list;
  const tileSize = { width: side, height: side };
  const renderItem = (picture: Picture, index: number) => {
    const selected = index === selectedIndex;
    return (
      <ClipTile
        size={tileSize}
        label={`图片${index + 1}`}
        thumbnailUri={picture.uri}
        selected={selected}
        onPress={() => onSelect(index)}
        onDelete={selected || !deletesSelectedOnly ? () => onDelete(index) : undefined}
      >
        <ClipBadge corner={captionOf ? 'topLeft' : 'bottomLeft'} text={index + 1} />
        {captionOf && <ClipBadge corner="bottomLeft" text={captionOf(picture)} />}
      </ClipTile>
    );
  };
  return (
    <ClipStrip
      {...{ title, icon, items, tileSize, renderItem, onAddMore }}
      unit="张"
      onReorder={list.move}
    />
  );
});
