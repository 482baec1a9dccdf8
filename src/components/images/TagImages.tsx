import { AutoImage } from './AutoImage';

export interface TagImagesProps {
  uris?: readonly (string | undefined)[];
  height: number;
}

/** Small pictures for a row, each as wide as its shape asks. */
export const TagImages = ({ uris, height }: TagImagesProps) =>
  [...new Set(uris)].map(
    (uri) => !!uri && <AutoImage key={uri} source={{ uri }} maxHeight={height} />,
  );
