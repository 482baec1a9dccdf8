/*
 * Shows two sliders for cutting off the start and the end of a video, with detected values filled
 * in. `IntroOutroCuts` holds the range: the sliders write to it, the player follows it, and the
 * export reads it once its validation passes.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { videoPlayerEvent } from '@/media/player';
import { formatDuration } from '@/services/formatters';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { PanelNote, panelStyles } from '../common/PanelNote';
import { trimJob } from '../common/trimJob';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { longestCut } from './findCuts';
import { IntroOutroCuts } from './IntroOutroCuts';

const SIDES = [
  ['intro', '片头'],
  ['outro', '片尾'],
] as const;

export const VideoTrimIntroOutroScreen = videoToolScreen({}, ({ tool }) => {
  // Created once per screen, so the user's choices survive rendering.
  const [range] = useState(() => new IntroOutroCuts(tool));
  const { duration } = tool.preview;
  // The dependency is a boolean, so the search starts when the duration becomes known and is not
  // repeated when it is merely refined, say from 59.9 to 60.
  useEffect(() => {
    if (duration) void range.search();
  }, [duration > 0]);

  const kept = `总时长：${formatDuration(range.length / 1000)}`;
  return (
    <VideoToolFrame
      tool={tool}
      title="去片头片尾"
      exportTitle="视频裁剪中"
      onExport={() => tool.export(trimJob(range), range.validationError)}
      player={{ onProgress: range.follow, onEnd: range.restart }}
      panelHeight={165}
    >
      <View style={panelStyles.section}>
        {SIDES.map(([side, label]) => (
          <SliderRow
            key={side}
            label={label}
            min={0}
            max={longestCut(duration)}
            step={0.1}
            value={range.cuts[side]}
            format={(seconds) => `${seconds.toFixed(1)}s`}
            onValueChange={(seconds) => {
              // Paused first, so that playback does not run on from the edge that `choose` seeks
              // to.
              videoPlayerEvent.pause();
              range.choose(side, seconds);
            }}
          />
        ))}
      </View>
      <PanelNote text={range.isSearching ? '正在识别片头片尾...' : kept} />
    </VideoToolFrame>
  );
});
