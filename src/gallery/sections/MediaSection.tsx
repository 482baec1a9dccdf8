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
import { Row, Specimen } from '../Section';
import { samplePicture } from './samplePicture';

export function MediaSection() {
  const [paused, setPaused] = useState(true);
  return (
    <>
      <Specimen name="PlayButton · RhythmicBars">
        <Row>
          <PlayButton paused={paused} onPress={setPaused} />
          <PlayButton size={80} poster={samplePicture} paused={paused} onPress={setPaused} />
          <View style={{ padding: 12, borderRadius: 22, backgroundColor: colors.palette.angry }}>
            <RhythmicBars />
          </View>
        </Row>
      </Specimen>
      <Specimen name="JSON_…_LOADING">
        <Row>
          {Object.entries(animations).map(([name, animation]) => (
            <Lottie key={name} source={animation} style={{ width: 104, height: 43 }} />
          ))}
        </Row>
      </Specimen>
      <Specimen name="SiriWave inline">
        <SiriWave variant="inline" />
      </Specimen>
      <Specimen name="CreditsCountButton">
        {UserStore.shared().isLogin ? <CreditsCountButton /> : <Text text="登录后可见" size="12" />}
      </Specimen>
      <Specimen name="AutoImage · FastImageUrlAspect">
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
      </Specimen>
      <Specimen name="FastImageWithSkeletonOverlay · FastImageBackground">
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
      </Specimen>
      <Specimen name="Poster · AudioPoster">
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
      </Specimen>
    </>
  );
}
