import { useState } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { WideButton } from '@/components';
import { EntranceImage } from './EntranceImage';

interface Props {
  url?: string;
  label: string;
  width: number;
  /** Used until the aspect ratio is known. */
  height: number;
  disabled?: boolean;
  onPress(): void;
}

/** Button with a configured picture. Falls back to an ordinary button if the picture is missing. */
export function PictureButton({ url, label, width, height, disabled, onPress }: Props) {
  const [brokenUrl, setBrokenUrl] = useState<string>();
  if (!url || url === brokenUrl) {
    return (
      <WideButton
        text={label}
        disabled={disabled}
        style={{ width, alignSelf: 'center' }}
        onPress={() => onPress()}
      />
    );
  }
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={disabled}
      onPress={() => onPress()}
    >
      <EntranceImage
        url={url}
        width={width}
        fallbackHeight={height}
        style={disabled && styles.disabled}
        onError={() => setBrokenUrl(url)}
      />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({ disabled: { opacity: 0.6 } });
