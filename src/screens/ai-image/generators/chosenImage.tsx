/*
 * Displays and picks the single picture of a generator's form. The two components meet only in
 * form.image: the picker stores the path there, and the observed preview then switches from the
 * hint to the picture. An empty string means that nothing is chosen.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet } from 'react-native';
import { CloseCircle, Icon, Text } from '@/components';
import { MediaPicker } from '@/media/picker';
import { colors, spacing } from '@/theme';
import type { Generator } from './Generator';

/** Shows the selected picture, or a hint about the supported ones. Fills its parent. */
export const ChosenImage = observer(
  ({ generator, hint }: { generator: Generator; hint: string }) => {
    // setImage is called without its form below, so it must be bound. The clear button stays
    // visible while the generator is busy, but its press is ignored then.
    const { image, setImage } = generator.form;
    return image ? (
      <>
        <Image
          source={{ uri: image }}
          accessibilityLabel="已选图片"
          resizeMode="contain"
          style={styles.picture}
        />
        <CloseCircle style={styles.clear} onPress={() => generator.isBusy || setImage('')} />
      </>
    ) : (
      <>
        <Icon icon="image_3" size={90} />
        <Text text={hint} size="12" style={styles.hint} />
      </>
    );
  },
);

/**
 * Only the first asset counts. An empty selection or an asset without a uri leaves the form's
 * picture as it was.
 */
export const ImagePicker = ({
  generator,
  ...picker
}: {
  generator: Generator;
  visible: boolean;
  onClose(): void;
}) => (
  <MediaPicker
    {...picker}
    assetType="Photos"
    selectionMode="single"
    onSelect={([asset]) => asset?.uri && generator.form.setImage(asset.uri)}
  />
);

const styles = StyleSheet.create({
  picture: { ...StyleSheet.absoluteFill, margin: spacing.$10 },
  clear: {
    top: spacing.$10,
    right: spacing.$10,
    boxShadow: `0 1px 4px ${colors.palette.overlay20}`,
  },
  hint: { color: colors.textDim },
});
