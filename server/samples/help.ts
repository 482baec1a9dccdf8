import { address } from '../host/address.ts';
import { picture } from '../pictures/picture.ts';

const questions: Record<string, string[]> = {
  常用: ['如何复制作品链接？', '保存的视频在哪里能找到？', '积分怎么获得？'],
  链接提取: [
    '提取失败是什么原因？',
    '为什么保存的视频没有声音？',
    '怎样提取作者主页的全部作品？',
    '一次最多能批量提取多少个链接？',
  ],
  转文字: ['支持哪些语言的视频？', '如何导出字幕文件？', '识别结果有错别字怎么改？'],
  配音: ['如何调整停顿和语速？', '多音字读错了怎么办？', '克隆自己的声音需要多长录音？'],
  账号: ['怎样更换绑定的手机号？', '注销账号后还能恢复吗？', '如何登录电脑端？'],
};

export const helpTabs = Object.keys(questions).map((title, i) => ({ cid: i + 1, title }));

const describe = (title: string) => ({
  title,
  image: picture('banner', { text: title.slice(0, 6) }),
  icon: picture('avatar', { text: '棠' }),
  author: '客服小棠',
  actions: [{ type: 'webview', value: { url: `${address}/pages/kefu`, title } }],
});

export const questionsOf = (cid: unknown) =>
  (Object.values(questions)[Number(cid) - 1] ?? []).map(describe);

export const findQuestions = (words: unknown) =>
  Object.values(questions)
    .flat()
    .filter((question) => question.includes(String(words).trim()))
    .map(describe);
