/** A sound that FFmpeg works out: `wave` is its sample at the time t. */
export interface SampleSound {
  /**
   * Part of the file name of the finished sound, so it must be unique across both kinds. Music
   * counts from 1 and effects from 101, which leaves room for 100 pieces of music.
   */
  id: number;
  kind: 'music' | 'effect';
  /**
   * The key in `moods` or `effects` under which the sound is listed.
   */
  group: string;
  title: string;
  seconds: number;
  /**
   * An FFmpeg expression, kept as text; nothing in this module evaluates it.
   */
  wave: string;
}

/** Plucked notes of a five-tone scale over a bass, swelling and fading; `seed` chooses key and tune. */
function tune(seed: number, notesPerSecond: number): string {
  // Raises 196 Hz by 0 to 6 semitones. Seed 7 stays at 196, seed 6 gives about 277.
  const root = 196 * 2 ** ((seed % 7) / 12);
  const note = `floor(t*${notesPerSecond})`;
  // The inner `mod` picks a degree from 0 to 7, and floor(2.4*degree) turns it into 0, 2, 4, 7, 9,
  // 12, 14 or 16 semitones. With seed 1, note 3 gives 3*3*2+3*1+0 = 21, degree 5, so 12 semitones:
  // an octave above the root. The floor(note/8) term shifts the pattern every eight notes.
  const pitch = `pow(2,floor(2.4*mod(${note}*${note}*${1 + (seed % 3)}+${note}*${seed}+floor(${note}/8),8))/12)`;
  // The decay restarts with each note and has dropped to about 2% at its end, which softens the
  // jump to the next pitch.
  const pluck = `exp(-4*mod(t*${notesPerSecond},1))*sin(2*PI*t*${root}*${pitch})`;
  const bass = `sin(2*PI*t*${root / 2})*sin(PI*t*${notesPerSecond / 4})`;
  // The sum peaks below 0.52 and the swell factor at 1, so the wave cannot clip. The digit after
  // `0.` is 3 to 7, giving swell rates of 0.3 to 0.7.
  return `(0.4*${pluck}+0.12*${bass})*(0.7+0.3*sin(t*0.${3 + (seed % 5)})*cos(t*1.9))`;
}

/**
 * Each list starts with its notes per second, followed by the titles.
 */
const moods = {
  轻快: [4, '晴天出门', '柠檬汽水', '周末单车', '小镇集市', '元气早餐', '一路向南的夏日公路旅行'],
  舒缓: [1.5, '午后微光', '湖面的风', '晚安灯火', '慢慢走'],
  国风: [2, '烟雨江南', '竹林听雨', '月下茶馆'],
  大气: [3, '山河远望', '启程', '城市脉搏'],
} as const;

const NOISE = '(2*random(0)-1)';
/**
 * `gte` mutes the tone before `from`. `abs` keeps the exponent from turning positive during that
 * time, so `exp` stays at 1 or less.
 */
const ring = (hertz: number, from: number, decay: number) =>
  `gte(t,${from})*exp(-${decay}*abs(t-${from}))*sin(2*PI*${hertz}*t)`;

const effects: Record<string, [title: string, seconds: number, wave: string][]> = {
  提示: [
    ['叮', 1.5, ring(1568, 0, 4)],
    ['门铃', 2.5, `${ring(659, 0, 3)}+${ring(523, 0.6, 2)}`],
    ['回答正确', 1.6, `${ring(523, 0, 8)}+${ring(659, 0.15, 8)}+${ring(1047, 0.3, 4)}`],
    ['回答错误', 1, 'lt(mod(t,0.5),0.35)*(2*mod(t*140,1)-1)'],
    ['倒计时', 4, 'exp(-9*mod(t,1))*sin(2*PI*t*if(lt(t,3),880,1760))'],
  ],
  转场: [
    ['嗖', 1, `${NOISE}*pow(sin(PI*t),4)`],
    ['上升', 2, 'sin(PI*t/2)*sin(2*PI*(200*t+300*t*t))'],
    ['重击', 2, 'exp(-3*t)*sin(2*PI*(70*t-12*exp(-20*t)))'],
  ],
  自然: [
    ['雨声', 8, `${NOISE}*(0.25+0.5*pow(random(1),40))`],
    ['海浪', 10, `${NOISE}*(0.1+0.6*pow(sin(PI*t/5),2))`],
    ['鸟鸣', 4, 'lt(mod(t,1.3),0.6)*pow(sin(PI*t*5),2)*sin(2*PI*2800*t+60*sin(2*PI*5*t))'],
  ],
  生活: [
    ['敲门', 1.2, 'lt(t,0.9)*exp(-35*mod(t,0.3))*sin(2*PI*170*t)'],
    ['心跳', 5, '(exp(-22*mod(t,1))+exp(-26*mod(t+0.72,1)))*sin(2*PI*65*t)'],
    ['电话铃', 6, 'lt(mod(t,3),1.6)*sin(2*PI*1100*t)*sin(2*PI*11*t)'],
  ],
};

/**
 * Ids follow the position, so inserting a title renumbers the later sounds of its kind. Lengths of
 * music vary from 32 to 76 seconds: 32 for the first piece, 45 for the second, and 32 + 52 % 45 =
 * 39 for the fifth.
 */
export const sampleSounds: SampleSound[] = [
  ...Object.entries(moods)
    .flatMap(([group, [pace, ...titles]]) => titles.map((title) => ({ group, title, pace })))
    .map(({ pace, ...piece }, at) => ({
      ...piece,
      id: at + 1,
      kind: 'music' as const,
      seconds: 32 + ((at * 13) % 45),
      wave: tune(at + 1, pace),
    })),
  ...Object.entries(effects)
    .flatMap(([group, list]) =>
      list.map(([title, seconds, wave]) => ({ group, title, seconds, wave: `0.5*(${wave})` })),
    )
    .map((effect, at) => ({ ...effect, id: at + 101, kind: 'effect' as const })),
];
