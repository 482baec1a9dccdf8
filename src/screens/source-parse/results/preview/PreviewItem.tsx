import { Image, StyleSheet } from 'react-native';
import { VideoPlayer } from '@/media/player';
import { buildFastImageSource } from '../components/pictureSource';
import type { SourcePreviewSource } from './SourcePreviewSource';

interface Props {
  source: SourcePreviewSource;
  /** A video plays only while its page is the one that shows. */
  isCurrent: boolean;
}

export function PreviewItem({ source, isCurrent }: Props) {
  const { uri, headers, poster, mediaType, companionAudioUri } = source;
  if (mediaType === 'image') {
    const picture = buildFastImageSource({ uri, headers });
    return (
      picture && <Image source={picture} resizeMode="contain" style={StyleSheet.absoluteFill} />
    );
  }
  if (mediaType !== 'video') return null;
  return (
    <VideoPlayer
      source={{ uri, headers }}
      poster={buildFastImageSource({ uri: poster, headers })}
      autoPlay={isCurrent}
      companionAudioSource={
        companionAudioUri
          ? { uri: companionAudioUri, headers: source.companionAudioHeaders ?? headers }
          : undefined
      }
      style={StyleSheet.absoluteFill}
    />
  );
}
