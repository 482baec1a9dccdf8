/** A block of the page that explains how videos from overseas sites differ. */
export type ExplanationBlock =
  | {
      /**
       * Tells the two shapes apart: after a check of `kind`, TypeScript allows the fields of that
       * shape alone. A card holds its text in groups, a tip in flat lines.
       */
      kind: 'card';
      title: string;
      /**
       * The introduction is the one card below that has none.
       */
      badge?: { text: string; color: string };
      /** Text above the points. Bold, except in the introduction. */
      lead?: string;
      /**
       * Left out means false; just the first card sets it.
       */
      isIntroduction?: boolean;
      /**
       * Most cards need a single group without a heading. The card on the two kinds of slowness
       * has two, each with a heading, to set them against each other.
       */
      groups: { heading?: string; points: string[] }[];
    }
  | {
      kind: 'tip';
      title: string;
      /**
       * Given by each tip itself; cards have no field for it.
       */
      backgroundColor: string;
      /**
       * With `dots`, the lines are steps in sequence. The block on saving has four lines and four
       * colours, so a step added there needs a colour too.
       */
      lines: string[];
      /** Colours of the dots in front of the steps. */
      dots?: string[];
    };

/**
 * The texts quote the interface: the title of the merge switch, the path to the transcoding
 * settings, the upper half of this panel and the button at its bottom. Renaming or moving any of
 * these means changing the wording here as well. The type annotation checks each block against its
 * `kind`, so a `badge` on a tip does not compile.
 */
export const explanation: ExplanationBlock[] = [
  {
    kind: 'card',
    title: '海外视频 · 必看说明',
    isIntroduction: true,
    lead: '为什么没有声音、为什么保存很久、要在哪里设置，这里一次说清。',
    groups: [
      {
        points: [
          '高清档位常常只有画面，声音需要另外合并进去。',
          '保存到手机比在线观看多几道步骤，时间自然更长。',
          '合并相关的开关统一在「我的 → 功能设置 → 转码设置」，本页与它保持同步。',
        ],
      },
    ],
  },
  {
    kind: 'card',
    title: '为什么容易没声音？',
    badge: { text: '音画', color: '#2388FF' },
    lead: '很多海外网站把画面和声音分成两路传送，网页播放器会边播边合在一起；存成本地文件时，需要先把两路合成一个。',
    groups: [
      {
        points: [
          '只下载了画面那一路，得到的就是无声视频。',
          '合并没有完成或中途失败，文件可能无声或不完整。',
          '技术上叫自适应流（如 DASH、HLS），您只需知道：需要合并。',
        ],
      },
    ],
  },
  {
    kind: 'card',
    title: '建议您怎么做',
    badge: { text: '合并', color: '#20C997' },
    groups: [
      {
        points: [
          '打开「海外平台自动合并音视频」，在本页或转码设置里都可以。',
          '转码设置里的是总开关，改动后对所有视频生效。',
          '尽量连接 Wi-Fi 并保持电量充足：合并要读写大文件，手机可能发热，进度也可能长时间不动。',
          '失败时先检查剩余存储空间，再用同一网络重新提取。',
        ],
      },
    ],
  },
  {
    kind: 'tip',
    title: '保存到手机，一般会经过这几步',
    backgroundColor: '#E7F2FF',
    dots: ['#2388FF', '#339AF0', '#748FFC', '#845EF7'],
    lines: [
      '取得所选清晰度的画面和声音下载地址。',
      '分别下载画面和声音，文件越大，这一步越久。',
      '在手机上把两路合成一个完整视频。',
      '存入相册或文件夹；如果失败，请重新提取或换个网络。',
    ],
  },
  {
    kind: 'card',
    title: '两种「慢」，不一样',
    badge: { text: '双路', color: '#FF6B6B' },
    groups: [
      {
        heading: 'M3U8 / HLS（下载页也常遇到）',
        points: ['视频被切成许多小片段，要逐个下载再拼接：慢在片段多。'],
      },
      {
        heading: '海外常见双路',
        points: [
          '画面和声音都下载完才能开始合并：慢在两路下载再加合并。',
          '进度条停住时请耐心等待；频繁切到后台或开启省电模式，可能中断任务。',
        ],
      },
    ],
  },
  {
    kind: 'card',
    title: '地区与网络',
    badge: { text: '网络', color: '#F5A623' },
    groups: [
      {
        points: [
          '不同地区、不同运营商，可选清晰度和提取成功率可能不同。',
          '下载地址会过期，放置较久后请重新提取。',
          '在线播放流畅的网络，下载也更稳。',
          '网络慢或不稳定时，更容易超时或合并失败。',
        ],
      },
    ],
  },
  {
    kind: 'tip',
    title: '💡 一眼记住',
    backgroundColor: '#FFF6E5',
    lines: [
      '清晰度和自动最佳画质在本面板上半部分选择，并与功能设置中的素材选项同步。',
      '任务较长时，请让应用留在前台，必要时保持屏幕常亮。',
      '更多选项，点底部的「前往功能设置」。',
    ],
  },
  {
    kind: 'card',
    title: '去哪改设置',
    badge: { text: '设置', color: '#51CF66' },
    groups: [
      {
        points: [
          '清晰度与合并，在本面板上半部分设置最方便；完整的合并、转码项目在转码设置里。',
          '自动合并、WEBM 转 MP4 等开关，与「我的 → 功能设置」互相联动。',
        ],
      },
    ],
  },
  {
    kind: 'tip',
    title: '温馨提示',
    backgroundColor: '#F1EDFF',
    lines: ['请遵守法律法规与平台使用规则，仅保存您有权使用的视频内容。'],
  },
];
