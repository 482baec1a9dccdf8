/*
 * Renders one page of the preview, either a picture with layers for loading and failure or a video
 * player. The media type of the source makes the choice, and the request headers of the source go
 * along with the picture, the video and the poster.
 */
import { useState } from 'react';
import type { ImageURISource } from 'react-native';
import { Image, StyleSheet } from 'react-native';
import { toUri } from '@/media';
import { ErrorLayer, LoadingLayer, VideoPlayer } from '@/media/player';
import { buildFastImageSource } from '../components/pictureSource';
import type { SourcePreviewSource } from './SourcePreviewSource';

interface Props {
  source: SourcePreviewSource;
  /** Whether this page is visible. Only then does a video play. */
  isCurrent: boolean;
}

/**
 * A failure replaces the image with the error layer. Retrying sets the status back to loading,
 * which mounts a new image and so starts a new attempt.
 */
function Picture({ source }: { source: ImageURISource }) {
  const [status, setStatus] = useState<'loading' | 'ready' | 'failed'>('loading');
  if (status === 'failed')
    return <ErrorLayer text="图片加载失败" onRetry={() => setStatus('loading')} />;
  return (
    <>
      <Image
        source={source}
        resizeMode="contain"
        style={StyleSheet.absoluteFill}
        onLoad={() => setStatus('ready')}
        onError={() => setStatus('failed')}
      />
      {status === 'loading' && <LoadingLayer />}
    </>
  );
}

export function PreviewItem({ source, isCurrent }: Props) {
  const { headers, poster, mediaType, companionAudioUri } = source;
  const uri = toUri(source.uri);
  if (mediaType === 'image') {
    const picture = buildFastImageSource({ uri, headers });
    // Without a usable picture source the page stays empty.
    return picture && <Picture source={picture} />;
  }
  if (mediaType !== 'video') return null;
  // The separate sound has its own headers, as it can come from another address than the video.
  return (
    <VideoPlayer
      source={{ uri, headers }}
      poster={buildFastImageSource({ uri: poster, headers })}
      autoPlay={isCurrent}
      companionAudioSource={
        companionAudioUri
          ? { uri: companionAudioUri, headers: source.companionAudioHeaders }
          : undefined
      }
      style={StyleSheet.absoluteFill}
    />
  );
}
