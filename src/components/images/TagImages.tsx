import { AutoImage } from './AutoImage';

export interface TagImagesProps {
  uris?: readonly (string | undefined)[];
  height: number;
}

/** Small images of the same height, each in its own aspect ratio. */
export const TagImages = ({ uris, height }: TagImagesProps) =>
  [...new Set(uris)].map(
    (uri) => !!uri && <AutoImage key={uri} source={{ uri }} maxHeight={height} />,
  );
