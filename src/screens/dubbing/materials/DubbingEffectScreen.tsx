/*
 * Shows the shared effect library and emits the pick as `dubbingEffectChange`, which joins the
 * script range from the route with the sound's own range in whole milliseconds.
 */
import { emitter } from '@/services/emitter';
import type { ScreenProps } from '@/services/routes';
import { single } from '@/services/single';
import { LibraryPage } from './LibraryPage';
import { MaterialLibrary } from './MaterialLibrary';

const DubbingEffectController = { shared: single(() => new MaterialLibrary('effect')) };

/** The route's parameters are the range in the script that the effect is for. */
export function DubbingEffectScreen({ route }: ScreenProps<'DubbingEffect'>) {
  // Without parameters both are 0, an empty range at the start.
  const { index = 0, length = 0 } = route.params ?? {};
  return (
    <LibraryPage
      library={DubbingEffectController.shared()}
      unitsPerSecond={1000}
      onPick={({ source_id: id, title }, { start: startMs, end: endMs, volume }) =>
        emitter.emit('dubbingEffectChange', { index, length, id, title, startMs, endMs, volume })
      }
    />
  );
}
