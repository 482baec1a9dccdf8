/*
 * Shows a poster for a sound with two buttons, one saving it as a file and one saving it to the
 * album. Both call `save` with their target, which selects the matching download options and is
 * also sent with the analytics event. The download then starts from the point that was tapped.
 */
import { type GestureResponderEvent, StyleSheet } from 'react-native';
import { AudioPoster } from '@/components';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { radius } from '@/theme';
import type { SourceItem } from '../../model/parseResult';
import { audioToAlbumOptions, audioToFileOptions } from '../../saving/downloadOptions';
import { pointOf, saveFromTap } from '../../saving/saveFromTap';
import { CardActions, CardButton, SmallCard } from './GridCard';

interface Props {
  data: SourceItem;
  sourceTitle: string;
}

export function SourceContentGridAudio({ data, sourceTitle }: Props) {
  const save = (event: GestureResponderEvent, save_to: 'document' | 'album') => {
    // Both functions take the same arguments, so only the choice depends on the target and the
    // rest of `save` is shared.
    const describe = save_to === 'album' ? audioToAlbumOptions : audioToFileOptions;
    const options = describe(data, sourceTitle);
    // Sent before the download starts, so it counts taps and not finished downloads.
    UmengHelper.onEvent(UmengEventId.EventAddedDownloadPage, { media_kind: 'audio', save_to });
    saveFromTap(pointOf(event), [options]);
  };
  return (
    <SmallCard>
      <AudioPoster style={styles.poster} />
      <CardActions>
        <CardButton
          flex={1}
          text="存文件"
          enableHaptics
          onPress={(event) => save(event, 'document')}
        />
        <CardButton
          flex={1}
          type="secondary"
          text="存相册"
          enableHaptics
          onPress={(event) => save(event, 'album')}
        />
      </CardActions>
    </SmallCard>
  );
}

const styles = StyleSheet.create({
  poster: { height: 88, overflow: 'hidden', borderRadius: radius.$8 },
});
