/*
 * Shows several sounds as selectable cells with the same poster, and copies or saves the chosen
 * ones. Both actions go through `selection.run`, which hands the chosen entries to the callback,
 * each with its `item` and `index`. File names join the title and that index, so they don't depend
 * on how many other sounds are chosen.
 */
import { StyleSheet } from 'react-native';
import { AudioPoster } from '@/components';
import { copyLinks } from '../../saving/copySources';
import { MultiLayout, type MultiLayoutProps } from '../components/layouts';
import { saveMedia } from '../components/saveMedia';
import { useSelection } from '../components/useSelection';
import { AudioActions, audioLinkOf, DEFAULT_AUDIO_TITLE } from './AudioActions';

interface Props extends MultiLayoutProps {
  sourceTitle?: string;
  hideDownloadAddAnim: boolean;
}

export function SourceContentAudioMulti(props: Props) {
  const { sourceList, sourceTitle, hideDownloadAddAnim, noticeTip } = props;
  const selection = useSelection(sourceList, 'none');
  // `||` rather than `??`, so that an empty title also gives way to the default.
  const title = sourceTitle || DEFAULT_AUDIO_TITLE;
  return (
    <MultiLayout
      sourceList={sourceList}
      selection={selection}
      noticeTip={noticeTip}
      renderItem={() => <AudioPoster style={styles.poster} />}
    >
      <AudioActions
        onCopy={() =>
          selection.run('复制', (chosen) => copyLinks(chosen.map(({ item }) => audioLinkOf(item))))
        }
        onSave={(event, optionsOf) =>
          selection.run('保存', (chosen) =>
            saveMedia(
              { event, hideDownloadAddAnim },
              chosen.map(({ item, index }) => optionsOf(item, `${title}_${index}`)),
            ),
          )
        }
      />
    </MultiLayout>
  );
}

const styles = StyleSheet.create({ poster: { width: '100%', height: '100%' } });
