import { observer } from 'mobx-react-lite';
import { useSound } from '@/media/sound';
import { TryButton } from '../components/TryButton';
import { useFailureToast } from '../components/useSample';
import { DubbingContentController } from './DubbingContentController';
import type { TrialOverrides } from './Synthesis';

/** Makes a trial and plays it; a press while it sounds stops it. */
export function useTrial(getOverrides: () => TrialOverrides | undefined = () => ({})) {
  const store = DubbingContentController.shared();
  // Its button goes whenever the keyboard comes, and the user listens on while he corrects.
  const sound = useSound({ outlivesView: true });
  const isSounding = sound.loading || sound.isPlaying;
  useFailureToast(sound.error);
  async function onTry() {
    if (isSounding) return sound.stop();
    const overrides = getOverrides();
    const uri = overrides && (await store.generateTrialAudio(overrides));
    if (uri) sound.play({ uri });
  }
  return { trialing: store.trialing, sound, isSounding, onTry };
}

/** `getOverrides` gives nothing when it has told the user why there can be no trial. */
export const TrialButton = observer((props: { getOverrides?(): TrialOverrides | undefined }) => {
  const { trialing, isSounding, onTry } = useTrial(props.getOverrides);
  return <TryButton trialing={trialing} isPlaying={isSounding} onPress={onTry} />;
});
