/*
 * Shows the start view of a picture tool: example pairs in a comparison, thumbnails to switch
 * between them, and a button to pick a photo. The chosen example and the picker's visibility are
 * local state. A picked photo goes to the caller, which decides what happens next.
 */
import { useState } from 'react';
import { type MediaAsset, MediaPicker } from '@/media/picker';
import { mayPickPhoto } from '@/services/permissions/album';
import type { ToolEntranceConfig } from '@/tasks';
import { EntranceImage } from '../entrance/EntranceImage';
import { ExampleThumbnails } from '../entrance/ExampleThumbnails';
import { urlWithoutSize } from '../entrance/useEntrance';
import { Comparison, useStageSize } from './Comparison';
import { Column, FooterButton } from './parts';

export function LandingView({
  config,
  onPick,
}: {
  config: ToolEntranceConfig;
  /**
   * Gets the first picked photo. An empty selection is ignored.
   */
  onPick(photo: MediaAsset): void;
}) {
  const { width } = useStageSize();
  const [isPicking, setPicking] = useState(false);
  const [chosenIndex, choose] = useState(0);
  const examples = config.image_compose ?? [];
  // Falls back to the first example if the list no longer reaches the chosen one: index 3 in a
  // list of 2 becomes 0. With an empty list, `example` is undefined and the comparison is left
  // out.
  const index = chosenIndex < examples.length ? chosenIndex : 0;
  const example = examples[index];
  // The picker opens when permission is granted; a refusal sets the state to false and leaves it
  // closed.
  const handleSelectPhoto = async () => setPicking(await mayPickPhoto());
  const footer = (
    <>
      <EntranceImage url={config.image_tip} width={width} fallbackHeight={50} />
      <FooterButton url={config.image_button} label="选择图片" onPress={handleSelectPhoto} />
    </>
  );
  return (
    <Column title={config.image_title} footer={footer}>
      {example && (
        <Comparison
          before={urlWithoutSize(example.old_image)}
          after={urlWithoutSize(example.new_image)}
        />
      )}
      {examples.some((entry) => entry?.image_default && entry.image_selected) && (
        <ExampleThumbnails examples={examples} selectedIndex={index} gap={20} onSelect={choose} />
      )}
      <MediaPicker
        visible={isPicking}
        assetType="Photos"
        onSelect={([photo]) => photo && onPick(photo)}
        onClose={() => setPicking(false)}
      />
    </Column>
  );
}
