export type { MediaAsset } from './AlbumPicker';
export { MediaPicker, type MediaPickerProps } from './MediaPicker';
export {
  documentPickerAudioTypes,
  type MediaAlbumOptions,
  type PickedFile,
  pickMediaFormAlbum,
  pickSingleDocument,
} from './system';
