/*
 * Shows the shared music library and emits the picked track as `dubbingMusicChange`, with its
 * volume and its range in whole seconds.
 */
import { emitter } from '@/services/emitter';
import { single } from '@/services/single';
import { LibraryPage } from './LibraryPage';
import { MaterialLibrary } from './MaterialLibrary';

const DubbingBackgroundMusicController = { shared: single(() => new MaterialLibrary('music')) };

export const DubbingBackgroundMusicScreen = () => (
  <LibraryPage
    library={DubbingBackgroundMusicController.shared()}
    unitsPerSecond={1}
    onPick={(music, use) => emitter.emit('dubbingMusicChange', { music, ...use })}
  />
);
