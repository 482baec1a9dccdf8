/**
 * The transcript that the local server returns for every sound: three speakers and several topics.
 */
export const topics = [
  {
    name: '开场',
    point: '用一部手机拍好一条美食短视频',
    lines: [
      [0, '大家好，欢迎来到今天的节目。', 'Hello everyone, and welcome to the show.'],
      [
        0,
        '我们聊聊怎样用一部手机，拍好一条美食短视频。',
        'Today: how to shoot a good food video with just a phone.',
      ],
      [
        1,
        '其实设备不重要，重要的是先想好讲什么。',
        'Gear matters less than knowing what you want to tell.',
      ],
    ],
  },
  {
    name: '脚本',
    point: '前三秒先给成品，一条只讲一件事',
    lines: [
      [1, '我的习惯是把成品放在前三秒。', 'I put the finished dish in the first three seconds.'],
      [
        2,
        '对，观众先看到结果，才愿意看过程。',
        'Right, people who see the result stay for the process.',
      ],
      [
        1,
        '一条视频只讲一件事，其他的留到下一条。',
        'One video, one idea. Save the rest for the next.',
      ],
    ],
  },
  {
    name: '光线',
    point: '靠窗用侧光，白纸板补暗部',
    lines: [
      [0, '那光线呢？家里没有灯怎么办？', 'What about light, if you own no lamps?'],
      [
        2,
        '靠窗就够了，让光从侧面照过来，食物会更有层次。',
        'A window will do. Light from the side gives food depth.',
      ],
      [2, '暗的那一面，立一块白纸板就能补亮。', 'A piece of white card brightens the dark side.'],
    ],
  },
  {
    name: '剪辑',
    point: '保留现场声，配好字幕再发布',
    lines: [
      [
        1,
        '剪辑时别把现场声去掉，下锅的声音最吸引人。',
        'Keep the live sound: nothing beats the sizzle.',
      ],
      [
        0,
        '最后配好字幕，就可以发布了。我们下期再见。',
        'Add subtitles, publish, and see you next time.',
      ],
    ],
  },
] satisfies {
  /**
   * Short heading of the topic. The array follows the course of the talk, from the opening to the
   * editing that ends it.
   */
  name: string;
  /**
   * Sums up the topic's lines in one phrase, so it has to change along with them. For 光线, it joins
   * the side light from the second line with the white card from the third.
   */
  point: string;
  /**
   * The speaker is a position in `speakerSummaries`, counted from 0, so three summaries allow 0, 1
   * and 2. `satisfies` checks the order of the entries and makes them tuples; without it, a line
   * would be inferred as an array that mixes numbers and strings.
   */
  lines: [speaker: number, text: string, english: string][];
}[];

/**
 * Ordered by speaker number: entry 0 is the host, 1 speaks about content and editing, 2 about
 * light. If the entries are reordered, or a line above moves to another speaker, a summary
 * describes the wrong person. The texts use Markdown.
 */
export const speakerSummaries = [
  '**主持人**，引出话题并收尾：\n- 提出用手机拍美食视频的主题\n- 追问没有灯光时的办法',
  '侧重**内容与剪辑**：\n- 成品放在前三秒\n- 一条视频只讲一件事\n- 保留现场声',
  '侧重**光线**：靠窗使用侧光，再用白纸板补亮暗部。',
];

/** The text that it returns for every picture. */
export const pictureText =
  '番茄鸡蛋面\n番茄 2 个，鸡蛋 2 个，细面 1 把\n1. 番茄切块，炒出沙\n2. 加热水煮开，下面条\n3. 放入炒好的鸡蛋，撒葱花';

/** Only the English translation is complete. */
export const translatedOpenings = new Map([
  ['jp', '皆さん、こんにちは。今日はスマホ一台で料理動画を撮る方法についてお話しします。'],
  ['ko', '안녕하세요. 오늘은 휴대폰 하나로 요리 영상을 찍는 방법을 이야기해 보겠습니다.'],
  ['th', 'สวัสดีทุกคน วันนี้เราจะคุยกันเรื่องการถ่ายวิดีโออาหารด้วยโทรศัพท์เครื่องเดียว'],
  ['fr', 'Bonjour à tous. Aujourd’hui : comment filmer une recette avec un simple téléphone.'],
  ['de', 'Hallo zusammen. Heute geht es darum, wie man ein Kochvideo nur mit dem Handy dreht.'],
  ['ru', 'Всем привет. Сегодня поговорим о том, как снять видео о еде на один телефон.'],
]);
