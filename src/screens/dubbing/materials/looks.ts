import {
  IMG_DUBBING_EFFECT_SPEAKER,
  IMG_DUBBING_EFFECT_TITLE,
  IMG_DUBBING_MUSIC_SPEAKER,
  IMG_DUBBING_MUSIC_TITLE,
} from '@/theme/pictures';

/** Texts and images of the two libraries. */
export const looks = {
  music: {
    title: IMG_DUBBING_MUSIC_TITLE,
    speaker: IMG_DUBBING_MUSIC_SPEAKER,
    search: '搜索音乐名称',
    placeholder: '请输入要查找的音乐名称',
    emptyGroup: '暂无收藏的音乐哦',
    notFound: '啊哦 没有找到该音乐哦',
    importIcon: 'audio_8',
    importText: '导入自己的背景音乐',
    ownHeading: '我的音乐',
    sheetTitle: '背景音乐调节',
    volumeTitle: '背景音乐音量',
  },
  effect: {
    title: IMG_DUBBING_EFFECT_TITLE,
    speaker: IMG_DUBBING_EFFECT_SPEAKER,
    search: '搜索音效名称',
    placeholder: '请输入要查找的音效名称',
    emptyGroup: '暂无收藏音效哦',
    notFound: '啊哦 没有找到该音效哦',
    importIcon: 'audio_7',
    importText: '导入自己的专属音效',
    ownHeading: '我的音效',
    sheetTitle: '音效调节',
    volumeTitle: '音量大小',
  },
} as const;
