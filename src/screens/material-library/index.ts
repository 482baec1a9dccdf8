export { HomeSourceContent } from './library/HomeSourceContent';
export { MaterialTile, openMaterialPreview } from './MaterialTile';
export type { MaterialItem } from './model/types';
