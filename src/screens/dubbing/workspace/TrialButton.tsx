import { observer } from 'mobx-react-lite';
import { TryButton } from '../components/TryButton';
import { DubbingContentController } from './DubbingContentController';
import type { TrialOverrides } from './Synthesis';

/** Creates a trial and plays it, or stops the current one. Must be called in an observer. */
export function useTrial(getOverrides: () => TrialOverrides | undefined = () => ({})) {
  const store = DubbingContentController.shared();
  async function make() {
    const overrides = getOverrides();
    return overrides && store.generateTrialAudio(overrides);
  }
  const { status, isSounding, toggle } = store.trialSound;
  return { trialing: store.trialing, status, isSounding, onTry: () => toggle(make) };
}

/** `getOverrides` returns undefined after telling the user why a trial is impossible. */
export const TrialButton = observer((props: { getOverrides?(): TrialOverrides | undefined }) => {
  const { trialing, isSounding, onTry } = useTrial(props.getOverrides);
  return <TryButton trialing={trialing} isPlaying={isSounding} onPress={onTry} />;
});
