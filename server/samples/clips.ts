export interface Clip {
  title: string;
  /** Background, from one corner to the other. */
  colours: [string, string];
  seconds: number;
  /** Wider than high. */
  wide?: boolean;
}

/** What the sample videos, pictures and sounds are made from. */
export const clips = {
  noodles: { title: '番茄鸡蛋面', colours: ['#FF8A5C', '#D7263D'], seconds: 12 },
  harbour: { title: '港口的清晨', colours: ['#2E6FD8', '#F7B267'], seconds: 15, wide: true },
  camping: { title: '周末去露营', colours: ['#1F8A70', '#BEDB39'], seconds: 10 },
  tram: { title: '末班电车', colours: ['#22223B', '#C44FD0'], seconds: 14, wide: true },
  pottery: { title: '拉坯第一课', colours: ['#8D5B4C', '#E9C46A'], seconds: 9 },
  kitten: { title: '小橘到家了', colours: ['#F4A261', '#457B9D'], seconds: 8 },
  radio: { title: '晚风电台', colours: ['#264653', '#2A9D8F'], seconds: 30, wide: true },
} satisfies Record<string, Clip>;

export type ClipName = keyof typeof clips;
