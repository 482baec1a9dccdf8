/*
 * Combines a table of scripts with the voices and clips into the list of sample videos. The work
 * happens once, on import, and the order of the rows matters: it sets the video addresses and the
 * like counts, and the home page takes its cases by position.
 */
import { type ClipName, clips } from '../../scenes/clips.ts';
import { address } from '../host/address.ts';
import { mediaAddress } from '../media/make.ts';
import { voices } from './voices.ts';

const rows: [voiceId: string, clip: ClipName, title: string, script: string][] = [
  ['yunxi', 'beach', '去有海的地方', '心里装满了事的时候，就去看看海吧。浪会替你慢慢说完。'],
  [
    'dazhuang',
    'noodles',
    '十分钟一碗番茄鸡蛋面',
    '番茄炒出沙，鸡蛋要嫩，面条一下锅，这顿饭就稳了。',
  ],
  ['zhixia', 'camping', '新手露营买这几样就够', '一顶帐篷，两把椅子，一盏小灯，周末就能出发啦。'],
  ['lubai', 'tram', '末班电车上的陌生人', '他每晚都坐同一班电车，却从来没有人见他下过车。'],
  ['xiaotang', 'coffee', '午后一杯拿铁', '今天的拉花终于成功了，奖励自己发呆十分钟。'],
  ['laozhou', 'harbour', '一座港口的百年', '一百年前，这里只有三条渔船。故事，要从一场大雾说起。'],
  ['tangdou', 'kitten', '小橘到家的第一天', '我叫小橘，从今天起，这个家就归我管啦。'],
  [
    'wanqing',
    'radio',
    '晚风电台：写给还没睡的你',
    '夜深了，把今天放一放。明天的事，交给明天的你。',
  ],
  ['suhe', 'pottery', '拉坯第一课', '先找中心，再开口。手要稳，转盘不要太快。'],
  ['qinfeng', 'lake', '雪山下的湖', '海拔四千米，融雪走了一整个春天，才汇成这片蓝。'],
  ['guyan', 'harbour', '雾港疑云', '船靠岸了，灯还亮着，甲板上却空无一人。'],
  ['ahao', 'noodles', '小店新品半价', '现熬的汤，手擀的面，今天进店，第二碗半价！'],
  ['qingning', 'lake', '把夏天留在湖边', '坐了六个小时的车，看到它的那一刻，一切都值得。'],
  ['yunxi', 'coffee', '一个人也要好好生活', '慢一点没关系，咖啡还热着，日子还长着。'],
];

/** Short videos, each spoken by one of the voices. */
export const cases = rows.map(([voiceId, clip, title, des], index) => {
  // Each voice id in the rows must exist among the voices, or this destructuring throws while the
  // module loads. Likes fall with the position: 36400 for the first case, then 36400 / 2 ** 1.4,
  // about 13793, for the second.
  const { voice_info, topic } = voices.find((voice) => voice.voice_info.voice_id === voiceId)!;
  return {
    title,
    des,
    voice_info,
    topic,
    clip,
    cover_url: mediaAddress(`open/${clip}.jpg`),
    video_url: `${address}/voices/case-${index}.mp4`,
    duration: clips[clip].seconds,
    like_count: Math.round(36_400 / (index + 1) ** 1.4),
  };
});
