/*
 * Renders gallery samples of play buttons, animations, pictures and posters. One sample picture, a
 * data URI that needs no network, feeds most of the image samples. The only state is a paused flag
 * shared by the two play buttons; the remaining samples are fixed, except that the credits button
 * depends on whether a user is logged in.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  AudioPoster,
  AutoImage,
  CreditsCountButton,
  FastImageBackground,
  FastImageUrlAspect,
  FastImageWithSkeletonOverlay,
  PlayButton,
  Poster,
  RhythmicBars,
  SiriWave,
  Text,
} from '@/components';
import { Lottie } from '@/platform/views';
import { UserStore } from '@/services/user';
import { colors } from '@/theme';
import * as animations from '@/theme/animations';
import { IMG_TEXT_PARSE_SOURCE_POSTER_DEFAULT } from '@/theme/pictures';
import { GalleryItem, Row } from '../Section';
import { samplePicture } from './samplePicture';

/**
 * The animations come from all exports of the theme module, so a new export there appears here
 * without a change, labelled by nothing but its looks. At the sample picture's ratio of 300 to
 * 200, the maxWidth of 120 corresponds to a height of 80, the maxHeight of 40 to a width of 60,
 * and the layoutWidth of 90 to a height of 60.
 */
export function MediaSection() {
  // The setter itself is passed as onPress, so a button must call it with the next paused value,
  // not with a press event. Pressing either button changes both.
  const [paused, setPaused] = useState(true);
  return (
    <>
      <GalleryItem name="PlayButton · RhythmicBars">
        <Row>
          <PlayButton paused={paused} onPress={setPaused} />
          <PlayButton size={80} poster={samplePicture} paused={paused} onPress={setPaused} />
          <View style={{ padding: 12, borderRadius: 22, backgroundColor: colors.palette.angry }}>
            <RhythmicBars />
          </View>
        </Row>
      </GalleryItem>
      <GalleryItem name="JSON_…_LOADING">
        <Row>
          {Object.entries(animations).map(([name, animation]) => (
            <Lottie key={name} source={animation} style={{ width: 104, height: 43 }} />
          ))}
        </Row>
      </GalleryItem>
      <GalleryItem name="SiriWave inline">
        <SiriWave variant="inline" />
      </GalleryItem>
      <GalleryItem name="CreditsCountButton">
        {UserStore.shared().isLogin ? <CreditsCountButton /> : <Text text="登录后可见" size="12" />}
      </GalleryItem>
      <GalleryItem name="AutoImage · FastImageUrlAspect">
        <Row>
          <AutoImage source={{ uri: samplePicture }} maxWidth={120} />
          <AutoImage source={{ uri: samplePicture }} maxHeight={40} />
          <FastImageUrlAspect
            uri={samplePicture}
            layoutWidth={90}
            accessibilityLabel="图片"
            onPress={() => {}}
          />
        </Row>
      </GalleryItem>
      <GalleryItem name="FastImageWithSkeletonOverlay · FastImageBackground">
        <Row>
          <FastImageWithSkeletonOverlay
            source={{ uri: samplePicture }}
            style={{ width: 120, height: 80, borderRadius: 12 }}
          />
          <FastImageWithSkeletonOverlay
            source={{ uri: '' }}
            style={{ width: 60, height: 80, borderRadius: 12 }}
          />
          <FastImageBackground uri={samplePicture} style={{ padding: 20 }}>
            <Text text="在图上" style={{ color: colors.palette.neutral100 }} />
          </FastImageBackground>
        </Row>
      </GalleryItem>
      <GalleryItem name="Poster · AudioPoster">
        <Row>
          <Poster
            remoteImageUri={samplePicture}
            defaultImage={IMG_TEXT_PARSE_SOURCE_POSTER_DEFAULT}
            style={{ width: 80, height: 80 }}
          />
          <Poster
            remoteImageUri="/missing.png"
            defaultImage={IMG_TEXT_PARSE_SOURCE_POSTER_DEFAULT}
            style={{ width: 80, height: 80 }}
          />
          <AudioPoster style={{ width: 80, height: 80, borderRadius: 12 }} />
        </Row>
      </GalleryItem>
    </>
  );
}
