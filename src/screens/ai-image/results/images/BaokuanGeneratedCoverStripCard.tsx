/*
 * Shows the generated pictures of a task in one card, where the user can pick and save them. A
 * single ImagePicks object is built from the URLs and shared by the tiles and the card's actions,
 * so a toggle on a tile also changes the count in the header. Each tile starts with the requested
 * aspect ratio and changes to the measured one when its picture has loaded.
 */
import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import type { ImageProps } from 'react-native';
import { Grid } from '@/components';
import { ImageTile, type ImageTileProps } from '../cards/ImageTile';
import { pickAllAction, savePickedAction } from '../cards/imageCards';
import { ResultCard } from '../cards/ResultCard';
import { ImagePicks } from '../ImagePicks';
import { shownAspect } from './submission';

/** Takes the aspect ratio of its picture after loading. */
function GeneratedImage({
  ratioHintAspect,
  ...tile
}: Omit<ImageTileProps, 'style'> & { ratioHintAspect: number }) {
  // Stays undefined until the picture has loaded, and also if the reported size is missing or not
  // positive, since shownAspect then returns undefined. The tile keeps the hinted ratio in both
  // cases.
  const [measured, setMeasured] = useState<number>();
  const measure = useCallback<NonNullable<ImageProps['onLoad']>>(
    ({ nativeEvent: { source } }) => setMeasured(shownAspect(source?.width, source?.height)),
    [],
  );
  return (
    <ImageTile
      {...tile}
      hasAiBadge
      resizeMode="contain"
      style={{ aspectRatio: measured ?? ratioHintAspect }}
      onLoad={measure}
    />
  );
}

interface Props {
  urls: string[];
  ratioHintAspect: number;
  generatedTitle: string;
  /** Shows a single picture large and without a check mark. */
  compactSingle: boolean;
}

/** Generated pictures, which can be selected and saved. */
export const BaokuanGeneratedCoverStripCard = observer(
  ({ urls, ratioHintAspect, generatedTitle, compactSingle }: Props) => {
    // Created on the first render only, so that the selection survives re-renders. The picks keep
    // the list of that render even if `urls` changes later.
    const [picks] = useState(() => new ImagePicks(urls));
    // A single picture drops the count and the select-all action but can still be saved. Two
    // pictures use the grid even when compactSingle is set.
    const isSingle = compactSingle && urls.length === 1;
    const save = savePickedAction(picks, `请先选择要保存的${generatedTitle}`);
    const generated = { urls, ratioHintAspect, previewSceneName: generatedTitle };
    return (
      <ResultCard
        hasNotice
        title={generatedTitle}
        pickedCount={isSingle ? undefined : `已选${picks.picked.length}张`}
        actions={isSingle ? [save] : [pickAllAction(picks), save]}
        isEmpty={!urls.length}
        emptyText="暂无生成结果"
      >
        {isSingle ? (
          <GeneratedImage {...generated} index={0} />
        ) : (
          <Grid columns={2}>
            {[...urls.keys()].map((index) => (
              <GeneratedImage
                key={index}
                {...generated}
                index={index}
                isNumbered
                isPicked={picks.has(index)}
                onToggle={picks.toggle}
              />
            ))}
          </Grid>
        )}
      </ResultCard>
    );
  },
);
