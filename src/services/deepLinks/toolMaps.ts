import type { RouteName } from '../routes';

/** A tool that opens through its landing page, where the user picks the media first. */
export interface ToolLaunchEntry {
  /** The server's id of the tool. */
  toolId: string;
  /** Opened with the picked media. */
  targetRoute: RouteName;
  /** What the album picker offers; photos by default. */
  mediaType?: 'Photos' | 'Videos';
  /** The parameter of `targetRoute` that receives the picked file; "imagePath" by default. */
  paramName?: 'imagePath' | 'videoPath' | 'videoPaths' | 'audioPath' | 'mediaPath';
  targetParams?: Record<string, string>;
}

declare module '@/services/routes' {
  interface Routes {
    ToolLaunch: ToolLaunchEntry;
  }
}

const video = (
  targetRoute: RouteName,
  toolId: string,
  targetParams?: Record<string, string>,
): ToolLaunchEntry => ({
  targetRoute,
  toolId,
  mediaType: 'Videos',
  paramName: 'videoPath',
  ...(targetParams && { targetParams }),
});

const voice = (toolId: string, mode: string): ToolLaunchEntry => ({
  targetRoute: 'VoiceSeparationDenoise',
  toolId,
  paramName: 'audioPath',
  targetParams: { mode },
});

export const ToolLaunchMap: Readonly<Record<string, ToolLaunchEntry>> = {
  ImageToolsTripleCover: { targetRoute: 'ImageThreeCover', toolId: 'image_tools_triple_cover' },
  ImageToolsAiImageErase: {
    targetRoute: 'ImageAiErase',
    toolId: 'image_tools_ai_image_erase',
    mediaType: 'Photos',
    paramName: 'imagePath',
  },
  ImageToolsNineCut: { targetRoute: 'ImageNineCut', toolId: 'image_tools_nine_cut' },
  VideoToolsStoryboard: video('VideoStoryboard', 'video_tools_storyboard'),
  VideoToolsAiStoryboard: video('VideoAiStoryboard', 'video_tools_ai_storyboard'),
  VideoToolsMixCut: {
    targetRoute: 'VideoMixCut',
    toolId: 'video_tools_mix_cut',
    mediaType: 'Videos',
    paramName: 'videoPaths',
  },
  VideoWatermarkRemover: video('VideoWatermarkRemover', 'video_tools_remove_subtitle', {
    initialWatermarkMode: 'smart',
  }),
  VideoToolsRemoveSubtitle: video('VideoWatermarkRemover', 'video_tools_remove_subtitle', {
    initialWatermarkMode: 'text',
  }),
  VideoToolsRemoveVideoWatermark: video(
    'VideoWatermarkRemover',
    'video_tools_remove_video_watermark',
    { initialWatermarkMode: 'smart' },
  ),
  AudioToolsVoiceSeparation: voice('audio_tools_voice_separation', 'voice-separation'),
  AudioToolsDenoise: voice('audio_tools_denoise', 'voice-denoise'),
};

/** Page names that open the image enhancement screen, with the id of the tool shown there. */
export const EnhancementToolMap: Readonly<Record<string, string>> = {
  ImageToolsWatermarkRemove: 'image_tools_erase_watermark',
  ImageToolsVisualSegmentation: 'image_tools_koutu',
  ImageToolsEdgeDetection: 'image_tools_koutu',
  ImageToolsKoutu: 'image_tools_koutu',
};
