/**
 * Builds a fixed table of voice effects once, when the module loads, and finds them by id. Pitch
 * effects get their filter string from `pitch`, the others spell theirs out. Nothing here runs
 * FFmpeg.
 */
export interface VoiceChangeEffect {
  id: string;
  label: string;
  description: string;
  /** FFmpeg filters; '' for the original voice. */
  filterParams: string;
  isAdvanced: boolean;
}

/** Changes the pitch at the same speed. Assumes a sound of 44100 Hz. */
const pitch = (factor: string, tempo: string) =>
  `asetrate=44100*${factor},aresample=44100,atempo=${tempo}`;

/**
 * Keeps each frequency's strength but gives all the same phase: sin(0) makes the real part 0,
 * cos(0) leaves the magnitude as the imaginary part. With 75% overlap, windows start every 128
 * samples.
 */
const robot =
  "afftfilt=real='hypot(re,im)*sin(0)':imag='hypot(re,im)*cos(0)':win_size=512:overlap=0.75";

/**
 * The second number given to `pitch` must be 1 divided by the first, or the length changes: 1 /
 * 0.85 = 1.17647.
 */
const effects: [id: string, label: string, description: string, filterParams: string][] = [
  ['original', '原声', '保持原始音频', ''],
  ['male', '男声', '降低音调，模拟男性声音', pitch('0.85', '1.17647')],
  ['female', '女声', '提高音调，模拟女性声音', pitch('1.18', '0.84746')],
  ['child', '童声', '高音调的儿童声音', pitch('1.5', '0.66667')],
  ['robot', '机器人', '机械金属质感声音', robot],
  ['monster', '怪兽', '低沉恐怖的怪兽声', pitch('0.65', '1.53846')],
  ['minion', '小黄人', '可爱的小黄人声音', pitch('1.6', '0.625')],
  ['chipmunk', '花栗鼠', '快速高音的花栗鼠声', pitch('1.8', '0.55556')],
  ['deep', '低沉', '浑厚低沉的声音', pitch('0.75', '1.33333')],
  ['echo', '回声', '空旷的回声效果', 'aecho=0.8:0.9:500:0.5'],
  ['reverb', '混响', '大厅混响效果', 'aecho=0.8:0.88:60:0.4,aecho=0.8:0.88:100:0.3'],
  ['telephone', '电话', '老式电话的声音', 'highpass=f=300,lowpass=f=3400,volume=1.5'],
  [
    'radio',
    '收音机',
    '复古收音机音效',
    'highpass=f=200,lowpass=f=3000,volume=1.3,tremolo=f=0.5:d=0.3',
  ],
  ['underwater', '水下', '水下闷声效果', 'lowpass=f=600,volume=0.9'],
  ['cave', '洞穴', '洞穴回响效果', 'aecho=0.8:0.9:1000:0.3,aecho=0.8:0.88:500:0.25'],
];

export const VOICE_CHANGE_EFFECTS: VoiceChangeEffect[] = effects.map(
  ([id, label, description, filterParams]) => ({
    id,
    label,
    description,
    filterParams,
    isAdvanced: id === 'reverb' || id === 'cave',
  }),
);

/**
 * Undefined for an unknown id, so callers must handle that.
 */
export const getVoiceChangeEffect = (id: string): VoiceChangeEffect | undefined =>
  VOICE_CHANGE_EFFECTS.find((effect) => effect.id === id);
