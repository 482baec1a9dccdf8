import { expect, it } from 'vitest';
import { buildTextParseFailFeedbackContent, type TextParseFailFeedbackInput } from './textParse';

it('omits lines without a value if the task was not created', () => {
  expect(
    buildTextParseFailFeedbackContent({ scene: '失败页', failNoticeSummary: ' 链接无效 ' }),
  ).toBe(
    `【问题类型】转文字转写失败
【来源】失败页
【任务ID】（创建失败，无任务ID）
【失败原因】链接无效
【设置】生成字幕：关；区分发言人：关

请协助排查，谢谢。`,
  );
});

it.each<[Partial<TextParseFailFeedbackInput>, RegExp]>([
  [
    { failReason: '无声', failNoticeSummary: '换个视频' },
    /原因】无声\n.*\n【失败说明摘要】换个视频\n\n/,
  ],
  [{ failReason: '无声', failNoticeSummary: '无声 ' }, /原因】无声\n.*\n\n/],
  [{ sourceDurationSec: 3725, isSubtitle: 1 }, /生成字幕：开；区分发言人：关；素材时长：62:05\n/],
  [{ sourceUrl: 'a'.repeat(250) }, /【资源】a{200}…\n/],
])('writes %o', (input, lines) => {
  expect(buildTextParseFailFeedbackContent({ scene: '历史', ...input })).toMatch(lines);
});
