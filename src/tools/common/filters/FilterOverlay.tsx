import { observer } from 'mobx-react-lite';
import type { FilterSettings } from './FilterSettings';
import { PreviewLayers } from './PreviewLayers';

/** An observer of its own, so that moving a slider renders nothing else again. */
export const FilterOverlay = observer(({ settings }: { settings: FilterSettings }) => (
  <PreviewLayers layers={settings.previewLayers} />
));
