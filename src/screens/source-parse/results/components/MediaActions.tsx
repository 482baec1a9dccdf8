/*
 * Lays out the MD5 switch, the copy button and a pill that joins "select all" with saving. Copying
 * and saving both go through `selection.run` and work on the entries it passes in. What differs
 * between kinds of media comes from the caller, through `linkOf` and `optionsOf`.
 */
import type { DownloadTaskOptions } from '@/screens/download';
import { colors } from '@/theme';
import type { SourceItem } from '../../model/parseResult';
import { copyLinks } from '../../saving/copySources';
import {
  ActionButton,
  ActionRow,
  JoinedActions,
  JoinedMainAction,
  SelectAllAction,
} from './actions';
import { Md5Button } from './Md5Button';
import { saveMedia } from './saveMedia';
import type { Selection } from './useSelection';

/**
 * The pill gets 67 + `saveWidth` as its flex, the sum of its two parts, so inner and outer values
 * share one scale. With a `saveWidth` of 100 it takes 167 parts beside two buttons of 83.
 */
interface Props {
  selection: Selection;
  /** Flex value of the save button. */
  saveWidth: number;
  /** Names the files, together with their number. */
  title: string;
  hideDownloadAddAnim?: boolean;
  /**
   * May return undefined for an item; the result goes to `copyLinks` unfiltered.
   */
  linkOf(item: SourceItem): string | undefined;
  optionsOf(item: SourceItem, title: string): DownloadTaskOptions | undefined;
}

/** Actions for the selected pictures or videos. */
export const MediaActions = ({
  selection,
  saveWidth,
  title,
  hideDownloadAddAnim = false,
  linkOf,
  optionsOf,
}: Props) => (
  <ActionRow>
    <Md5Button />
    <ActionButton
      flex={83}
      text="复制"
      iconProps={{ icon: 'link_6', size: 22, color: colors.textSecondary }}
      enableHaptics
      onPress={() =>
        selection.run('复制', (chosen) => copyLinks(chosen.map(({ item }) => linkOf(item))))
      }
    />
    <JoinedActions flex={67 + saveWidth}>
      <SelectAllAction flex={67} selection={selection} />
      <JoinedMainAction
        flex={saveWidth}
        text={`保存(${selection.indices.length})`}
        onPress={(event) =>
          selection.run('保存', (chosen) =>
            saveMedia(
              { event, hideDownloadAddAnim },
              chosen.map(({ item }, place) => optionsOf(item, `${title}_${place}`)),
            ),
          )
        }
      />
    </JoinedActions>
  </ActionRow>
);
