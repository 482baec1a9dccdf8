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
  /** Tile size in points. */
  side?: number;
  /** Text at the bottom of a tile; the tile's number then moves to the top. */
  captionOf?(picture: Picture): string;
  /** Only shows the delete button on the selected tile. */
  deletesSelectedOnly?: boolean;
  /** These two replace the list's own `select` and `remove`. */
  onSelect?(index: number): void;
  onDelete?(index: number): void;
  onAddMore?(): void;
}

/** A row of numbered thumbnails: tap to select, long-press to reorder. */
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
      title={title}
      icon={icon}
      items={items}
      tileSize={tileSize}
      renderItem={renderItem}
      onAddMore={onAddMore}
      unit="张"
      onReorder={list.move}
    />
  );
});
