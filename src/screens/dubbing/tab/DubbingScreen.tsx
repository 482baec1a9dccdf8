/*
 * Puts the dubbing and the clone page into a pager and mounts the dialogs of both beside it. The
 * dialogs stay outside the pager and show themselves by the state of their stores, so the pages
 * need no reference to them. Route params can choose a page and a voice; they are applied to the
 * shared controllers, from which header, pager and card then read.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect } from 'react';
import { DeferredContainer, Pager, Screen } from '@/components';
import type { ScreenProps } from '@/services/routes';
import { $styles } from '@/theme';
import { CloneContent } from '../clone/CloneContent';
import { CloneDialogs } from '../clone/CloneDialogs';
import { useSilenceOnBlur } from '../components/useSilenceOnBlur';
import { DubbingController } from '../model/DubbingController';
import { BackgroundMusicSettingsModal } from '../sheets/BackgroundMusicSettingsModal';
import { RecentlyUsedModal } from '../sheets/RecentlyUsedModal';
import { SettingsModal } from '../sheets/SettingsModal';
import { DubbingContentController } from '../workspace/DubbingContentController';
import { SynthesisDialogs } from '../workspace/SynthesisDialogs';
import { DubbingContent } from './DubbingContent';
import { DubbingHeader } from './DubbingHeader';
import { TemplateSavedModal } from './TemplateSavedModal';

export const DubbingScreen = observer(({ route: { params } }: ScreenProps<'Dubbing'>) => {
  const dubbing = DubbingController.shared();
  const workspace = DubbingContentController.shared();

  // The function is handed over directly, so whatever it returns is what React takes as the
  // cleanup.
  useEffect(dubbing.setup, []);
  useSilenceOnBlur();
  // If the first start was offline, there is no voice yet.
  useFocusEffect(
    useCallback(() => void (workspace.voice.selectedAnchor || dubbing.getConfig()), []),
  );
  // Each navigation creates new params, even if the values are the same.
  useEffect(() => {
    // Tests the type and not the truth of the value, since 0 is a valid index, that of the first
    // page.
    if (typeof params?.tab === 'number') dubbing.setTabActiveIndex(params.tab);
    // Params without a voice ID leave the current selection alone.
    if (params?.voice_info?.voice_id) workspace.voice.setSelectedAnchor(params.voice_info);
  }, [params]);

  // Keyboard avoidance is off because the dubbing page makes room for the toolbar itself, with a
  // margin below the editor.
  return (
    <Screen avoidsKeyboard={false}>
      <DubbingHeader />
      <Pager index={dubbing.tabActiveIndex} style={$styles.flex1}>
        <DubbingContent />
        <CloneContent />
      </Pager>
      <DeferredContainer>
        <RecentlyUsedModal />
        <SynthesisDialogs />
        <SettingsModal />
        <BackgroundMusicSettingsModal />
        <TemplateSavedModal />
        <CloneDialogs />
      </DeferredContainer>
    </Screen>
  );
});
