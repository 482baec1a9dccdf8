/*
 * Shows the cloud scripts as cards, or an invitation to write the first one. The controller's list
 * decides which of them appears, and the screen tells the controller when to load and when to let
 * go of the rows.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect } from 'react';
import { PagedRows, PressableIcon, Screen } from '@/components';
import { navigate } from '@/services/navigation';
import { IMG_DUBBING_SCRIPT_TITLE, IMG_DUBBING_WEB_SCRIPT_SLOGAN } from '@/theme/pictures';
import { EmptyWithAction } from '../components/EmptyWithAction';
import { scaled } from '../components/pageScale';
import { SloganHeader } from '../components/SloganHeader';
import { Tips } from '../components/Tips';
import { DubbingScriptController } from './DubbingScriptController';
import { ScriptCard } from './ScriptCard';

const writeNewScript = () => navigate('DubbingScriptEdit');

const SLOGAN = { source: IMG_DUBBING_WEB_SCRIPT_SLOGAN, width: 551 / 3, height: 95 / 3 };

export const DubbingScriptScreen = observer(() => {
  const controller = DubbingScriptController.shared();
  const { list } = controller;
  // Tied to focus, because coming back from the editor doesn't mount this screen again.
  // useCallback keeps the function the same, since a new one on each render would reload the list
  // each time.
  useFocusEffect(useCallback(() => controller.focus(), []));
  // The shared controller outlives the screen, so its rows are dropped here.
  useEffect(() => () => controller.unload(), []);
  // Before the first load the list has no items either, and a page without items can still be
  // followed by others. Only all three conditions together mean that there are no scripts.
  const isEmpty = list.hasLoaded && !list.items.length && !list.hasMore;
  return (
    <Screen safeAreaEdges={['bottom']}>
      <SloganHeader title={IMG_DUBBING_SCRIPT_TITLE} slogan={SLOGAN}>
        <PressableIcon
          icon="plus_5"
          size={scaled(24)}
          hitSlop={10}
          accessibilityLabel="新建脚本"
          onPress={writeNewScript}
        />
      </SloganHeader>
      {!!list.items.length && <Tips text="脚本将会自动同步到云端，永不丢失！ " />}
      {isEmpty ? (
        <EmptyWithAction
          text="还没有脚本哦"
          actionText="新建脚本"
          icon="plus_6"
          onPress={writeNewScript}
        />
      ) : (
        <PagedRows
          list={list}
          keyOf={({ text_id }) => String(text_id)}
          Row={ScriptCard}
          loadsMore="tap"
          isRefreshable={false}
        />
      )}
    </Screen>
  );
});
