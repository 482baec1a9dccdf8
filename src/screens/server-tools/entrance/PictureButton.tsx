import { useState } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { WideButton } from '@/components';
import { EntranceImage } from './EntranceImage';

interface Props {
  url?: string;
  label: string;
  width: number;
  /** While the picture's proportions are not known. */
  height: number;
  disabled?: boolean;
  onPress(): void;
}

/** A page's button is a configured picture; without that picture it is an ordinary one, lest the page lead nowhere. */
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
